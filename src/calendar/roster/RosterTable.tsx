/*
 * Draws the week as a table with a column per day and a row per team member or location. Rows are
 * split into groups, and a group far from the visible area is replaced by a gap of the same
 * height, which keeps a long roster light without moving the scroll position. The day headers sum
 * up all rows, including those not rendered. When another week is shown, the table scrolls to
 * today, and it tells the page whether it has been scrolled down.
 */
import './roster.css';
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/calendar/texts.ts';
import { findScrollableParent } from '#src/core/browser/scrollableParent.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { ClosedPeriodModal } from '#src/calendar/scheduling-settings/ClosedPeriodModal.tsx';
import { useDayOrToday } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import { acrossTable, OneTabStop } from '#src/shared-ui/scrolling/OneTabStop.tsx';
import { rosterHours } from './rosterHours.ts';
import type { RosterVariant } from './rosterSorting.ts';
import { RosterTableRow } from './RosterTableRow.tsx';
import type { RosterRow } from './rosterWeek.ts';

/**
 * RosterTable uses this both to split the rows and to work out each row's number.
 */
const ROWS_IN_GROUP = 5;
/**
 * A guess, in pixels, for groups that haven't been measured yet: five rows start as a gap of 325.
 */
const USUAL_ROW_HEIGHT = 65;
/**
 * With five rows in a group, the first 15 rows are there on the first render, before any observer
 * has reported.
 */
const GROUPS_AT_FIRST = 3;

interface RowGroupProps {
  index: number;
  count: number;
  columns: number;
  children: ReactNode;
}

/**
 * Rows differ in height, so they are removed from the page in groups, and each group leaves a gap of its own height.
 * The gap is as wide as the table: a phone may show only the days.
 */
function RowGroup({ index, count, columns, children }: RowGroupProps) {
  const group = useRef<HTMLTableSectionElement>(null);
  // Undefined means that the rows are rendered; a number is the height of the gap in their place.
  const [gap, setGap] = useState(index < GROUPS_AT_FIRST ? undefined : count * USUAL_ROW_HEIGHT);
  // The tbody stays when its content is swapped, so one observer lasts for the life of the group.
  // The margin of 200px brings the rows back shortly before they scroll into view.
  useEffect(() => {
    const watcher = new IntersectionObserver(
      (entries) => {
        // Several changes may arrive in one call; the last entry is the newest.
        const { isIntersecting, boundingClientRect, target } = entries.at(-1)!;
        // A group with the focus in it is kept even out of view, since removing the focused button
        // would lose the person's place. Otherwise the height just measured becomes the gap.
        setGap(
          isIntersecting || target.contains(document.activeElement) ? undefined : boundingClientRect.height,
        );
      },
      { root: findScrollableParent(group.current!), rootMargin: '200px' },
    );
    watcher.observe(group.current!);
    return () => watcher.disconnect();
  }, []);
  return (
    <tbody ref={group}>
      {gap === undefined ? (
        children
      ) : (
        <tr>
          <td aria-hidden colSpan={columns} style={{ height: gap, padding: 0, border: 'none' }} />
        </tr>
      )}
    </tbody>
  );
}

function DayHead({ date, rows }: { date: string; rows: readonly RosterRow[] }) {
  const { closedDays } = usePermissions();
  const isToday = useDayOrToday() === date;
  // The day counts as closed when it is closed in every row; a single open row is enough to show
  // hours instead. The first row then supplies the description and the item to edit.
  const closed = rows.every((row) => row.closedDays[date]!.closed) ? rows[0]?.closedDays[date] : undefined;
  // Rows without an entry for the day add nothing: 480, none and 240 minutes make 720.
  const minutes = rows.reduce((sum, row) => sum + (row.workingMinutesByDay[date] ?? 0), 0);
  const content = (
    <>
      <Text as="span" font="body-xs-semibold" color={isToday ? 'accent' : 'neutral'}>
        {formatDate(date, { format: 'weekday-short-day' })}
      </Text>
      <Text as="span" font="body-xs-regular" color="neutralFaded" lineLimit={2}>
        {closed ? closed.firstDescription || __('Closed') : rosterHours(minutes)}
      </Text>
    </>
  );
  // The modal gets the id of the first closed item if there is one, and otherwise the date for a
  // new period.
  return (
    <th scope="col" aria-current={isToday ? 'date' : undefined}>
      {closedDays ? (
        <button
          type="button"
          className="roster-day"
          title={closed ? __('Edit closed period') : __('Add a closed period')}
          onClick={() => ClosedPeriodModal.navigateTo([closed?.items[0]?.id ?? date])}
        >
          {content}
        </button>
      ) : (
        <div className="roster-day">{content}</div>
      )}
    </th>
  );
}

