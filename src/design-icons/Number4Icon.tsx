// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The triangle inside the 4 is the last subpath. It lies within four contours, two circles, the
 * digit and itself, an even number, so it stays empty.
 */
export function Number4Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm4-9H19V10a1 1 0 0 0-1.789-.614l-7 9A1 1 0 0 0 11 20h6v2a1 1 0 0 0 2 0V20h1a1 1 0 0 0 0-2Zm-3 0H13.045L17 12.915Z" /></svg>
    </Icon>
  );
}
Number4Icon.displayName = 'Quorvel.DesignIcons.Number4Icon';
