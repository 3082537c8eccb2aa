// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A box with a lid that overhangs it by 2 units on each side: x 2 to 30 over x 4 to 28. The short
 * bar below the lid is filled, being a third nested contour.
 */
export function NavProductsIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 6H4A2 2 0 0 0 2 8v3a2 2 0 0 0 2 2V24a2 2 0 0 0 2 2H26a2 2 0 0 0 2-2V13a2 2 0 0 0 2-2V8a2 2 0 0 0-2-2ZM26 24H6V13H26Zm2-13H4V8H28v3ZM12 17a1 1 0 0 1 1-1h6a1 1 0 0 1 0 2H13a1 1 0 0 1-1-1Z" /></svg>
    </Icon>
  );
}
NavProductsIcon.displayName = 'Quorvel.DesignIcons.NavProductsIcon';
