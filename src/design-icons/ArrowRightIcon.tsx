// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The counterpart of ArrowLeftIcon: the ltr-icon drawing points right and the rtl-icon one left.
 */
export function ArrowRightIcon(props: IconProps) {
  // The two spans must keep their class names when the paths change, because both arrows are in
  // the markup and swapped names would turn the icon round.
  return (
    <Icon {...props}>
      <span className="rtl-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M4.293 16.708l9 9a1 1 0 0 0 1.415-1.415L7.414 17H27a1 1 0 0 0 0-2H7.414l7.294-7.292a1 1 0 0 0-1.415-1.416l-9 9.001a1 1 0 0 0 0 1.415Z" /></svg></span>
      <span className="ltr-icon"><svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27.708 16.708l-9 9a1 1 0 0 1-1.415-1.415L24.586 17H5a1 1 0 0 1 0-2H24.586L17.293 7.708a1 1 0 0 1 1.415-1.416l9 9.001a1 1 0 0 1 0 1.415Z" /></svg></span>
    </Icon>
  );
}
ArrowRightIcon.displayName = 'Quorvel.DesignIcons.ArrowRightIcon';
