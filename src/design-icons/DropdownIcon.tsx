// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a wide outlined field with a small down chevron near its right edge, centred on x=22. The
 * field's hole comes from opposite contour directions, the chevron from a separate path.
 */
export function DropdownIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M4 8H28a2 2 0 0 1 2 2V22a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V10A2 2 0 0 1 4 8Zm0 2V22H28V10Z" /><path fillRule="evenodd" clipRule="evenodd" d="M22 16.086l-2.293-2.293a1 1 0 0 0-1.414 0A1 1 0 0 0 18 14.5a1 1 0 0 0 .293.707l3 3a1 1 0 0 0 1.414 0l3-3A1 1 0 0 0 26 14.5a1 1 0 0 0-.293-.707a1 1 0 0 0-1.414 0L22 16.086Z" /></svg>
    </Icon>
  );
}
DropdownIcon.displayName = 'Quorvel.DesignIcons.DropdownIcon';
