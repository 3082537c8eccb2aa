// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a disc of radius 13 whose left half is hollow. The second contour, of radius 11, is cut
 * out by the even-odd rule, leaving a 2-unit rim there.
 */
export function CircleHalfIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3ZM5 16A11.013 11.013 0 0 1 16 5V27A11.013 11.013 0 0 1 5 16Z" /></svg>
    </Icon>
  );
}
CircleHalfIcon.displayName = 'Quorvel.DesignIcons.CircleHalfIcon';
