// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * As in ListBulletIcon, both directions are rendered and the class names must decide which one
 * shows. The bars swap sides, x 12 to 28 against x 4 to 20, but the digits are moved and not
 * mirrored: the right edge of the 2 goes from 9.971 to 27.971, a shift of 18. Flipping one drawing
 * with a CSS transform would therefore not do, since it would turn the digits backwards. Just 1
 * and 2 are drawn, beside three bars.
 */
export function ListNumberedIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M4 16a1 1 0 0 0 1 1H19a1 1 0 0 0 0-2H5a1 1 0 0 0-1 1ZM19 9H5A1 1 0 0 1 5 7H19a1 1 0 0 1 0 2ZM5 23H19a1 1 0 0 1 0 2H5a1 1 0 0 1 0-2Z" /><path d="M23.447 6.895L24 6.618V13a1 1 0 0 0 2 0V5a1 1 0 0 0-1.447-.895l-2 1a1 1 0 0 0 .894 1.79ZM27.971 19.59a2.966 2.966 0 0 0-1.2-1.994a3.108 3.108 0 0 0-4.263.588a2.954 2.954 0 0 0-.447.807a1 1 0 1 0 1.875.684a.98.98 0 0 1 .148-.266a1.095 1.095 0 0 1 1.5-.199a.989.989 0 0 1 .407.665a.955.955 0 0 1-.196.723a.125.125 0 0 0-.01.013l-3.586 4.79A1 1 0 0 0 23 27h4a1 1 0 0 0 0-2H25l2.385-3.191a2.934 2.934 0 0 0 .586-2.219Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 16a1 1 0 0 1-1 1H13a1 1 0 0 1 0-2H27a1 1 0 0 1 1 1ZM13 9H27a1 1 0 0 0 0-2H13a1 1 0 0 0 0 2ZM27 23H13a1 1 0 0 0 0 2H27a1 1 0 0 0 0-2ZM5.448 6.895L6 6.618V13a1 1 0 0 0 2 0V5a1 1 0 0 0-1.447-.895l-2 1a1 1 0 0 0 .895 1.79ZM9.971 19.59a2.966 2.966 0 0 0-1.2-1.994a3.108 3.108 0 0 0-4.263.588a2.954 2.954 0 0 0-.447.807a1 1 0 1 0 1.875.684a.98.98 0 0 1 .148-.266a1.095 1.095 0 0 1 1.5-.199a.989.989 0 0 1 .407.665a.955.955 0 0 1-.196.723a.125.125 0 0 0-.01.013l-3.586 4.79A1 1 0 0 0 5 27H9a1 1 0 0 0 0-2H7l2.385-3.191a2.934 2.934 0 0 0 .586-2.219Z" /></svg></span>
    </Icon>
  );
}
ListNumberedIcon.displayName = 'Quorvel.DesignIcons.ListNumberedIcon';
