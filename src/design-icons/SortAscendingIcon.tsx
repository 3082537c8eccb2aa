// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Three bars get shorter from top to bottom beside an arrow pointing down, so the arrow heads
 * towards the shortest bar. The component only draws this picture; it neither sorts nor reports an
 * order.
 */
export function SortAscendingIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M16 16a1 1 0 0 1-1 1H6a1 1 0 0 1 0-2h9a1 1 0 0 1 1 1ZM6 9H23a1 1 0 0 0 0-2H6A1 1 0 0 0 6 9Zm7 14H6a1 1 0 0 0 0 2h7a1 1 0 0 0 0-2Zm15.708-2.707a1 1 0 0 0-1.415 0L24 23.586V14a1 1 0 0 0-2 0v9.586l-3.292-3.293a1 1 0 0 0-1.415 1.415l5 5a1 1 0 0 0 1.415 0l5-5a1 1 0 0 0 0-1.415Z" /></svg>
    </Icon>
  );
}
SortAscendingIcon.displayName = 'Quorvel.DesignIcons.SortAscendingIcon';
