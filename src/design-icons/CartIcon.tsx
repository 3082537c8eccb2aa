// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a shopping cart. The wheels are bulges of the same outline that forms the handle and
 * basket, not separate circles, so moving a wheel means reshaping that outline. Only the hubs and
 * the basket interior are nested holes.
 */
export function CartIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.768 7.359A1 1 0 0 0 28 7H7.835l-.76-4.179A1 1 0 0 0 6.091 2H3A1 1 0 0 0 3 4H5.25L8.445 21.536a3 3 0 0 0 .666 1.409A3.5 3.5 0 1 0 14.661 24h5.678A3.469 3.469 0 0 0 20 25.5A3.5 3.5 0 1 0 23.5 22H11.396a1 1 0 0 1-.983-.821L10.016 19h14.5a3 3 0 0 0 2.952-2.464l1.52-8.357a1 1 0 0 0-.22-.82ZM13 25.5A1.5 1.5 0 1 1 11.5 24A1.5 1.5 0 0 1 13 25.5Zm12 0A1.5 1.5 0 1 1 23.5 24A1.5 1.5 0 0 1 25 25.5Zm.5-9.321a1 1 0 0 1-.987.821H9.653L8.199 9H26.801Z" /></svg>
    </Icon>
  );
}
CartIcon.displayName = 'Quorvel.DesignIcons.CartIcon';
