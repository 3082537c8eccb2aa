// A client cancels without the team: online, or with the receptionist. What they have agreed to applies there, too.
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import { depositsFor } from '#sandbox/engines/orders/balance.ts';
import { goesBackAtOnce, isHandedBack } from '#sandbox/engines/orders/deposits.ts';
import { isPositive, smallerOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { endAppointment, isBeingPaid, tellOfEnding } from './endAppointment.ts';
import { agreedFee, keepDeposit, protectionOf } from './enforce.ts';
import { policyOf } from './fees.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { type Author, authorFor } from '#sandbox/world/author.ts';

const authorOfClient = (world: World, { businessId }: Appointment): Author => ({
  ...authorFor(world, businessId, null),
  isClient: true,
});

/** Whether the start is no further away than that. */
export const isWithin = ({ clock }: World, minutes: number, start: Temporal.ZonedDateTime): boolean =>
  start.subtract({ minutes: Math.max(minutes, 0) }).epochMilliseconds <= clock.milliseconds;

/** Whether so little time is left that the team decides. */
export const isLate = (world: World, appointment: Appointment): boolean =>
  isWithin(
    world,
    protectionOf(world.tables, appointment)?.lateCancellationAndRescheduleWindowInMinutes ?? 0,
    startOf(world.tables, appointment),
  );

/**
 * Those who pay a deposit that isn't refundable can't move their appointment without the team either, and nobody can
 * where the salon doesn't want it.
 */
export function isFixed(tables: Tables, appointment: Appointment): boolean {
  const agreed = protectionOf(tables, appointment);
  if (agreed) return agreed.lateCancellationAndRescheduleWindowInMinutes <= 0;
  return policyOf(tables, appointment.businessId).lateCancellationAndRescheduleWindowInMinutes < 0;
}

/**
 * How much of the client's deposit the salon keeps if they cancel now. Nothing when only the team can cancel: near the
 * start, or when a card would have to be charged.
 */
export function keptByCancelling(world: World, appointment: Appointment): string | undefined {
  const { tables } = world;
  if (isBeingPaid(tables, appointment) || isLate(world, appointment)) return undefined;
  const fee = agreedFee(authorOfClient(world, appointment), appointment, 'CANCELLATION');
  if (!isPositive(fee)) return '0';
  const deposits = depositsFor(tables, [appointment.id]).map(({ amount }) => amount);
  const { currencyCode } = tables.businesses.need(appointment.businessId);
  const paid = sumOf(deposits, placesOf(currencyCode));
  return isPositive(paid) ? smallerOf(fee, paid) : undefined;
}

/** What they get back by itself if the salon keeps none of it. */
export function promiseRefund(
  world: World,
  appointment: Appointment,
  kept: string,
  words: ClientWords,
): string {
  const { tables } = world;
  const author = authorOfClient(world, appointment);
  const amounts = depositsFor(tables, [appointment.id])
    .filter((deposit) => !isHandedBack(deposit) && goesBackAtOnce(author, deposit))
    .map(({ amount }) => amount);
  const total = sumOf(amounts, placesOf(tables.businesses.need(appointment.businessId).currencyCode));
  if (isPositive(kept) || !isPositive(total)) return '';
  return words.say('$1 will be refunded to you.', words.price(total));
}

/** Call it with what the client has agreed to lose. Friends who were booked along are canceled with them. */
export function cancelByClient(world: World, appointment: Appointment, kept: string) {
  const { id, businessId } = appointment;
  const ending = { status: 'CANCELLED', reason: null, sendNotification: true, withCompanions: true } as const;
  const author = authorOfClient(world, appointment);
  if (isPositive(kept)) keepDeposit(author, appointment, kept, ending);
  else {
    endAppointment(author, appointment, ending);
    tellOfEnding(world, appointment, ending);
  }
  world.publish({ table: 'appointments', businessId, ids: [id] });
}
