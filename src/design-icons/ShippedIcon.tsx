// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Evenodd cuts a thin top band and a larger body out of the box, then fills the curve inside the
 * body again. That curve lies between radii 4 and 6 around (16, 14).
 */
export function ShippedIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27 5H5A2 2 0 0 0 3 7V25a2 2 0 0 0 2 2H27a2 2 0 0 0 2-2V7a2 2 0 0 0-2-2Zm0 2V9H5V7Zm0 18H5V11H27V25ZM22 14a6 6 0 0 1-12 0a1 1 0 0 1 2 0a4 4 0 0 0 8 0a1 1 0 0 1 2 0Z" /></svg>
    </Icon>
  );
}
ShippedIcon.displayName = 'Quorvel.DesignIcons.ShippedIcon';
