// What has happened with a client. None of it is stored: each line is derived from the record that it is about.
import { serviceOf, timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { amountsIn } from '#sandbox/engines/sales/clientSales.ts';
import { seesSale } from '#sandbox/engines/orders/orders.ts';
import { seesAppointment } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { ClientActivity, ClientActivityEvent, ClientActivityTopic } from '#src/clients/wire.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';

/**
 * The sources leave out the topic. Their caller knows which source it has asked, and adds it.
 */
type Line = Omit<ClientActivity, 'topic'>;

/**
 * What all lines about one record have in common. The event, its time and the employee differ from
 * line to line.
 */
type About = Pick<Line, 'id' | 'subject' | 'amount' | 'bookingId' | 'saleId'>;

/**
 * Gives a list of one line, or of none if there is no time, so that callers can spread the results
 * and events that never happened vanish by themselves. The event is put before the id because one
 * record can have several lines: sale 7, once voided, has "sale_made-7" and "sale_voided-7".
 */
const line = (
  about: About,
  event: ClientActivityEvent,
  at?: string | null,
  employeeId?: string | null,
): Line[] =>
  at ? [{ ...about, id: `${event}-${about.id}`, event, at, employeeId: employeeId ?? null }] : [];

/**
 * Dates are compared as text, which puts ISO dates in order of time. The start in seconds decides
 * between bookings on the same day.
 */
export const bookingsInOrder = (tables: Tables, { id }: Appointment) =>
  tables.bookingsOf(id).sort((a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds);

/**
 * Turns a time with an offset into UTC, so 10:00+02:00 becomes 08:00Z and can be compared with the
 * other timestamps.
 */
const asInstant = (zoned: string) => Temporal.Instant.from(zoned).toString();

export const totalOf = (sale: Sale) => String(addAmounts(...amountsIn(sale)));

function appointments(visit: Visit, clientId: string) {
  const { tables, workspace, query } = visit;
  const seenSeries = new Set<string>();
  // The left size is read before the series is added, so equal sizes mean that it was already
  // there: 0 against 1 for the first appointment of the first series, 1 against 1 for its second.
  // Asking also marks the series as seen, so it must be asked only once for each appointment.
  const isRepeat = ({ seriesId }: Appointment) =>
    seriesId !== null && seenSeries.size === seenSeries.add(seriesId).size;
  const skipsRepeats = query.get('recurringDistinct') === 'true';
  return tables.appointmentsOfClient(clientId).flatMap((appointment) => {
    const { id, status, createdAt, cancellation } = appointment;
    const bookings = bookingsInOrder(tables, appointment);
    const [first] = bookings;
    // The order of the checks matters. An appointment without bookings leaves before it can be
    // remembered as the first of its series, and nothing is remembered unless repeats are to be
    // skipped.
    if (!first || (skipsRepeats && isRepeat(appointment))) return [];
    const subject = bookings.map((one) => serviceOf(tables, one.pricingLevelId).service.name).join(', ');
    // Somebody who may not see the appointment still gets the line, but without the booking to
    // open.
    const about = { id, subject, bookingId: seesAppointment(visit, id) ? first.id : undefined };
    const start = asInstant(timesOf(first, workspace.timeZone).start);
    // The end of the booking that starts last. There is one, since appointments without bookings
    // have already left.
    const end = asInstant(timesOf(bookings.at(-1)!, workspace.timeZone).end);
    // A visit that was entered afterwards must not show as booked after it took place.
    const bookedAt = Date.parse(createdAt) < Date.parse(start) ? createdAt : start;
    return [
      ...line(about, 'appointment_booked', bookedAt),
      ...line(about, 'appointment_cancelled', cancellation?.cancelledAt),
      ...line(about, 'appointment_completed', status === 'COMPLETED' ? end : null, first.employeeId),
      ...line(about, 'appointment_no_show', status === 'NO_SHOW' ? end : null, first.employeeId),
    ];
  });
}

function sales(visit: Visit, clientId: string) {
  const { tables, query } = visit;
  // Picks whole sales: one item of the wanted type is enough, and the subject and amount still
  // cover all the items.
  const wanted = query.get('details[sale-type]');
  return tables
    .salesOfClient(clientId)
    .filter(({ items }) => !wanted || items.some(({ type }) => type === wanted))
    .flatMap((sale) => {
      const { id, items, originalSaleId, createdAt, employeeId, voidance } = sale;
      const about = {
        id,
        saleId: seesSale(visit, sale) ? id : undefined,
        subject: items.map((item) => nameLine(item, visit)).join(', '),
        amount: totalOf(sale),
      };
      // A voided sale keeps its first line and gets a second one, with the time and the employee
      // of the voiding.
      return [
        ...line(about, originalSaleId ? 'sale_refunded' : 'sale_made', createdAt, employeeId),
        ...line(about, 'sale_voided', voidance?.at, voidance?.employeeId),
      ];
    });
}

/**
 * The record type demands a source for every topic. The lines come back unsorted and not limited
 * to any dates, which is left to the caller.
 */
export const ACTIVITY_SOURCES: Record<ClientActivityTopic, (visit: Visit, clientId: string) => Line[]> = {
  appointments,
  sales,

  // Without the right to notes the topic is empty rather than refused, so the other topics can
  // still be shown.
  notes: ({ tables, may }, clientId) =>
    (may('VIEW_NOTES') ? tables.notesOfClient(clientId) : []).flatMap(({ id, body, displayAt, employeeId }) =>
      line({ id, subject: body }, 'note_added', displayAt, employeeId),
    ),

  forms: ({ tables }, clientId) =>
    tables.formRequestsOfClient(clientId).flatMap(({ id, definitionId, sentAt, completedAt }) => {
      const about = { id, subject: tables.formDefinitions.need(definitionId).name };
      return [...line(about, 'form_sent', sentAt), ...line(about, 'form_completed', completedAt)];
    }),

  reviews: ({ tables }, clientId) =>
    tables
      .reviewsOfClient(clientId)
      .flatMap(({ id, text, createdAt }) => line({ id, subject: text }, 'review_left', createdAt)),

  rewards: (visit, clientId) =>
    visit.tables.rewardsOfClient(clientId).flatMap(({ id, templateId, grantedAt, saleIds }) => {
      const about = { id, subject: visit.tables.rewardTemplates.need(templateId).name };
      // A reward can be used in several sales, so the sale’s id becomes part of the line’s id:
      // reward 5 in sales 8 and 9 gives "reward_used-5-8" and "reward_used-5-9". The time and the
      // employee are those of the sale.
      const uses = saleIds.flatMap((saleId) => {
        const sale = visit.tables.sales.need(saleId);
        return line(
          { ...about, id: `${id}-${saleId}`, saleId: seesSale(visit, sale) ? saleId : undefined },
          'reward_used',
          sale.createdAt,
          sale.employeeId,
        );
      });
      return [...line(about, 'reward_granted', grantedAt), ...uses];
    }),
};
