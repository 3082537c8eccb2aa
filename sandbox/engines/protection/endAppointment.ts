// An appointment that doesn't take place: it is canceled, or the client stays away.
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { sendOfAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { tellOfVisits } from '#sandbox/engines/automatedMessages/visitWords.ts';
import type { ClientWords, Telling } from '#sandbox/engines/messages/clientWords.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { isRunning, saveCart } from '#sandbox/engines/orders/orders.ts';
import {
  goesBackAtOnce,
  isHandedBack,
  returnDeposit,
  stopDepositPayments,
} from '#sandbox/engines/orders/deposits.ts';
import { leaveOtherCarts, withoutVisits } from '#sandbox/engines/orders/followAppointment.ts';
import { cancelOrder } from '#sandbox/engines/orders/pay.ts';
import { isUnanswered, unansweredDepositsOf } from '#sandbox/engines/orders/phoneAnswers.ts';
import { hasPayments } from '#sandbox/engines/prices/ledgers.ts';
import { companionsOf } from '#sandbox/engines/calendar/companions.ts';
import { isEndless } from '#sandbox/engines/calendar/series.ts';
import { changesForAuthor } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Appointment, Cancellation } from '#sandbox/model/appointments.ts';
import type { Order } from '#sandbox/model/orders.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import { leaveUntold } from '#sandbox/world/footprint.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { describeStart, tellClient } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { tellOfRefund } from '#sandbox/engines/automatedMessages/tellOfRefund.ts';
import { tellingOthers } from '#sandbox/world/tellTeam.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import type { Author } from '#sandbox/world/author.ts';
import { KINDS } from '#sandbox/engines/automatedMessages/kinds.ts';

export interface Ending extends Partial<Pick<Cancellation, 'reason' | 'kind'>> {
  status: 'CANCELLED' | 'NO_SHOW';
  sendNotification: boolean;
  withLaterRepeats?: boolean | null;
  /** Those of the friends whom the client has booked along. */
  withCompanions?: boolean | null;
}

export function changeAppointment(
  author: Author & Pick<Author, 'publish'>,
  id: string,
  changes: Partial<Appointment> = {},
): Appointment {
  const { tables, publish } = author;
  const changed = reviseAppointment(author, id, changes);
  const { businessId } = changed;
  publish({ table: 'bookings', businessId, ids: tables.bookingsOf(id).map((booking) => booking.id) });
  return changed;
}

export const withStatus = (tables: Tables, { businessId }: Appointment, status: BookingStatus) => ({
  status,
  statusLabelId: labelFor(tables, businessId, status),
});

/** Also after a canceled payment, until the phone has said whether it charged the card: canceling the draft asks about it. */
const paidDraftOf = (tables: Tables, { salesOrderId, feeOrderId }: Appointment) =>
  [salesOrderId, feeOrderId].find(
    (id) => id && (hasPayments(tables, id) || tables.paymentsOfOrder(id).some(isUnanswered)),
  );

export const isBeingPaid = (tables: Tables, appointment: Appointment) =>
  paidDraftOf(tables, appointment) !== undefined;

/** Names the draft that has to be canceled first, so that people can be led to it. */
export const refusedAsPaid = (tables: Tables, appointment: Appointment) =>
  new Refusal(422, 'A payment has already been taken for this appointment.', {
    code: 'APPOINTMENT_IS_BEING_PAID',
    draftId: paidDraftOf(tables, appointment),
  });

/**
 * Those that are still to come, without any that were given to another client, or to a colleague whose appointments the
 * person may not change.
 */
export function laterRepeatsOf(
  author: Pick<Author, 'tables' | 'employeeId' | 'now'>,
  appointment: Appointment,
): Appointment[] {
  const { tables } = author;
  if (!appointment.seriesId) return [];
  const latest = Math.max(startOf(tables, appointment).epochMilliseconds, Date.parse(author.now));
  return tables
    .appointmentsOfSeries(appointment.seriesId)
    .filter(({ clientId }) => !clientId || clientId === appointment.clientId)
    .filter(({ id }) => changesForAuthor(author, id))
    .filter((other) => !isFinalBookingStatus(other.status) && !isBeingPaid(tables, other))
    .filter((other) => startOf(tables, other).epochMilliseconds > latest);
}

/** A payment that a phone may have made is only canceled by somebody who has been asked. */
export function refuseWhilePhoneTakesDeposit(tables: Tables, { id }: Appointment) {
  if (unansweredDepositsOf(tables, [id]).some(isRunning))
    throw new Refusal(422, 'The deposit may already have been charged.', { code: 'DEPOSIT_IS_BEING_PAID' });
}

/** Canceling is possible at any time, but nobody has stayed away before the visit begins. */
export function refuseUnlessEndable(
  { tables, clock }: Pick<World, 'tables' | 'clock'>,
  appointment: Appointment,
  status?: Ending['status'],
) {
  if (isFinalBookingStatus(appointment.status))
    throw new Refusal(422, 'This appointment is already over.', { code: 'APPOINTMENT_NOT_EDITABLE' });
  if (isBeingPaid(tables, appointment)) throw refusedAsPaid(tables, appointment);
  refuseWhilePhoneTakesDeposit(tables, appointment);
  if (status === 'NO_SHOW' && startOf(tables, appointment).epochMilliseconds > clock.milliseconds)
    throw new Refusal(422, 'This appointment hasn’t started yet.', { code: 'APPOINTMENT_NOT_BEGUN' });
}

