// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Dots of radius 1.5 lie on a grid with centres at 7.5, 16 and 24.5, a step of 8.5 both ways.
 * Several start with a move relative to the dot before, so deleting or shifting one can displace
 * those that follow it.
 */
export function NineDotsIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M9 7.5A1.5 1.5 0 1 1 7.5 6A1.5 1.5 0 0 1 9 7.5ZM16 6a1.5 1.5 0 1 0 1.5 1.5A1.5 1.5 0 0 0 16 6Zm8.5 3A1.5 1.5 0 1 0 23 7.5A1.5 1.5 0 0 0 24.5 9Zm-17 5.5A1.5 1.5 0 1 0 9 16a1.5 1.5 0 0 0-1.5-1.5Zm8.5 0A1.5 1.5 0 1 0 17.5 16A1.5 1.5 0 0 0 16 14.5Zm8.5 0A1.5 1.5 0 1 0 26 16a1.5 1.5 0 0 0-1.5-1.5ZM7.5 23A1.5 1.5 0 1 0 9 24.5A1.5 1.5 0 0 0 7.5 23ZM16 23a1.5 1.5 0 1 0 1.5 1.5A1.5 1.5 0 0 0 16 23Zm8.5 0A1.5 1.5 0 1 0 26 24.5A1.5 1.5 0 0 0 24.5 23Z" /></svg>
    </Icon>
  );
}
NineDotsIcon.displayName = 'Quorvel.DesignIcons.NineDotsIcon';
