// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a letter G as one open stroke 3 units thick, from outer radius 12.5 and inner radius 9.5,
 * with rounded ends of radius 1.5.
 */
export function GoogleIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28.5 16a12.5 12.5 0 1 1-2.857-7.955a1.5 1.5 0 0 1-2.314 1.91A9.5 9.5 0 1 0 25.381 17.5H16a1.5 1.5 0 0 1 0-3H27A1.5 1.5 0 0 1 28.5 16Z" /></svg>
    </Icon>
  );
}
GoogleIcon.displayName = 'Quorvel.DesignIcons.GoogleIcon';