/** A draft sale keeps what else is in it: other visits, or a product that the client has taken along. */
function leaveDraft(author: Author, draft: Order, appointmentId: string) {
  const rest = withoutVisits(author, draft, [appointmentId]);
  if (rest.items.length) saveCart(author, rest);
  else cancelOrder(author, draft);
}

/** Otherwise a series without an end would go on from the visits that are left. */
export function endSeries(tables: Tables, appointment: Appointment) {
  const series = tables.appointmentSeries.get(appointment.seriesId);
  if (!series || !isEndless(series)) return;
  const left = tables.appointmentsOfSeries(series.id).filter(({ status }) => !isFinalBookingStatus(status));
  const days = [appointment, ...left].map((visit) => startOf(tables, visit).toPlainDate().toString());
  tables.appointmentSeries.change(series.id, { endsAt: days.toSorted().at(-1)! });
}

/** The visits of friends that can end with the client’s own. */
export const openCompanionsOf = (tables: Tables, appointment: Appointment) =>
  companionsOf(tables, appointment).filter(
    (one) => !isFinalBookingStatus(one.status) && !isBeingPaid(tables, one),
  );

/**
 * It leaves its draft sale, and the deposits that no fee has taken go back. Those that somebody has to hand back stay
 * until that has happened. Gives what the client is told of: there may be no later visits.
 */
export function endAppointment(author: Author, appointment: Appointment, ending: Ending): Ending {
  const { tables, now } = author;
  const { status, reason = null, kind = null } = ending;
  const repeats = ending.withLaterRepeats ? laterRepeatsOf(author, appointment) : [];
  const companions = ending.withCompanions ? openCompanionsOf(tables, appointment) : [];
  const told = tables.bookingsOf(appointment.id).map(({ employeeId }) => employeeId);
  const authorOfOthers = tellingOthers(author, told);
  const ended = [appointment, ...repeats, ...companions];
  for (const { id, salesOrderId, status: earlier, statusLabelId } of ended) {
    stopDepositPayments(author, id);
    if (salesOrderId) leaveDraft(author, tables.orders.need(salesOrderId), id);
    for (const deposit of depositsFor(tables, [id]))
      if (!isHandedBack(deposit) && goesBackAtOnce(author, deposit)) returnDeposit(author, deposit);
    changeAppointment(id === appointment.id ? author : authorOfOthers, id, {
      ...withStatus(tables, appointment, status),
      beforeEnd: { status: earlier, statusLabelId },
      ...(status === 'CANCELLED' && { cancellation: { cancelledAt: now, reason, kind } }),
    });
    leaveOtherCarts(author, [id]);
  }
  if (ending.withLaterRepeats) endSeries(tables, appointment);
  return { ...ending, withLaterRepeats: repeats.length > 0 };
}

/** "What you had booked for friends on Friday, 20 March 2026 at 11:30 has been canceled, too." */
function describeCompanions(tables: Tables, { id, groupId }: Appointment, words: ClientWords) {
  const { cancellation } = tables.appointments.need(id);
  const together = groupId && cancellation ? tables.appointmentsOfGroup(groupId) : [];
  const starts = together
    .filter((one) => one.clientId === null && one.cancellation?.cancelledAt === cancellation!.cancelledAt)
    .map((one) => describeStart(tables, one, words));
  return [...new Set(starts)]
    .map((start) => words.say('What you had booked for friends on $1 has been canceled, too.', start))
    .join(' ');
}

/** Clients who booked online, or have to pay for it, are always told. */
export function tellOfEnding(world: World, appointment: Appointment, ending: Ending, fee?: Telling) {
  if (!ending.sendNotification && !appointment.channel && !fee) return leaveUntold('clients');
  const type = ending.status === 'NO_SHOW' ? 'NO_SHOW' : 'CANCELLATION';
  const isUnanswered = ending.kind === 'auto_cancellation';
  const { strategy } = world.tables.appliedProtections.get(appointment.id) ?? {};
  const isSeries = type === 'CANCELLATION' && ending.withLaterRepeats && appointment.seriesId;
  const more: Telling = (words) =>
    [
      isUnanswered &&
        (strategy === 'DEPOSIT'
          ? words.say('The deposit wasn’t paid in time.')
          : words.say('No card was added in time.')),
      isSeries && words.say('The later appointments in this series have been canceled, too.'),
      ending.withCompanions && describeCompanions(world.tables, appointment, words),
      tellOfRefund(world.tables, appointment)(words),
      fee?.(words),
    ]
      .filter(Boolean)
      .join(' ');
  const text = tellOfVisits(world.tables, type, [appointment], more);
  const isTold = sendOfAppointment(world, appointment, type, text);
  // A fee is always announced, even if the business has switched the message off.
  if (fee && !isTold) tellClient(world, appointment, KINDS[type].subject, text);
}
