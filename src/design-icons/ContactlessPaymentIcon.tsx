// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a ring around three arcs that bulge right and grow taller from left to right. The path
 * lists them as left, right, middle, so check the x coordinates before editing one. The ring's
 * hole relies on opposite contour directions.
 */
export function ContactlessPaymentIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27ZM12.134 12.533a7.416 7.416 0 0 1 0 6.935a1 1 0 1 1-1.768-.935a5.349 5.349 0 0 0 0-5.065a1 1 0 0 1 1.768-.935Zm7-4a15.834 15.834 0 0 1 0 14.942a1 1 0 0 1-1.759-.946a13.828 13.828 0 0 0 0-13.058a1 1 0 0 1 1.765-.942Zm-3.5 2a11.625 11.625 0 0 1 0 10.94a1 1 0 1 1-1.765-.94a9.625 9.625 0 0 0 0-9.061a1 1 0 1 1 1.765-.94Z" /></svg>
    </Icon>
  );
}
ContactlessPaymentIcon.displayName = 'Quorvel.DesignIcons.ContactlessPaymentIcon';
