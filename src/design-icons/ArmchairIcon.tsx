// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * A front view of a chair in outline, with the arms bulging out at both sides.
 */
export function ArmchairIcon(props: IconProps) {
  // The two inner shapes wind against the outer one and so hollow out the backrest and the seat.
  // The top edge, from y 4 to 6, shows the line's thickness.
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path d="M27 11.1V9a5 5 0 0 0-5-5H10A5 5 0 0 0 5 9v2.1a5 5 0 0 0 0 9.8V25a2 2 0 0 0 2 2H25a2 2 0 0 0 2-2V20.9a5 5 0 0 0 0-9.8ZM10 6H22a3 3 0 0 1 3 3v2.1A5.009 5.009 0 0 0 21 16H11a5.009 5.009 0 0 0-4-4.9V9a3 3 0 0 1 3-3ZM26.049 19H26a1 1 0 0 0-1 1v5H7V20a1 1 0 0 0-1-1H5.951A3 3 0 1 1 9 16v5a1 1 0 0 0 2 0V18H21v3a1 1 0 0 0 2 0V16a3 3 0 1 1 3.049 3Z" /></svg>
    </Icon>
  );
}
ArmchairIcon.displayName = 'Quorvel.DesignIcons.ArmchairIcon';
