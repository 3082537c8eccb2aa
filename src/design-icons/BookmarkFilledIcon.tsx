// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A solid ribbon with a notch that rises to about y 24 in the middle of its foot. It is one shape
 * without any opening.
 */
export function BookmarkFilledIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M23 4H9A2 2 0 0 0 7 6V28a1 1 0 0 0 1.53.848L16 24.179l7.471 4.669A1 1 0 0 0 25 28V6a2 2 0 0 0-2-2Z" /></svg>
    </Icon>
  );
}
BookmarkFilledIcon.displayName = 'Quorvel.DesignIcons.BookmarkFilledIcon';
