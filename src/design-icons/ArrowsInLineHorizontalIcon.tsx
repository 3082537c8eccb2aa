// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Two arrows that press on a vertical bar from both sides. The bar spans x 15 to 17 and the tips
 * stop at x 13 and 19, so a gap of 2 units stays on each side.
 */
export function ArrowsInLineHorizontalIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M17 5V27a1 1 0 0 1-2 0V5a1 1 0 0 1 2 0ZM8.708 11.293a1 1 0 0 0-1.416 1.415L9.586 15H2a1 1 0 0 0 0 2H9.586L7.293 19.293a1 1 0 0 0 1.415 1.415l4-4a1 1 0 0 0 0-1.415ZM30 15H22.414l2.294-2.292a1 1 0 0 0-1.415-1.415l-4 4a1 1 0 0 0 0 1.415l4 4a1 1 0 0 0 1.415-1.415L22.414 17H30a1 1 0 0 0 0-2Z" /></svg>
    </Icon>
  );
}
ArrowsInLineHorizontalIcon.displayName = 'Quorvel.DesignIcons.ArrowsInLineHorizontalIcon';
