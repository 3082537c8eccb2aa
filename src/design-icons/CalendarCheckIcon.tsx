// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders an outlined calendar holding a tick. Evenodd hollows the header and the day area in the
 * first path, leaving the divider between y=10 and y=12; the tick is a separate path, painted into
 * that empty area.
 */
export function CalendarCheckIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26 4H23V3a1 1 0 0 0-2 0V4H11V3A1 1 0 0 0 9 3V4H6A2 2 0 0 0 4 6V26a2 2 0 0 0 2 2H26a2 2 0 0 0 2-2V6a2 2 0 0 0-2-2ZM9 6V7a1 1 0 0 0 2 0V6H21V7a1 1 0 0 0 2 0V6h3v4H6V6ZM26 26H6V12H26V26Z" /><path d="M21.208 15.293a1 1 0 0 1 0 1.415l-6 6a1 1 0 0 1-1.415 0l-3-3a1 1 0 0 1 1.415-1.415L14.5 20.586l5.293-5.293a1 1 0 0 1 1.415 0Z" /></svg>
    </Icon>
  );
}
CalendarCheckIcon.displayName = 'Quorvel.DesignIcons.CalendarCheckIcon';
