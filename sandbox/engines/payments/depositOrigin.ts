// Where a deposit came in, and from whom.
import type { Deposit } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** Where its money came in, whatever has become of the visit. */
export const placeOfDeposit = (
  tables: Tables,
  { locationId, appointmentId }: Pick<Deposit, 'locationId' | 'appointmentId'>,
) => locationId ?? tables.appointments.need(appointmentId).locationId;

/** The appointment may have gone to another client since. */
export function payerOf(
  tables: Tables,
  { appointmentId, createdAt, clientId: payerId }: Pick<Deposit, 'appointmentId' | 'createdAt' | 'clientId'>,
) {
  if (payerId !== undefined) return tables.clients.get(payerId);
  const { clientId } = tables.appointments.need(appointmentId);
  const then = tables
    .activityOfAppointment(appointmentId)
    .findLast(({ at }) => Date.parse(at) <= Date.parse(createdAt));
  return tables.clients.get(then?.clientId ?? clientId);
}
