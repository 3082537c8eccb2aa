// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a cardholder with a rounded notch in its pocket. Evenodd cuts three openings from the
 * solid shape; the curves of radius 3 and 5 leave the pocket's edge as a continuous line.
 */
export function CardholderIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26 6H6A3 3 0 0 0 3 9V23a3 3 0 0 0 3 3H26a3 3 0 0 0 3-3V9a3 3 0 0 0-3-3ZM5 12H27v2H20a1 1 0 0 0-1 1a3 3 0 0 1-6 0a1 1 0 0 0-1-1H5ZM6 8H26a1 1 0 0 1 1 1v1H5V9A1 1 0 0 1 6 8ZM26 24H6a1 1 0 0 1-1-1V16h6.1a5 5 0 0 0 9.8 0H27v7a1 1 0 0 1-1 1Z" /></svg>
    </Icon>
  );
}
CardholderIcon.displayName = 'Quorvel.DesignIcons.CardholderIcon';
