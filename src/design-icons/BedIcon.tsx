// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A bed from the side with the head at the left. Two openings, split by an upright at x 13 to 15,
 * form the pillow end and the mattress.
 */
export function BedIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 9H4V6A1 1 0 0 0 2 6V26a1 1 0 0 0 2 0V22H30v4a1 1 0 0 0 2 0V14a5 5 0 0 0-5-5ZM4 11h9v9H4Zm11 9V11H27a3 3 0 0 1 3 3v6Z" /></svg>
    </Icon>
  );
}
BedIcon.displayName = 'Quorvel.DesignIcons.BedIcon';
