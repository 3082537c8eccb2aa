// What repeats, and what a change to it reaches.
import { type Broken, lawsOf } from '#sandbox/laws/Field.ts';
import { addDays, dateOf, differences, tally } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { daysOf, type Outcome } from './paces.ts';

/** How far ahead a series without an end is in the calendar. */
const DAYS_AHEAD = 360;

const countEach = (lines: readonly string[]) => tally(lines.map((line) => [line, 1] as const));

/** What is missing, and what is there beside it. */
function* compare({ should, is, about }: Outcome): Iterable<Broken> {
  for (const { key, by } of differences(countEach(should), countEach(is)))
    yield [by > 0 ? 'too much' : 'missing', `${key} (${about})`];
}

export function laws({ tables, known, today, bookings }: Salon) {
  return lawsOf({
    always: {
      *'a change of a series reaches the visits that were chosen, and no others'({ step }) {
        for (const [what, example] of step.series ? compare(step.series) : [])
          yield [`${step.did}: ${what}`, example];
      },
      *'a change of a blocked time reaches the days that were chosen, and no others'({ step }) {
        for (const [what, example] of step.blockedTimes ? compare(step.blockedTimes) : [])
          yield [`${step.did}: ${what}`, example];
      },
    },
    evenings: {
      *'a series without an end is in the calendar for a year ahead'() {
        const last = addDays(today(), DAYS_AHEAD);
        // The team is told of a day on which something was in the way.
        const told = tables.staffNotifications.where(({ type }) => type === 'appointment_left_out');
        for (const { seriesId, first, pace } of known.endless) {
          const leftOut = told
            .filter(({ appointmentId }) => tables.appointments.get(appointmentId)?.seriesId === seriesId)
            .map(({ startsAt }) => dateOf(startsAt!));
          const should = daysOf(first, pace, { endsAt: last }).filter((date) => !leftOut.includes(date));
          const is = tables
            .appointmentsOfSeries(seriesId)
            .filter(({ status }) => status !== 'CANCELLED')
            .map(({ id }) => bookings(id)[0]!.date)
            .filter((date) => date <= last);
          yield* compare({ should, is, about: `${JSON.stringify(pace)} from ${first}` });
        }
      },
    },
  });
}
