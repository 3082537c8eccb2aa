// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * The hands and the loop are separate contours that never overlap, so both fill. The arrowhead
 * sits at the loop's upper-left end, which makes it read as counterclockwise, the opposite of
 * RefreshIcon.
 */
export function RepeatClockIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M17 10v5.434l4.515 2.709a1 1 0 0 1-1.03 1.714l-5-3A1 1 0 0 1 15 16V10a1 1 0 0 1 2 0ZM16 4A11.93 11.93 0 0 0 7.51 7.519C6.601 8.439 5.794 9.324 5 10.25V8A1 1 0 0 0 3 8v5a1 1 0 0 0 1 1H9a1 1 0 0 0 0-2H6.125c.894-1.052 1.784-2.044 2.799-3.071a10 10 0 1 1 .207 14.344a1 1 0 1 0-1.375 1.455A12 12 0 1 0 16 4Z" /></svg>
    </Icon>
  );
}
RepeatClockIcon.displayName = 'Quorvel.DesignIcons.RepeatClockIcon';
