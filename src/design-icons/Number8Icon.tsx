// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * One outline traces both lobes, of radius 4 above and 4.5 below. Two later circles, of radius 2
 * and 2.5, cut the holes, and evenodd keeps them empty while the digit around them stays filled.
 */
export function Number8Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm2.726-11.576a4 4 0 1 0-5.452 0a4.5 4.5 0 1 0 5.452 0ZM14 12.5a2 2 0 1 1 2 2a2 2 0 0 1-2-2Zm2 9A2.5 2.5 0 1 1 18.5 19A2.5 2.5 0 0 1 16 21.5Z" /></svg>
    </Icon>
  );
}
Number8Icon.displayName = 'Quorvel.DesignIcons.Number8Icon';
