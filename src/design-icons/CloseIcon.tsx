// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a diagonal cross spanning about 6 to 26 on both axes of the 32-unit box, with strokes 2
 * units thick and rounded ends, as one closed contour.
 */
export function CloseIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M25.708 24.293a1 1 0 0 1-1.415 1.415L16 17.414L7.708 25.708a1 1 0 0 1-1.416-1.415L14.586 16L6.293 7.708A1 1 0 0 1 7.708 6.293L16 14.586l8.293-8.293a1 1 0 0 1 1.415 1.415L17.414 16Z" /></svg>
    </Icon>
  );
}
CloseIcon.displayName = 'Quorvel.DesignIcons.CloseIcon';
