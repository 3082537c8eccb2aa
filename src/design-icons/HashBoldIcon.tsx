// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Bars are 3 units thick with ends of radius 1.5, against 2 units in HashIcon. The square in the
 * middle is a second subpath, running opposite to the outline so that the nonzero rule leaves it
 * empty.
 */
export function HashBoldIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M28 10.5H22.525l.951-5.231a1.5 1.5 0 0 0-2.952-.538L19.475 10.5h-4.95l.951-5.231a1.5 1.5 0 1 0-2.952-.538L11.475 10.5H6a1.5 1.5 0 0 0 0 3h4.93l-.909 5H4a1.5 1.5 0 0 0 0 3H9.475l-.951 5.231a1.5 1.5 0 0 0 1.207 1.75A1.429 1.429 0 0 0 10 28.5a1.5 1.5 0 0 0 1.475-1.232l1.05-5.768h4.95l-.951 5.231a1.5 1.5 0 0 0 1.207 1.75a1.429 1.429 0 0 0 .27.025a1.5 1.5 0 0 0 1.475-1.232L20.525 21.5H26a1.5 1.5 0 0 0 0-3H21.07l.909-5H28a1.5 1.5 0 0 0 0-3Zm-9.979 8H13.07l.909-5H18.93Z" /></svg>
    </Icon>
  );
}
HashBoldIcon.displayName = 'Quorvel.DesignIcons.HashBoldIcon';
