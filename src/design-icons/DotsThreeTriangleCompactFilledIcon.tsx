// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Paints three radius-4.5 dots in a triangle, one above two. Later dots start with relative moves,
 * so shifting the first dot's start point shifts the whole group.
 */
export function DotsThreeTriangleCompactFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M11.5 11.125a4.5 4.5 0 1 1 9 0a4.5 4.5 0 1 1-9 0Zm-5.625 9.75a4.5 4.5 0 1 1 9 0a4.5 4.5 0 1 1-9 0Zm11.25 0a4.5 4.5 0 1 1 9 0a4.5 4.5 0 1 1-9 0Z" /></svg>
    </Icon>
  );
}
DotsThreeTriangleCompactFilledIcon.displayName = 'Quorvel.DesignIcons.DotsThreeTriangleCompactFilledIcon';
