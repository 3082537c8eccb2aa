// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The shaft is 2 units wide and runs up from y 28 to a tip at y 4, the same extent as
 * ArrowDownIcon, so the two can be swapped without a jump.
 */
export function ArrowUpIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M25.708 14.708a1 1 0 0 1-1.415 0L17 7.414V27a1 1 0 0 1-2 0V7.414L7.708 14.708a1 1 0 0 1-1.416-1.415l9.001-9a1 1 0 0 1 1.415 0l9 9a1 1 0 0 1 0 1.415Z" /></svg>
    </Icon>
  );
}
ArrowUpIcon.displayName = 'Quorvel.DesignIcons.ArrowUpIcon';
