// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two arrows one above the other, left at y 10 and right at y 22. It has a single drawing, without
 * the rtl-icon and ltr-icon pair that ArrowLeftIcon needs for its one direction.
 */
export function ArrowLeftRightIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26.708 22.708l-4 4a1 1 0 0 1-1.415-1.415L23.586 23H6a1 1 0 0 1 0-2H23.586l-2.293-2.292a1 1 0 0 1 1.415-1.415l4 4a1 1 0 0 1 0 1.415Zm-17.415-8a1 1 0 0 0 1.415-1.415L8.414 11H26a1 1 0 0 0 0-2H8.414l2.294-2.292A1 1 0 0 0 9.293 5.293l-4 4a1 1 0 0 0 0 1.415Z" /></svg>
    </Icon>
  );
}
ArrowLeftRightIcon.displayName = 'Quorvel.DesignIcons.ArrowLeftRightIcon';
