// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The sign is a closed outline that gets filled, not a stroked line, so setting a stroke width in
 * CSS won't change its thickness.
 */
export function LessThanIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25.904 25.428a1 1 0 0 1-1.333.476l-19-9a1 1 0 0 1 0-1.808l19-9a1 1 0 1 1 .857 1.808L8.336 16l17.092 8.096a1 1 0 0 1 .476 1.332Z" /></svg>
    </Icon>
  );
}
LessThanIcon.displayName = 'Quorvel.DesignIcons.LessThanIcon';
