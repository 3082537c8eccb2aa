// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a ring above a stem with a crossbar. The ring has outer radius 10 and inner radius 8, and
 * the stem joins it without a seam in the same contour.
 */
export function GenderFemaleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26 12a10 10 0 1 0-11 9.95V25H11a1 1 0 0 0 0 2h4v3a1 1 0 0 0 2 0V27h4a1 1 0 0 0 0-2H17V21.95A10.014 10.014 0 0 0 26 12ZM8 12a8 8 0 1 1 8 8a8.009 8.009 0 0 1-8-8Z" /></svg>
    </Icon>
  );
}
GenderFemaleIcon.displayName = 'Quorvel.DesignIcons.GenderFemaleIcon';
