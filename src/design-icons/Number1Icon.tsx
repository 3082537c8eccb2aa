// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Ring and digit share one path. The 1 lies inside both circles, so it is the third contour
 * crossed and the even-odd rule fills it.
 */
export function Number1Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm1.5-17V22a1 1 0 0 1-2 0V11.875l-1.445.964a1 1 0 1 1-1.11-1.665l3-2A1 1 0 0 1 17.5 10Z" /></svg>
    </Icon>
  );
}
Number1Icon.displayName = 'Quorvel.DesignIcons.Number1Icon';
