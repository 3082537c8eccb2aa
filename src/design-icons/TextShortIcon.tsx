// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two bars at y 13 and 18 keep the 5-unit line spacing of the four-line text icons. The first
 * spans x 4 to 28, the second 4 to 22.
 */
export function TextShortIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27 12H5a1 1 0 0 0-1 1a1 1 0 0 0 1 1H27a1 1 0 0 0 1-1a1 1 0 0 0-1-1Zm-6 5H5a1 1 0 0 0-1 1a1 1 0 0 0 1 1H21a1 1 0 0 0 1-1a1 1 0 0 0-1-1Z" /></svg>
    </Icon>
  );
}
TextShortIcon.displayName = 'Quorvel.DesignIcons.TextShortIcon';
