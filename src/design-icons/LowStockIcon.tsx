// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * An upright rounded frame with a short bar near its foot, y 22.5 to 24.5. The bar lies inside
 * three contours, an odd number, so the even-odd rule fills it.
 */
export function LowStockIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M25 5.5v21a3 3 0 0 1-3 3H10a3 3 0 0 1-3-3V5.5a3 3 0 0 1 3-3H22a3 3 0 0 1 3 3Zm-2 0a1 1 0 0 0-1-1H10a1 1 0 0 0-1 1v21a1 1 0 0 0 1 1H22a1 1 0 0 0 1-1Zm-3 17H12a1 1 0 0 0 0 2h8a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
LowStockIcon.displayName = 'Quorvel.DesignIcons.LowStockIcon';
