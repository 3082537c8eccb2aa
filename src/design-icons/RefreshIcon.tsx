// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * An open loop and its arrowhead form one contour. The arc lies between radii 10 and 12, and the
 * arrow at its upper-right end makes it read as clockwise.
 */
export function RefreshIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M30 7v6a1 1 0 0 1-1 1H23a1 1 0 0 1 0-2h3.425L23.101 8.955l-.031-.03a10 10 0 1 0-.209 14.348a1 1 0 0 1 1.375 1.453A11.93 11.93 0 0 1 16 28h-.165A12 12 0 1 1 24.469 7.5L28 10.725V7a1 1 0 1 1 2 0Z" /></svg>
    </Icon>
  );
}
RefreshIcon.displayName = 'Quorvel.DesignIcons.RefreshIcon';
