// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a single day block between two horizontal bars. Only the block has a nested contour, so
 * evenodd hollows it while the bars at y 4 to 6 and 26 to 28 stay solid.
 */
export function CalendarViewDayIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M28 4H4A1 1 0 0 0 3 5A1 1 0 0 0 4 6H28a1 1 0 0 0 1-1a1 1 0 0 0-1-1ZM26 9H6q-.828 0-1.414.586Q4 10.172 4 11V21q0 .828.586 1.414Q5.172 23 6 23H26q.828 0 1.414-.586Q28 21.828 28 21V11q0-.828-.586-1.414Q26.828 9 26 9ZM6 21V11H26V21H6Zm22 5H4a1 1 0 0 0-1 1a1 1 0 0 0 1 1H28a1 1 0 0 0 1-1a1 1 0 0 0-1-1Z" /></svg>
    </Icon>
  );
}
CalendarViewDayIcon.displayName = 'Quorvel.DesignIcons.CalendarViewDayIcon';
