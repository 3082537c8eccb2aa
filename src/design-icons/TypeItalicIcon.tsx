// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The stem moves about 5.33 units left over its 16 units of height. Its horizontal width of about
 * 2.11 therefore measures 2 across the slant, matching the two bars.
 */
export function TypeItalicIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M25 7a1 1 0 0 1-1 1H19.721L14.388 24H18a1 1 0 0 1 0 2H8a1 1 0 0 1 0-2h4.279L17.613 8H14a1 1 0 0 1 0-2H24a1 1 0 0 1 1 1Z" /></svg>
    </Icon>
  );
}
TypeItalicIcon.displayName = 'Quorvel.DesignIcons.TypeItalicIcon';
