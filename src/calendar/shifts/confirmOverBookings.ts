import { askServer } from '#src/calendar/data/calendarGraphqlClient.ts';
import { readClockMoment } from '#src/calendar/data/clockReading.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { calendar_bookedTimes } from './bookedTimes.graphql.ts';
import type { Times } from './shiftRules.ts';

/** Days on which a location is closed, or somebody is away; with times, only during these. */
interface Absence extends Partial<Times> {
  locations: readonly string[];
  startDate: string;
  endDate: string;
  employeeId?: string;
}

/** The calendar answers two months at once. */
const MOST_DAYS = 60;

function* datesOf({ startDate, endDate }: Absence) {
  const today = readClockMoment(new Date().toISOString()).dayKey;
  const dates: string[] = [];
  let day = Temporal.PlainDate.from(startDate > today ? startDate : today);
  for (; day.toString() <= endDate; day = day.add({ days: 1 })) dates.push(day.toString());
  while (dates.length) yield dates.splice(0, MOST_DAYS);
}

/** The bookings that fall into it and aren't over yet. */
async function countBookings(absence: Absence): Promise<number> {
  const { locations, employeeId, startTime = '00:00', endTime = '24:00' } = absence;
  const resources = employeeId ? [{ id: employeeId, type: 'EMPLOYEES' as const }] : undefined;
  function isIn(date: string, event: { start: string; end: string }) {
    const [start, end] = [readClockMoment(event.start), readClockMoment(event.end)];
    const endSeconds = start.seconds + (end.epoch - start.epoch) / 1000;
    return (
      start.dayKey === date &&
      end.epoch > Date.now() &&
      start.seconds < hmsToSeconds(endTime) &&
      endSeconds > hmsToSeconds(startTime)
    );
  }

  const questions = locations.flatMap((locationId) =>
    [...datesOf(absence)].map((dates) => askServer(calendar_bookedTimes, { locationId, dates, resources })),
  );
  const days = (await Promise.all(questions)).flatMap((answer) => answer.calendarBookings);
  return days.flatMap(({ date, columns }) =>
    columns.flatMap(({ events }) => events.filter((event) => isIn(date, event))),
  ).length;
}

/** Says how many bookings stand in a time in which nobody will be there. False when the person would rather not. */
export async function confirmOverBookings(absence: Absence): Promise<boolean> {
  const count = await countBookings(absence).catch((error) => {
    // Who may plan the team but not see its calendar is told nothing of it.
    if (refusalOf(error) === 'forbidden') return 0;
    throw error;
  });
  if (!count) return true;
  const question = confirm({
    title: n__('%{count} booking falls into this time', '%{count} bookings fall into this time', count),
    content: __('They stay in the calendar until somebody moves or cancels them. No client is told.'),
    ctaLabel: __('Save anyway'),
    variant: 'warning',
  });
  return question.then(
    () => true,
    () => false,
  );
}
