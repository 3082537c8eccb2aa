// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two mirrored hands meet at x 16. No fillRule is set, so the default nonzero rule applies: the
 * four inner outlines (two palms, two cuffs) become holes only because they run clockwise while
 * the outer one runs anticlockwise. Redrawing one in the other direction would fill it solid.
 */
export function HandsPrayingIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29.415 22.5l-4.53-4.531L20.328 2.933A2.72 2.72 0 0 0 16 1.616a2.72 2.72 0 0 0-4.327 1.317L7.115 17.97L2.585 22.5a2 2 0 0 0 0 2.828l4.086 4.086a2 2 0 0 0 2.829 0l6.035-6.039A5.085 5.085 0 0 0 16 22.839a5.085 5.085 0 0 0 .465.536l6.035 6.04a2 2 0 0 0 2.829 0l4.086-4.086a2 2 0 0 0 0-2.829ZM8.085 28L4 23.915l1.586-1.586l4.087 4.086ZM15 19.844a2.981 2.981 0 0 1-.875 2.125L11.085 25L7 20.915l1.706-1.707a1 1 0 0 0 .25-.418L13.581 3.512A.723.723 0 0 1 15 3.723Zm2.875 2.125A2.981 2.981 0 0 1 17 19.844V3.719a.723.723 0 0 1 1.414-.21l4.625 15.277a1 1 0 0 0 .25.418L25.1 21.015l-4.175 4ZM23.915 28l-1.57-1.571l4.174-4L28 23.915Z" /></svg>
    </Icon>
  );
}
HandsPrayingIcon.displayName = 'Quorvel.DesignIcons.HandsPrayingIcon';
