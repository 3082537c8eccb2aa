// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Paints a solid disc with a cross cut out. No fill rule is set, so the hole exists because the
 * disc runs counterclockwise and the cross clockwise; reversing one contour would fill it in.
 */
export function CloseCircleFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M16 3A13 13 0 1 0 29 16A13.014 13.014 0 0 0 16 3Zm4.708 16.293a1 1 0 0 1-1.415 1.415L16 17.414l-3.292 3.294a1 1 0 0 1-1.415-1.415L14.586 16l-3.293-3.292a1 1 0 0 1 1.415-1.415L16 14.586l3.293-3.293a1 1 0 0 1 1.415 1.415L17.414 16Z" /></svg>
    </Icon>
  );
}
CloseCircleFilledIcon.displayName = 'Quorvel.DesignIcons.CloseCircleFilledIcon';
