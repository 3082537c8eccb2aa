// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a greater-than sign with its tip at x=28. Unlike ChevronRightIcon it has no rtl-icon and
 * ltr-icon pair, just this one right-pointing shape.
 */
export function GreaterThanIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 16a1 1 0 0 1-.572.904l-19.001 9a1 1 0 1 1-.856-1.808L24.664 16L7.573 7.904a1 1 0 1 1 .856-1.808l19 9A1 1 0 0 1 28 16Z" /></svg>
    </Icon>
  );
}
GreaterThanIcon.displayName = 'Quorvel.DesignIcons.GreaterThanIcon';
