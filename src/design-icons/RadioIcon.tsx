// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two concentric rings whose circles have radii 13, 11, 7 and 5. Successive circles alternate
 * direction, so the nonzero count goes 1, 0, 1, 0 inwards and the centre stays empty.
 */
export function RadioIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm0 24A11 11 0 1 1 27 16A11.013 11.013 0 0 1 16 27ZM16 9a7 7 0 1 0 7 7a7.008 7.008 0 0 0-7-7Zm0 12a5 5 0 1 1 5-5a5 5 0 0 1-5 5Z" /></svg>
    </Icon>
  );
}
RadioIcon.displayName = 'Quorvel.DesignIcons.RadioIcon';
