// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The nozzle narrows towards x 2 on the left, and a ring of radius 4 marks the fan. The cord's end
 * reaches y 32, the very bottom of the viewBox, so moving the drawing down would cut it off.
 */
export function HairDryerIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25 11a4 4 0 1 0-4 4a4 4 0 0 0 4-4Zm-4 2a2 2 0 1 1 2-2a2 2 0 0 1-2 2Zm1.178 12.828l3.947-8.694A8 8 0 0 0 21 3a1.05 1.05 0 0 0-.165.014L3.671 5.875A2 2 0 0 0 2 7.848v6.305a2 2 0 0 0 1.671 1.972L16 18.18V25a2 2 0 0 0 2 2a5 5 0 0 0 5 5h2a1 1 0 0 0 0-2H23a3 3 0 0 1-3-3h.356a2 2 0 0 0 1.822-1.172ZM4 7.848L21.08 5a6 6 0 0 1 0 12L4 14.154ZM20.835 18.986A1.05 1.05 0 0 0 21 19a7.988 7.988 0 0 0 2.228-.317L20.353 25H18V18.514Z" /></svg>
    </Icon>
  );
}
HairDryerIcon.displayName = 'Quorvel.DesignIcons.HairDryerIcon';
