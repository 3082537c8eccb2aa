// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The bowl of the 6 is a circle of radius 4.5 with a hole of radius 2.5, giving a 2-unit stroke
 * like the ring's. The hole is the fourth nested layer, so evenodd leaves it empty.
 */
export function Number6Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm0-13c-.076 0-.152 0-.227 0l2.086-3.487a1 1 0 0 0-1.718-1.026l-4.028 6.75A4.5 4.5 0 1 0 16 14Zm0 7a2.5 2.5 0 1 1 2.5-2.5A2.5 2.5 0 0 1 16 21Z" /></svg>
    </Icon>
  );
}
Number6Icon.displayName = 'Quorvel.DesignIcons.Number6Icon';
