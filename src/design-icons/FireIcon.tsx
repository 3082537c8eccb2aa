// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a flame outline with a highlight arc at the lower right. The arc has the same coordinates
 * as the one in DropIcon, and both shapes have a radius-11 base centred on (16, 18), so the
 * highlight fits either.
 */
export function FireIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M22.986 19.168a7.2 7.2 0 0 1-5.82 5.818A1.094 1.094 0 0 1 17 25a1 1 0 0 1-.165-1.986c2.071-.349 3.829-2.106 4.18-4.181a1 1 0 0 1 1.973.335ZM27 18A11 11 0 0 1 5 18c0-3.49 1.375-7.059 4.083-10.606a1 1 0 0 1 1.491-.111l3.015 2.926l2.75-7.551a1 1 0 0 1 1.579-.427C20.651 4.5 27 10.569 27 18Zm-2 0c0-5.761-4.474-10.74-7.276-13.291L14.94 12.343a1 1 0 0 1-1.636.375L10.008 9.52C8.011 12.401 7 15.25 7 18a9 9 0 0 0 18 0Z" /></svg>
    </Icon>
  );
}
FireIcon.displayName = 'Quorvel.DesignIcons.FireIcon';
