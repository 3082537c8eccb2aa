// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a folder outline with a raised tab on the left. The tab's top is at y=6 and the main edge
 * at y=9; the even-odd rule hollows out the inside.
 */
export function FolderIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27 9H16.334L12.866 6.4a2.015 2.015 0 0 0-1.2-.4H5A2 2 0 0 0 3 8V25a2 2 0 0 0 2 2H27.111A1.891 1.891 0 0 0 29 25.111V11a2 2 0 0 0-2-2Zm0 16H5V8h6.666L15.4 10.8a1 1 0 0 0 .6.2H27Z" /></svg>
    </Icon>
  );
}
FolderIcon.displayName = 'Quorvel.DesignIcons.FolderIcon';
