// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The dot near the top is a hole, not ink: its circle runs clockwise against the counterclockwise
 * body, so the nonzero winding count drops to zero there.
 */
export function PhoneMobileFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M22 2H10A3 3 0 0 0 7 5V27a3 3 0 0 0 3 3H22a3 3 0 0 0 3-3V5a3 3 0 0 0-3-3ZM16 9a1.5 1.5 0 1 1 1.5-1.5A1.5 1.5 0 0 1 16 9Z" /></svg>
    </Icon>
  );
}
PhoneMobileFilledIcon.displayName = 'Quorvel.DesignIcons.PhoneMobileFilledIcon';
