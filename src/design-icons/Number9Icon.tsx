// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The bowl is a circle of radius 4.5 centred on (16, 13.5), and the tail leaves it diagonally to
 * the lower left. The zero-length h0 in the hole's contour draws nothing, and evenodd keeps that
 * hole open.
 */
export function Number9Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27ZM18.25 9.603A4.5 4.5 0 1 0 15.993 18q.117 0 .236-.007l-2.088 3.5a1 1 0 0 0 .346 1.375a1 1 0 0 0 1.375-.347l4.036-6.771A4.506 4.506 0 0 0 18.25 9.603Zm-.084 5.147h0a2.5 2.5 0 1 1-.916-3.415a2.5 2.5 0 0 1 .914 3.415Z" /></svg>
    </Icon>
  );
}
Number9Icon.displayName = 'Quorvel.DesignIcons.Number9Icon';