/** Where not all days fit, today comes first, right beside the names. */
function showToday(scroller: HTMLElement) {
  // The first header cell in the document is the corner above the names, so it must stay ahead of
  // the days.
  const names = scroller.querySelector('th')!.getBoundingClientRect();
  // DayHead marks today with aria-current; in a week without today there is no match and the
  // scroll position is left alone.
  const today = scroller.querySelector('th[aria-current]')?.getBoundingClientRect();
  if (!today) return;
  const isLeftToRight = today.left > names.left;
  // Moves by the distance between the two facing edges. If the names end at 150 and today starts
  // at 450, it scrolls by 300 and today lands at 150. From right to left the difference is
  // negative, as scrollLeft is there.
  scroller.scrollLeft += isLeftToRight ? today.left - names.right : today.right - names.left;
}

interface RosterTableProps {
  variant: RosterVariant;
  dates: readonly string[];
  rows: readonly RosterRow[];
  onScrolled: (isScrolled: boolean) => void;
}

export function RosterTable({ variant, dates, rows, onScrolled }: RosterTableProps) {
  // Groups are numbered from 0 in row order. The row at index 7 falls into group 1 at place 2 and
  // gets rowIndex 1 * 5 + 2 + 2 = 9: one more because counting starts at 1, and one for the
  // header.
  const groups = Map.groupBy(rows, (_, index) => Math.floor(index / ROWS_IN_GROUP));
  const { closedDays } = usePermissions();
  const { mayEdit } = useRosterRights();
  // For people who may only view the roster, nothing in the table can be focused, so its scroll area can.
  const hasButtons = closedDays || rows.some(({ employee }) => mayEdit(employee.id));
  const scrolling = { tabIndex: hasButtons ? undefined : 0 };
  // In a grid, a screen reader leaves the arrow keys to the page.
  const asGrid = { role: hasButtons ? 'grid' : undefined };
  const scroller = useRef<HTMLElement>(null);
  const [firstDay] = dates;
  // Runs before the browser paints, so the table isn't seen jumping. It depends on the first day
  // alone, so other renders keep the person's own scroll position.
  useLayoutEffect(() => showToday(scroller.current!), [firstDay]);
  // The row count and row numbers are given explicitly because the rows of distant groups are
  // missing from the page and a screen reader couldn't count them.
  return (
    <section
      ref={scroller}
      aria-label={__('Roster')}
      className="roster"
      data-qa="roster"
      {...scrolling}
      onScroll={({ currentTarget }) => onScrolled(currentTarget.scrollTop > 0)}
    >
      <OneTabStop stops="button" findNext={acrossTable}>
        <table {...asGrid} aria-rowcount={rows.length + 1}>
          <thead>
            <tr aria-rowindex={1}>
              <th scope="col">
                <Text font="body-xs-medium" color="neutralFaded">
                  {variant === 'location' ? __('Team member') : __('Location')}
                </Text>
              </th>
              {dates.map((date) => (
                <DayHead key={date} date={date} rows={rows} />
              ))}
            </tr>
          </thead>
          {[...groups].map(([index, group]) => (
            <RowGroup key={index} index={index} count={group.length} columns={dates.length + 1}>
              {group.map((row, place) => (
                <RosterTableRow
                  key={row.id}
                  row={row}
                  dates={dates}
                  variant={variant}
                  rowIndex={index * ROWS_IN_GROUP + place + 2}
                />
              ))}
            </RowGroup>
          ))}
        </table>
      </OneTabStop>
    </section>
  );
}
