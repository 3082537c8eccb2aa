// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * One rounded triangle pointing right, symmetric about y = 16: its left corners at 4.984 and
 * 27.016 add up to 32. With a single contour that never crosses itself, evenodd changes nothing.
 */
export function PlayFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M30 16a1.968 1.968 0 0 1-.95 1.689L11.04 28.706a2 2 0 0 1-2.025.038A1.983 1.983 0 0 1 8 27.016V4.984A1.983 1.983 0 0 1 9.015 3.256a2 2 0 0 1 2.025.038L29.05 14.311A1.968 1.968 0 0 1 30 16Z" /></svg>
    </Icon>
  );
}
PlayFilledIcon.displayName = 'Quorvel.DesignIcons.PlayFilledIcon';
