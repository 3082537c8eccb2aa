// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The 3 has a flat top and a diagonal leading into a round bowl of radius 4.5 centred at (15.5,
 * 19). It is one open shape, so it needs no cutout of its own.
 */
export function Number3Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Zm4-8a4.5 4.5 0 0 1-7.714 3.149a1 1 0 1 1 1.428-1.399A2.5 2.5 0 1 0 15.5 16.5a1 1 0 0 1-.819-1.574L17.079 11.5H13a1 1 0 0 1 0-2h6a1 1 0 0 1 .819 1.574l-2.625 3.75A4.509 4.509 0 0 1 20 19Z" /></svg>
    </Icon>
  );
}
Number3Icon.displayName = 'Quorvel.DesignIcons.Number3Icon';
