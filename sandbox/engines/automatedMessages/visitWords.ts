// What a client needs to know of a visit: when, what, with whom and where.
import type { ClientWords, Telling } from '#sandbox/engines/clientWords.ts';
import { describeStart, describeVisit, startOf } from '#sandbox/engines/protection/tellClient.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { telling } from './wording.ts';

const VISIT_TYPES = [
  ...(['CONFIRMATION', 'RESCHEDULE', 'CANCELLATION', 'NO_SHOW'] as const),
  ...(['REMINDER_1', 'REMINDER_2', 'REMINDER_3'] as const),
];
type VisitType = (typeof VISIT_TYPES)[number];
export const isOfVisit = (type: string): type is VisitType => VISIT_TYPES.some((one) => one === type);

/** The upcoming visits of its series, in order; without a series, the appointment itself. */
export function visitsToCome({ tables, clock }: World, appointment: Appointment) {
  const { seriesId } = appointment;
  return (seriesId ? tables.appointmentsOfSeries(seriesId) : [appointment])
    .filter(({ status }) => !isFinalBookingStatus(status))
    .map((visit) => ({ visit, start: startOf(tables, visit).epochMilliseconds }))
    .filter(({ start }) => start > clock.milliseconds)
    .toSorted((a, b) => a.start - b.start)
    .map(({ visit }) => visit);
}

/** More of them would only be counted by their reader. */
const MOST_REPEATS = 4;

/** Lists the next days of the visits, with their times if these differ. */
function describeRepeats(tables: Tables, visits: readonly Appointment[], words: ClientWords) {
  const starts = visits.map((visit) => startOf(tables, visit));
  const hasTime = !starts.every((start) => start.toPlainTime().equals(starts[0]!.toPlainTime()));
  const days = starts
    .slice(1)
    .map((start, index) =>
      words.laterDay(start.toPlainDateTime(), { hasTime, hasYear: start.year !== starts[index]!.year }),
    );
  if (!days.length) return '';
  if (days.length <= MOST_REPEATS) return ` ${words.say('Then again on $1.', words.list(days))}`;
  const shown = words.list(days.slice(0, MOST_REPEATS - 1));
  const last = words.laterDay(starts.at(-1)!.toPlainDateTime(), { hasYear: true });
  return ` ${words.say('Then again on $1, and so on until $2.', shown, last)}`;
}

/** One message covers all visits of a series. `more` follows what happened to them. */
export const tellOfVisits =
  (
    tables: Tables,
    type: VisitType,
    visits: readonly [Appointment, ...Appointment[]],
    more: Telling = () => '',
  ): Telling =>
  (words) =>
    [
      telling(type, describeStart(tables, visits[0], words))(words) + describeRepeats(tables, visits, words),
      more(words),
      describeVisit(tables, visits[0], words),
    ]
      .filter(Boolean)
      .join(' ');
