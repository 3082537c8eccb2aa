// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a door frame standing on a wider floor line. The panel is cut out of the frame, and a
 * radius-1.5 knob is filled back inside that opening.
 */
export function DoorIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29 27H26V5a2 2 0 0 0-2-2H8A2 2 0 0 0 6 5V27H3a1 1 0 0 0 0 2H29a1 1 0 0 0 0-2ZM8 5H24V27H8ZM21 16.5A1.5 1.5 0 1 1 19.5 15A1.5 1.5 0 0 1 21 16.5Z" /></svg>
    </Icon>
  );
}
DoorIcon.displayName = 'Quorvel.DesignIcons.DoorIcon';
