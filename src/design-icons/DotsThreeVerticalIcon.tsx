// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws three radius-1.5 dots in a column at x=16. The path lists the middle one first, then top
 * and bottom, at y=16, 7.5 and 24.5.
 */
export function DotsThreeVerticalIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M17.5 16A1.5 1.5 0 1 1 16 14.5A1.5 1.5 0 0 1 17.5 16ZM16 9a1.5 1.5 0 1 0-1.5-1.5A1.5 1.5 0 0 0 16 9Zm0 14a1.5 1.5 0 1 0 1.5 1.5A1.5 1.5 0 0 0 16 23Z" /></svg>
    </Icon>
  );
}
DotsThreeVerticalIcon.displayName = 'Quorvel.DesignIcons.DotsThreeVerticalIcon';
