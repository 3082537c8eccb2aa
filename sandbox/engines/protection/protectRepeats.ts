import type { World } from '#sandbox/world/World.ts';
import { smallerOf } from '#sandbox/engines/prices/amounts.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { deadlineOf, feesOfAppointment, watchDeadline } from './protect.ts';

/**
 * A card on file, and the fees that it is for, apply to every visit of a series. The client is asked once, for the first:
 * the link is the same. A deposit is for that visit only.
 */
export function protectRepeats(world: World, first: Appointment, repeats: readonly Appointment[]) {
  const { tables } = world;
  const known = tables.appliedProtections.get(first.id);
  if (known?.strategy !== 'CARD_CONFIRMATION') return;
  const { autoCancellation: rule, hasOwnFee, cancellationFeeAmount } = known;
  for (const repeat of repeats.filter(({ clientId }) => clientId === known.clientId)) {
    const { strategy, ...fees } = feesOfAppointment(tables, repeat);
    if (strategy !== known.strategy) continue;
    // A deadline that counts from the booking is for the visit that the client was asked about.
    const isBeforeStart = rule?.variant === 'BEFORE_APPOINTMENT_START_DATETIME';
    const protection = tables.appliedProtections.add({
      ...known,
      ...fees,
      id: repeat.id,
      autoCancellation: rule,
      autoCancelAt: known.autoCancelAt && isBeforeStart ? deadlineOf(world, repeat, rule) : null,
      ...(hasOwnFee && { cancellationFeeAmount: smallerOf(cancellationFeeAmount, fees.total) }),
    });
    watchDeadline(world, protection);
  }
}
