/*
 * Draws one day of one roster row: time off first, then shifts, then a tile for adding something
 * or the word for a closed day. Time off is laid out in lanes shared by the whole row, so a period
 * of several days keeps its height from cell to cell. The tile is drawn once and stretched over
 * its days, while the other cells it covers hold placeholders. Without actions, the tiles get none
 * and the add tile is left out.
 */
import { clockRangeLabel } from '#src/calendar/data/clockReading.ts';
import { openTimeOff } from '#src/calendar/shared/workingTimeDrawers.ts';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { __ } from '#src/calendar/texts.ts';
import { isWholeDay } from '#src/calendar/time-off/timeOffValues.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatDateRange, formatTimeRange } from '#src/core/dates/formatRange.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { RosterAction } from './ActionMenu.tsx';
import { timeOffDaySpan } from './rosterRules.ts';
import type { RosterRow } from './rosterWeek.ts';
import { ActionTile, ShiftTile, TimeOffTile, TimeOffTilePlaceholder } from './tiles.tsx';

const timeOffActions = (id: string): RosterAction[] => [
  { key: 'edit-time-off', label: __('Edit time off'), onAction: () => openTimeOff(id) },
  {
    key: 'delete-time-off',
    label: __('Delete time off'),
    isDangerous: true,
    // Opens the same drawer as editing, in its delete mode; nothing is deleted by the click
    // itself.
    onAction: () => openTimeOff(id, 'delete'),
  },
];

interface RosterCellProps {
  row: RosterRow;
  dates: readonly string[];
  dateIdx: number;
  /** Missing for people who may only view the roster. */
  actions: readonly RosterAction[];
}

export function RosterCell({ row, dates, dateIdx, actions }: RosterCellProps) {
  const timeFormat = useTimeFormat();
  const date = dates[dateIdx]!;
  // A date may be missing from shiftDict, but closedDays must have an entry for each date shown.
  const shifts = row.shiftDict[date] ?? [];
  const { closed } = row.closedDays[date]!;
  const day = formatDate(date, { format: 'weekday-long-day' });
  const labelOf = (what: string) => __('%{what}, %{name}, %{day}', { what, name: row.employee.name, day });
  // Dates are compared as text, which gives the right order as long as they are written year first
  // with padded months and days. Both ends of the period count as days off.
  const lanes = row.timeOffLanes.map((lane) =>
    lane.find(({ startDate, endDate }) => startDate <= date && date <= endDate),
  );
  // Cuts the empty lanes after the last one in use, but keeps those before it so that later tiles
  // stay in their lane. With only the second of three lanes in use, the last index is 1 and two
  // lanes remain; with none it is -1 and the list is empty.
  const timesOff = lanes.slice(0, lanes.findLastIndex(Boolean) + 1);
  // Time off for part of the day still leaves the day free; a whole day doesn't.
  const isFree = !closed && !shifts.length && !timesOff.some((time) => time && isWholeDay(time));

  return (
    <td className={cx(closed && '--closed')}>
      <div className="roster-cell">
        {timesOff.map((timeOff, lane) => {
          // A period is drawn in the cell where it starts. One that began before this week has no
          // such cell, so the first column draws it: Sunday to Tuesday in a week starting on
          // Monday gives a tile on Monday and a placeholder on Tuesday.
          if (!timeOff || (dateIdx > 0 && timeOff.startDate < date))
            return <TimeOffTilePlaceholder key={lane} />;
          const { id, title, startDate, endDate, startTime, endTime } = timeOff;
          const range = isWholeDay(timeOff)
            ? formatDateRange(startDate, endDate, { format: 'day-numeric-month-short' })
            : formatTimeRange(startTime, endTime, { timeFormat });
          return (
            <TimeOffTile
              key={lane}
              type={title}
              range={range}
              span={timeOffDaySpan({
                timeOff,
                currentDate: date,
                dateIdx,
                dateOfLastDayInWeek: dates.at(-1)!,
              })}
              label={labelOf(`${title} ${range}`)}
              actions={actions.length ? timeOffActions(id) : []}
            />
          );
        })}
        {shifts.map(([start, end], index) => {
          const hours = clockRangeLabel(hmsToSeconds(start), hmsToSeconds(end));
          return (
            <ShiftTile
              key={index}
              label={labelOf(hours)}
              actions={actions}
              isEmployeeBookable={row.employee.providesServices}
            >
              {hours}
            </ShiftTile>
          );
        })}
        {isFree && actions.length > 0 && <ActionTile label={labelOf(__('Add'))} actions={actions} />}
        {closed && !timesOff.length && (
          <Text font="body-xs-regular" css={{ margin: 'auto' }}>
            {__('Closed')}
          </Text>
        )}
      </div>
    </td>
  );
}
