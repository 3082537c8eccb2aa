/*
 * Holds the roster's calculations that need neither store nor server: row totals, closed days,
 * tile widths and lanes for times off. Days are YYYY-MM-DD strings, and the comparisons rely on
 * their text order being their order in time. Inputs are read, never changed.
 */
import type { ClosedDate } from '#src/calendar/scheduling-settings/ClosedDate.ts';
import type { Shift } from '#src/calendar/shifts/shiftRules.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

/**
 * Both records are keyed by day and may lack days. The totals count a missing day as no shifts and
 * zero minutes.
 */
export interface RowData {
  shiftDict: Readonly<Record<string, readonly Shift[]>>;
  workingMinutesByDay: Readonly<Record<string, number>>;
}

export const rosterRowTotals = (
  id: string,
  { shiftDict, workingMinutesByDay }: RowData,
  dates: readonly string[],
) => ({
  id,
  shiftCount: dates.flatMap((date) => shiftDict[date] ?? []).length,
  totalMinutes: dates.reduce((sum, date) => sum + (workingMinutesByDay[date] ?? 0), 0),
});

export function closedDayMap(
  dates: readonly string[],
  periods: readonly Pick<ClosedDate, 'id' | 'start' | 'end' | 'description'>[],
) {
  const days = dates.map((date) => {
    // Both ends are inclusive, so a closure with equal start and end covers one day. Several
    // periods may cover the same day; all are kept, in the given order.
    const items = periods
      .filter(({ start, end }) => start <= date && date <= end)
      .map(({ id, description }) => ({ id, description }));
    return [
      date,
      { date, closed: items.length > 0, items, firstDescription: items[0]?.description },
    ] as const;
  });
  return Object.fromEntries(days);
}

interface Days {
  startDate: string;
  endDate: string;
}

interface TilePlace {
  timeOff: Days;
  currentDate: string;
  dateIdx: number;
  dateOfLastDayInWeek: string;
}

/** How many columns the tile of a time off covers. */
export function timeOffDaySpan({
  timeOff: { startDate, endDate },
  currentDate,
  dateIdx,
  dateOfLastDayInWeek,
}: TilePlace) {
  // Just the first column can show a time off that began earlier, so the start is moved up to that
  // column's day there.
  const first = dateIdx === 0 && startDate < currentDate ? currentDate : startDate;
  const last = endDate > dateOfLastDayInWeek ? dateOfLastDayInWeek : endDate;
  // The difference leaves out the first day, hence the added one: a single day gives 0 + 1.
  return Temporal.PlainDate.from(first).until(last).days + 1;
}

/** Arranges times off in lanes, so that those on the same day appear below each other. */
export function toLanes<TimeOff extends Days>(timesOff: readonly TimeOff[]) {
  const lanes: TimeOff[][] = [];
  // Placing by start day matters, because then the last entry of a lane is also the one that ends
  // latest. Days 1-3, 2-5 and 4-6 give two lanes: 1-3 with 4-6, and 2-5.
  for (const time of timesOff.toSorted((a, b) => a.startDate.localeCompare(b.startDate))) {
    // Strictly earlier, since a time off that ends on the day another begins shares that column
    // with it.
    const free = lanes.find((lane) => lane.at(-1)!.endDate < time.startDate);
    if (free) free.push(time);
    else lanes.push([time]);
  }
  return lanes;
}
