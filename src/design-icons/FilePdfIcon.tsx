// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws the top of a page with a folded corner above the letters PDF. The page sides stop at y=15
 * and the letters fill y=18 to y=27, replacing the lower half. The even-odd rule opens the P, the
 * D and the fold.
 */
export function FilePdfIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 19a1 1 0 0 1-1 1H24v2h2a1 1 0 0 1 0 2H24v2a1 1 0 0 1-2 0V19a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1ZM11.5 21.5A3.5 3.5 0 0 1 8 25H7v1a1 1 0 0 1-2 0V19a1 1 0 0 1 1-1H8a3.5 3.5 0 0 1 3.5 3.5Zm-2 0A1.5 1.5 0 0 0 8 20H7v3H8a1.5 1.5 0 0 0 1.5-1.5Zm11 1A4.5 4.5 0 0 1 16 27H14a1 1 0 0 1-1-1V19a1 1 0 0 1 1-1h2a4.5 4.5 0 0 1 4.5 4.5Zm-2 0A2.5 2.5 0 0 0 16 20H15v5h1a2.5 2.5 0 0 0 2.5-2.5ZM5 14V5A2 2 0 0 1 7 3H19a1 1 0 0 1 .708.293l7 7A1 1 0 0 1 27 11v3a1 1 0 0 1-2 0V12H19a1 1 0 0 1-1-1V5H7v9a1 1 0 0 1-2 0Zm15-4h3.586L20 6.414Z" /></svg>
    </Icon>
  );
}
FilePdfIcon.displayName = 'Quorvel.DesignIcons.FilePdfIcon';
