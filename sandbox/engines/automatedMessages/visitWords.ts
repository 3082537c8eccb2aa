// What a client needs to know of a visit: when, what, with whom and where.
import { timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import type { ClientWords, Telling } from '#sandbox/engines/messages/clientWords.ts';
import { describePlace, describeService, describeStart, describeVisit } from './tellClient.ts';
import { isEndless, twinsIn } from '#sandbox/engines/calendar/series.ts';
import type { Appointment, AppointmentSeries, Booking } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { telling } from './wording.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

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

type Start = Temporal.ZonedDateTime;

/** Whether a series continues at that time after the visit before. */
function continues(series: AppointmentSeries | undefined, before: Start, start: Start): boolean {
  if (!series || !start.toPlainTime().equals(before.toPlainTime())) return false;
  const { intervalBase, intervalMultiplier: count } = series;
  const [last, day] = [before.toPlainDate(), start.toPlainDate()];
  if (intervalBase !== 'MONTHLY')
    return last.add(intervalBase === 'WEEKLY' ? { weeks: count } : { days: count }).equals(day);
  // A series on the 31st is on the last day of a shorter month.
  const usual = Math.min(Temporal.PlainDate.from(series.startsAt).day, day.daysInMonth);
  return day.day === usual && last.toPlainYearMonth().add({ months: count }).equals(day.toPlainYearMonth());
}

function isLastOfSeries(tables: Tables, visit: Appointment) {
  const start = startOf(tables, visit).epochMilliseconds;
  return tables
    .appointmentsOfSeries(visit.seriesId!)
    .every((other) => startOf(tables, other).epochMilliseconds <= start);
}

/** More of them in a row would only be counted by their reader. */
const MOST_REPEATS = 4;

/** Lists the next days of the visits, with their times if these differ. "And so on" passes over no gap. */
export function describeRepeats(
  tables: Tables,
  visits: readonly Appointment[],
  words: ClientWords,
  starts: readonly Start[] = visits.map((visit) => startOf(tables, visit)),
) {
  const series = tables.appointmentSeries.get(visits[0]!.seriesId);
  const hasTime = !starts.every((start) => start.toPlainTime().equals(starts[0]!.toPlainTime()));
  const rows: { days: string[]; last: Start }[] = [];
  for (const [index, start] of starts.slice(1).entries()) {
    const before = starts[index]!;
    const day = words.laterDay(start.toPlainDateTime(), { hasTime, hasYear: start.year !== before.year });
    const row = index && continues(series, before, start) ? rows.pop()! : { days: [] };
    rows.push({ days: [...row.days, day], last: start });
  }

  const isShort = ({ days }: (typeof rows)[number]) => days.length <= MOST_REPEATS;
  // A series that never ends is written down a year ahead: its last visit there is no end.
  const isOngoing = series && isEndless(series) && isLastOfSeries(tables, visits.at(-1)!);
  const sentences: string[] = [];
  for (const [index, row] of rows.entries()) {
    if (!isShort(row)) {
      const shown = words.list(row.days.slice(0, MOST_REPEATS - 1));
      const last = words.laterDay(row.last.toPlainDateTime(), { hasYear: true });
      sentences.push(
        isOngoing && index === rows.length - 1
          ? words.say('Then again on $1, and so on.', shown)
          : words.say('Then again on $1, and so on until $2.', shown, last),
      );
    } else if (!index || !isShort(rows[index - 1]!)) {
      const next = rows.findIndex((other, at) => at > index && !isShort(other));
      const days = rows.slice(index, next < 0 ? undefined : next).flatMap((other) => other.days);
      const isOpen = isOngoing && next < 0;
      sentences.push(
        words.say(isOpen ? 'Then again on $1, and so on.' : 'Then again on $1.', words.list(days)),
      );
    }
  }
  return sentences.map((sentence) => ` ${sentence}`).join('');
}

/** Friends who come along have no record, so whoever has booked for them hears of their visits. */
const REMINDER_OF_FRIEND = 'we look forward to seeing your friend on $1.';

const OF_FRIEND: Partial<Record<VisitType, string>> = {
  REMINDER_1: REMINDER_OF_FRIEND,
  REMINDER_2: REMINDER_OF_FRIEND,
  REMINDER_3: REMINDER_OF_FRIEND,
  CONFIRMATION: 'your friend’s appointment is now on $1.',
  RESCHEDULE: 'your friend’s appointment is now on $1.',
  CANCELLATION: 'your friend’s appointment on $1 has been canceled.',
};

function tellOfStart(tables: Tables, type: VisitType, visit: Appointment, words: ClientWords) {
  const start = describeStart(tables, visit, words);
  const ofFriend = visit.clientId === null && OF_FRIEND[type];
  return ofFriend ? words.say(ofFriend, start).replace('..', '.') : telling(type, start)(words);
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
      tellOfStart(tables, type, visits[0], words) + describeRepeats(tables, visits, words),
      more(words),
      describeVisit(tables, visits[0], words),
    ]
      .filter(Boolean)
      .join(' ');

/** Names the services that have moved without the rest of their visit, each with its new time. */
export const tellOfMovedServices =
  (
    tables: Tables,
    services: readonly Booking[],
    visits: readonly [Appointment, ...Appointment[]],
    more: Telling = () => '',
  ): Telling =>
  (words) => {
    const { timeZone } = tables.businesses.need(visits[0].businessId);
    const sentences = services.map((service, index) => {
      const beside = tables.bookingsOf(service.appointmentId);
      const all = visits.flatMap(({ id }) => twinsIn(tables.bookingsOf(id), beside).get(service.id) ?? []);
      const starts = all.map((one) => Temporal.ZonedDateTime.from(timesOf(one, timeZone).start));
      const name = describeService(tables, all[0]!, words);
      const start = words.start(starts[0]!.toPlainDateTime());
      const sentence = index
        ? words.say('$1 is now on $2.', name, start)
        : words.say('your appointment has changed: $1 is now on $2.', name, start);
      return sentence.replace('..', '.') + describeRepeats(tables, visits, words, starts);
    });
    return [...sentences, more(words), describePlace(tables, visits[0].locationId)].filter(Boolean).join(' ');
  };
