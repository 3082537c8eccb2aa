// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Draws a right-angled corner, 2 units thick, whose outer edges meet at exactly (27, 5). The two
 * free ends are rounded, while the join is not.
 */
export function CornerSharpIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27 5H5A1 1 0 0 0 4 6A1 1 0 0 0 5 7H25V27a1 1 0 0 0 1 1a1 1 0 0 0 1-1V5Z" /></svg>
    </Icon>
  );
}
CornerSharpIcon.displayName = 'Quorvel.DesignIcons.CornerSharpIcon';
