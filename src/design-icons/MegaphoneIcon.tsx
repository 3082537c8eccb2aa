// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The wide end of the horn is on the left, so it points that way. Unlike the list icons, this has
 * one drawing for both text directions. The upright at x 17 to 19 divides the horn.
 */
export function MegaphoneIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.568 10.833L6.56 4.082A2 2 0 0 0 4 6V24a2 2 0 0 0 2 2a2 2 0 0 0 .565-.081L17 22.716V24a2 2 0 0 0 2 2h4a2 2 0 0 0 2-2V20.263l3.568-1.094A2.011 2.011 0 0 0 30 17.25v-4.5a2.011 2.011 0 0 0-1.432-1.917ZM17 20.625L6 24V6L17 9.375ZM23 24H19V22.103l4-1.228Zm5-6.75h-.014L19 20.01V9.99l8.986 2.75H28v4.5Z" /></svg>
    </Icon>
  );
}
MegaphoneIcon.displayName = 'Quorvel.DesignIcons.MegaphoneIcon';
