// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The heavier form of ArrowDownIcon: the shaft spans x 14.5 to 17.5, so 3 units instead of 2, and
 * the ends are rounded with radius 1.5 to match.
 */
export function ArrowDownBoldIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M26.061 19.061l-9 9a1.5 1.5 0 0 1-2.125 0l-9-9a1.5 1.5 0 0 1 2.125-2.125L14.5 23.375V5a1.5 1.5 0 0 1 3 0V23.375l6.439-6.44a1.5 1.5 0 0 1 2.125 2.125Z" /></svg>
    </Icon>
  );
}
ArrowDownBoldIcon.displayName = 'Quorvel.DesignIcons.ArrowDownBoldIcon';
