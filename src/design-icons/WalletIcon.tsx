// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The slit between y 6 and 8 belongs to the outer contour and is open at the right, which makes
 * the flap. The clasp is a solid dot at (22.5, 16.5) in the body's hollow.
 */
export function WalletIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 8H7A1 1 0 0 1 7 6H24a1 1 0 0 0 0-2H7A3 3 0 0 0 4 7V23a3 3 0 0 0 3 3H27a2 2 0 0 0 2-2V10a2 2 0 0 0-2-2Zm0 16H7a1 1 0 0 1-1-1V9.829A2.98 2.98 0 0 0 7 10H27Zm-6-7.5A1.5 1.5 0 1 1 22.5 18A1.5 1.5 0 0 1 21 16.5Z" /></svg>
    </Icon>
  );
}
WalletIcon.displayName = 'Quorvel.DesignIcons.WalletIcon';
