// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders two adjoining buildings through Icon. Interiors wind against the silhouette and become
 * holes, while the four windows wind with the silhouette's cutouts, which brings the nonzero count
 * back up and fills them.
 */
export function BuildingsIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M30 26H28V12a2 2 0 0 0-2-2H18V4a2 2 0 0 0-3.11-1.665L4.89 9A2 2 0 0 0 4 10.668V26H2a1 1 0 0 0 0 2H30a1 1 0 0 0 0-2ZM26 12V26H18V12ZM6 10.668L16 4V26H6ZM14 14v2a1 1 0 0 1-2 0V14a1 1 0 1 1 2 0Zm-4 0v2a1 1 0 0 1-2 0V14a1 1 0 1 1 2 0Zm0 7v2a1 1 0 0 1-2 0V21a1 1 0 0 1 2 0Zm4 0v2a1 1 0 0 1-2 0V21a1 1 0 0 1 2 0Z" /></svg>
    </Icon>
  );
}
BuildingsIcon.displayName = 'Quorvel.DesignIcons.BuildingsIcon';
