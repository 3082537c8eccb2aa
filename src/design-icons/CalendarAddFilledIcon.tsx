// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a solid calendar with a plus sign cut out of it. The plus and the header strip wind
 * against the body, so the nonzero rule leaves them transparent and the background shows through.
 */
export function CalendarAddFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 4H23V3a1 1 0 0 0-2 0V4H11V3A1 1 0 0 0 9 3V4H6A2 2 0 0 0 4 6V26a2 2 0 0 0 2 2H26a2 2 0 0 0 2-2V6a2 2 0 0 0-2-2ZM19 20H17v2a1 1 0 0 1-2 0V20H13a1 1 0 0 1 0-2h2V16a1 1 0 0 1 2 0v2h2a1 1 0 0 1 0 2ZM6 10V6H9V7a1 1 0 0 0 2 0V6H21V7a1 1 0 0 0 2 0V6h3v4Z" /></svg>
    </Icon>
  );
}
CalendarAddFilledIcon.displayName = 'Quorvel.DesignIcons.CalendarAddFilledIcon';
