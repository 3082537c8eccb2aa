// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a solid card with a cancel badge over its lower right corner. The card body is cut back
 * along a circle of radius 8 around (24, 24), and the badge has radius 6.5 around the same point,
 * so a transparent gap of 1.5 units separates them. Evenodd removes the cross from the badge.
 * Moving the badge means moving the card's cutout with it.
 */
export function CardCrossedFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M4 6H28a2 2 0 0 1 2 2v3H2V8A2 2 0 0 1 4 6ZM2 13H30v5.708A8 8 0 0 0 24 16a8 8 0 0 0-8 8a8 8 0 0 0 .254 2H4a2 2 0 0 1-2-2V13Z" /><path fillRule="evenodd" clipRule="evenodd" d="M24 17.5A6.5 6.5 0 0 0 17.5 24A6.5 6.5 0 0 0 24 30.5a6.5 6.5 0 0 0 4.596-1.904A6.5 6.5 0 0 0 30.5 24a6.5 6.5 0 0 0-1.904-4.596A6.5 6.5 0 0 0 24 17.5Zm-1.381 3.881L24 22.763l1.381-1.382A.875.875 0 0 1 26 21.124a.875.875 0 0 1 .619.257a.875.875 0 0 1 .257.619a.875.875 0 0 1-.257.619L25.237 24l1.382 1.381a.875.875 0 0 1 .257.619a.875.875 0 0 1-.257.619a.875.875 0 0 1-.619.257a.875.875 0 0 1-.619-.257L24 25.237l-1.381 1.382a.875.875 0 0 1-.619.257a.875.875 0 0 1-.619-.257A.875.875 0 0 1 21.124 26a.875.875 0 0 1 .257-.619L22.763 24l-1.382-1.381A.875.875 0 0 1 21.124 22a.875.875 0 0 1 .257-.619A.875.875 0 0 1 22 21.124a.875.875 0 0 1 .619.257Z" /></svg>
    </Icon>
  );
}
CardCrossedFilledIcon.displayName = 'Quorvel.DesignIcons.CardCrossedFilledIcon';
