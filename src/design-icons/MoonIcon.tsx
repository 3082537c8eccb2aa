// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A crescent outline whose hollow side faces the upper right. The inner contour runs clockwise and
 * the outer one anticlockwise; the default nonzero rule needs that difference to keep the middle
 * empty.
 */
export function MoonIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M29.193 17.779a1 1 0 0 0-1-.25A11.01 11.01 0 0 1 14.468 3.804a1 1 0 0 0-1.25-1.25A13.105 13.105 0 0 0 6.604 7.179A13 13 0 0 0 17 28a12.886 12.886 0 0 0 7.815-2.61a13.105 13.105 0 0 0 4.625-6.614a1 1 0 0 0-.247-.997Zm-5.58 6.014A11 11 0 0 1 8.208 8.389a11.125 11.125 0 0 1 3.925-3.25A13.25 13.25 0 0 0 12 7A13.014 13.014 0 0 0 25 20a13.25 13.25 0 0 0 1.865-.132a11.125 11.125 0 0 1-3.252 3.925Z" /></svg>
    </Icon>
  );
}
MoonIcon.displayName = 'Quorvel.DesignIcons.MoonIcon';
