import { askServer } from '#src/calendar/data/calendarGraphqlClient.ts';
import { isOffline } from '#src/core/rest/offline.ts';
import { readClockMoment } from '#src/calendar/data/clockReading.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { calendar_bookedTimes } from './bookedTimes.graphql.ts';
import type { Times } from './shiftRules.ts';

/** The calendar columns of the people or resources concerned. */
export const columnsOf = ({
  employeeIds = [],
  resourceIds = [],
}: {
  employeeIds?: readonly string[];
  resourceIds?: readonly string[];
}) => [
  ...employeeIds.map((id) => ({ id, type: 'EMPLOYEES' as const })),
  ...resourceIds.map((id) => ({ id, type: 'ROOMS' as const })),
];

/** Days on which a location is closed, or people or resources can't be booked. */
interface Absence {
  locations: readonly string[];
  startDate: string;
  /** Empty for an absence without an end. */
  endDate?: string | null;
  /** Without columns, the whole location is closed. */
  columns?: ReturnType<typeof columnsOf>;
  /** The unavailable times of a day; by default the whole day. */
  timesOn?: (date: string) => readonly Times[];
}

/** The server returns at most two months at once. */
const MOST_DAYS = 60;
/** For an absence without an end, only half a year is checked: hardly anybody books further ahead. */
const DAYS_AHEAD = 180;
const WHOLE_DAY: readonly Times[] = [{ startTime: '00:00', endTime: '24:00' }];

/** The days from today on, as far ahead as we check for bookings. */
export function comingDays({ startDate, endDate }: Pick<Absence, 'startDate' | 'endDate'>): string[] {
  const today = readClockMoment(new Date().toISOString()).dayKey;
  const dates: string[] = [];
  let day = Temporal.PlainDate.from(startDate > today ? startDate : today);
  const last = endDate ?? day.add({ days: DAYS_AHEAD }).toString();
  for (; day.toString() <= last; day = day.add({ days: 1 })) dates.push(day.toString());
  return dates;
}

/** How many bookings fall into an absence and aren't over yet. */
export async function countBookingsIn(absence: Absence): Promise<number> {
  const { locations, columns: resources, timesOn = () => WHOLE_DAY } = absence;
  function isIn(date: string, event: { start: string; end: string }) {
    const [start, end] = [readClockMoment(event.start), readClockMoment(event.end)];
    const endSeconds = start.seconds + (end.epoch - start.epoch) / 1000;
    return (
      start.dayKey === date &&
      end.epoch > Date.now() &&
      timesOn(date).some(
        ({ startTime, endTime }) =>
          start.seconds < hmsToSeconds(endTime) && endSeconds > hmsToSeconds(startTime),
      )
    );
  }

  const dates = comingDays(absence).filter((date) => timesOn(date).length);
  const parts = Array.from({ length: Math.ceil(dates.length / MOST_DAYS) }, (_, part) =>
    dates.slice(part * MOST_DAYS, (part + 1) * MOST_DAYS),
  );
  const questions = locations.flatMap((locationId) =>
    parts.map((part) => askServer(calendar_bookedTimes, { locationId, dates: part, resources })),
  );
  const answers = await Promise.all(questions).catch((error) => {
    // People who may plan the team but not see its calendar aren't told about its bookings.
    if (refusalOf(error) === 'forbidden') return [];
    throw error;
  });
  const found = answers
    .flatMap((answer) => answer.calendarBookings)
    .flatMap(({ date, columns }) =>
      columns.flatMap(({ events }) =>
        events.filter((event) => event.type === 'booking' && isIn(date, event)),
      ),
    );
  return new Set(found.map(({ id }) => id)).size;
}

/** Warns if bookings fall into an absence. False if the person decides not to save. */
export async function confirmOverBookings(absence: Absence): Promise<boolean> {
  // Checking would wait for the connection, whereas saving reports at once that there is none.
  const count = isOffline() ? 0 : await countBookingsIn(absence);
  if (!count) return true;
  const question = confirm({
    title: n__('%{count} booking falls within this time', '%{count} bookings fall within this time', count),
    content: __(
      'They’ll stay on the calendar until someone moves or cancels them. Clients won’t be notified.',
    ),
    ctaLabel: __('Save anyway'),
    variant: 'warning',
  });
  return question.then(
    () => true,
    () => false,
  );
}
