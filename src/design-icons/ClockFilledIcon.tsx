// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Paints a solid disc with clock hands cut through it, one up and one right from the centre. The
 * even-odd rule turns the inner contour into a hole.
 */
export function ClockFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm7 14H16a1 1 0 0 1-1-1V9a1 1 0 0 1 2 0v6h6a1 1 0 0 1 0 2Z" /></svg>
    </Icon>
  );
}
ClockFilledIcon.displayName = 'Quorvel.DesignIcons.ClockFilledIcon';
