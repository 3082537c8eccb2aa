// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The ring and the digit are separate paths here, while the icons for 1, 3 and 4 use one. The
 * digit is thus filled on its own, whatever the ring's fill rule does.
 */
export function Number2Icon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27Z" /><path fillRule="evenodd" clipRule="evenodd" d="M19.195 15.408L15 21h4a1 1 0 0 1 0 2H13a1 1 0 0 1-.8-1.6l5.396-7.195a2 2 0 1 0-3.482-1.875a1 1 0 0 1-1.887-.668a4 4 0 1 1 6.968 3.742Z" /></svg>
    </Icon>
  );
}
Number2Icon.displayName = 'Quorvel.DesignIcons.Number2Icon';
