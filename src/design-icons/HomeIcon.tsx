// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A house outline with walls 2 units wide: the outer left edge is at x 4 and the inner at x 6.
 * Even-odd filling empties the inner pentagon.
 */
export function HomeIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M27.414 13.585l-10-10a2 2 0 0 0-2.828 0l-10 10A1.984 1.984 0 0 0 4 15V27a1 1 0 0 0 1 1H27a1 1 0 0 0 1-1V15a1.984 1.984 0 0 0-.586-1.415ZM26 26H6V15L16 5L26 15Z" /></svg>
    </Icon>
  );
}
HomeIcon.displayName = 'Quorvel.DesignIcons.HomeIcon';
