// Written by scripts/icons/build.ts.
import { Icon, type IconProps } from '#src/design-system/icon/Icon.tsx';

/**
 * Renders a calendar with a circular arrow in its lower right corner. The calendar outline ends in
 * round caps near (27, 15) and (14, 27), so the arrow has clear space around it. The arrow is a
 * single closed contour: it follows the outer curve at a radius of about 7, returns along the
 * inner one at about 5, and joins the L-shaped head on the right.
 */
export function CalendarRefreshIcon(props: IconProps) {
  return (
    <Icon {...props}>
      <svg fill="currentColor" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32"><path fillRule="evenodd" clipRule="evenodd" d="M26 4H23V3a1 1 0 0 0-1-1a1 1 0 0 0-1 1V4H11V3a1 1 0 0 0-1-1A1 1 0 0 0 9 3V4H6A2 2 0 0 0 4 6V26a2 2 0 0 0 2 2h7a1 1 0 0 0 1-1a1 1 0 0 0-1-1H6V12H26v2a1 1 0 0 0 1 1a1 1 0 0 0 1-1V6a2 2 0 0 0-2-2ZM9 6V7a1 1 0 0 0 1 1a1 1 0 0 0 1-1V6H21V7a1 1 0 0 0 1 1a1 1 0 0 0 1-1V6h3v4H6V6H9ZM25 22h3.504a1 1 0 0 0 .367-.072A1 1 0 0 0 29.5 21V17.5a1 1 0 0 0-1-1a1 1 0 0 0-1 1v.273q-.303-.278-.639-.521Q25.131 16 23 16q-1.66.008-3.137.756q-1.694.859-2.722 2.457q-1.028 1.597-1.107 3.495q-.069 1.655.61 3.164q.68 1.51 1.964 2.556q1.473 1.199 3.35 1.49q1.877.29 3.644-.408q1.54-.609 2.643-1.843a1 1 0 0 0-.078-1.412a1 1 0 0 0-1.412.078q-.789.882-1.889 1.317q-1.261.499-2.602.291q-1.341-.207-2.393-1.064q-.917-.747-1.403-1.825q-.485-1.079-.436-2.26q.057-1.356.791-2.497q.734-1.141 1.944-1.755Q21.822 18.005 23 18q1.483 0 2.689.873q.647.468 1.131 1.127H25a1 1 0 0 0-1 1a1 1 0 0 0 1 1Z" /></svg>
    </Icon>
  );
}
CalendarRefreshIcon.displayName = 'Quorvel.DesignIcons.CalendarRefreshIcon';
