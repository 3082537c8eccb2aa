// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A right-pointing chevron with its tip near x 27, above a separate rounded bar from y 24 to 26.
 * Both are subpaths of one path, so they share one fill.
 */
export function GreaterThanOrEqualIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M6.655 19.061L23.108 13L6.655 6.939a1 1 0 1 1 .691-1.875l19 7a1 1 0 0 1 0 1.875l-19 7A1.016 1.016 0 0 1 7 21a1 1 0 0 1-.345-1.939ZM26 24H7a1 1 0 0 0 0 2H26a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
// A string literal survives minifying, so React DevTools keeps showing this name when the
// function's own is shortened.
GreaterThanOrEqualIcon.displayName = 'Quorvel.DesignIcons.GreaterThanOrEqualIcon';
