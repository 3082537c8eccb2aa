// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Paints three radius-6 dots in a triangle, centred at (16, 9.5), (8.5, 22.5) and (23.5, 22.5).
 * The two lower dots are 3 units apart.
 */
export function DotsThreeTriangleFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M10 9.5a6 6 0 1 1 12 0a6 6 0 1 1-12 0Zm-7.5 13a6 6 0 1 1 12 0a6 6 0 1 1-12 0Zm15 0a6 6 0 1 1 12 0a6 6 0 1 1-12 0Z" /></svg>
    </Icon>
  );
}
DotsThreeTriangleFilledIcon.displayName = 'Quorvel.DesignIcons.DotsThreeTriangleFilledIcon';
