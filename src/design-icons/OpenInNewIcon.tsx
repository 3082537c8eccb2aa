// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders two mirrored drawings of a box with an arrow leaving its top corner, to the left in the
 * rtl-icon span and to the right in the ltr-icon span. Nothing here picks one, so showing a single
 * arrow depends on styling for those class names. An edit to one path needs its mirror about x =
 * 16 in the other, as with 28 and 4.
 */
export function OpenInNewIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M4 13a1 1 0 0 0 2 0V7.415l8.291 8.293a1 1 0 0 0 1.415-1.415L7.415 6H13a1 1 0 0 0 0-2H5A1 1 0 0 0 4 5Zm5 3a1 1 0 0 1 1 1v9H26V10H17a1 1 0 0 1 0-2h9a2 2 0 0 1 2 2V26a2 2 0 0 1-2 2H10a2 2 0 0 1-2-2V17a1 1 0 0 1 1-1Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 13a1 1 0 0 1-2 0V7.415l-8.291 8.293a1 1 0 0 1-1.415-1.415L24.585 6H19a1 1 0 0 1 0-2h8a1 1 0 0 1 1 1Zm-5 3a1 1 0 0 0-1 1v9H6V10h9a1 1 0 0 0 0-2H6a2 2 0 0 0-2 2V26a2 2 0 0 0 2 2H22a2 2 0 0 0 2-2V17a1 1 0 0 0-1-1Z" /></svg></span>
    </Icon>
  );
}
OpenInNewIcon.displayName = 'Quorvel.DesignIcons.OpenInNewIcon';
