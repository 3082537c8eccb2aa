// Anybody can book online in a client's name. So all prices ask here whose benefits a visit may use now: memberships,
// packages, rewards, and the deals that each client has once.
import { isByEarlierStranger } from '#sandbox/engines/calendar/unprovenEmail.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart, Item } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/**
 * Whether a visit may use what its client holds. Until she has said that she booked it, or is there, it costs what everybody
 * pays, and uses up nothing of hers.
 */
export const usesBenefits = (tables: Tables, visit: Appointment): boolean =>
  visit.hasCome === true || !(visit.isClaimed || isByEarlierStranger(tables, visit));

export const visitOf = (tables: Tables, { visitId }: Pick<Cart, 'visitId'>, item?: Pick<Item, 'booked'>) =>
  tables.appointments.get(item?.booked?.appointmentId ?? visitId);

/** The client whose benefits can pay for a cart, or for one of its items. Whoever pays for a friend uses their own. */
export function beneficiaryOf(
  tables: Tables,
  cart: Pick<Cart, 'clientId' | 'visitId'>,
  item?: Pick<Item, 'booked'>,
): string | null {
  const visit = visitOf(tables, cart, item);
  return visit && visit.clientId === cart.clientId && !usesBenefits(tables, visit) ? null : cart.clientId;
}
