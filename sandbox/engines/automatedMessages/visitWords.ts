// What a client needs to know of a visit: when, what, with whom and where.
import { describeStart, describeVisit, startOf } from '#sandbox/engines/protection/tellClient.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { WORDINGS } from './wording.ts';

const VISIT_TYPES = ['CONFIRMATION', 'RESCHEDULE', 'REMINDER_1', 'REMINDER_2', 'REMINDER_3'] as const;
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

/** Lists the days of the visits, with their times if these differ. */
function describeRepeats(tables: Tables, visits: readonly Appointment[]) {
  const starts = visits.map((visit) => startOf(tables, visit));
  const hasOneHour = starts.every((start) => start.toPlainTime().equals(starts[0]!.toPlainTime()));
  const days = starts.slice(1).map((start, index) => {
    const before = starts[index]!;
    return start.toLocaleString('en-GB', {
      day: 'numeric',
      month: 'long',
      ...(start.year !== before.year && { year: 'numeric' }),
      ...(!hasOneHour && { hour: 'numeric', minute: 'numeric' }),
    });
  });
  return days.length ? ` Then on ${new Intl.ListFormat('en-GB').format(days)}.` : '';
}

/** One message covers all visits of a series. */
export const tellOfVisits = (
  tables: Tables,
  type: VisitType,
  visits: readonly [Appointment, ...Appointment[]],
) =>
  `${WORDINGS[type].tell(describeStart(tables, visits[0]))}${describeRepeats(tables, visits)} ${describeVisit(tables, visits[0])}`;
