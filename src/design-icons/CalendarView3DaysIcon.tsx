// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a frame split into three equal columns. Evenodd cuts openings at x 5 to 11, 13 to 19 and
 * 21 to 27, each 6 units wide, which leaves dividers of 2 units.
 */
export function CalendarView3DaysIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M12 5H5q-.828 0-1.414.586Q3 6.172 3 7V25q0 .828.586 1.414Q4.172 27 5 27H27q.828 0 1.414-.586Q29 25.828 29 25V7q0-.828-.586-1.414Q27.828 5 27 5H12ZM11 7H5V25h6V7Zm2 18V7h6V25H13Zm8 0h6V7H21V25Z" /></svg>
    </Icon>
  );
}
CalendarView3DaysIcon.displayName = 'Quorvel.DesignIcons.CalendarView3DaysIcon';
