// At the till, a client may take another service than the one that she has booked.
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { appointmentIdsOf } from './balance.ts';
import type { Author } from '#sandbox/world/author.ts';

/** Whether the visit takes place now, and no other sale has it. What is booked for later stays as it is. */
function isHereWith({ tables, today }: Author, order: Order, visit: Appointment | undefined) {
  return (
    visit !== undefined &&
    visit.clientId === order.clientId &&
    visit.locationId === order.locationId &&
    !isFinalBookingStatus(visit.status) &&
    !visit.saleId &&
    (visit.salesOrderId ?? order.id) === order.id &&
    tables.bookingsOf(visit.id).every(({ date }) => date <= today)
  );
}

/**
 * Call it with the cart before and after something was added or taken out. A visit whose own services have all gone stays
 * in the cart with another service of its client, so that its deposits count and the sale ends it.
 */
export function keepVisits(author: Author, earlier: Order, changed: Order): Order {
  const { appointments } = author.tables;
  const held = appointmentIdsOf(changed);
  const gone = earlier.items.flatMap(({ booked, parent }) => (booked && !parent ? booked : []));
  const waiting = [...(changed.swapped ?? []), ...gone].filter(
    ({ appointmentId }, index, all) =>
      !held.includes(appointmentId) &&
      all.findIndex((one) => one.appointmentId === appointmentId) === index &&
      isHereWith(author, changed, appointments.get(appointmentId)),
  );
  const isFree = ({ type, booked }: Item) => type === 'SERVICE_PRICING_LEVEL' && !booked;
  const stands = changed.items.filter(isFree).slice(0, waiting.length);
  const standingFor = (item: Item) => {
    const visit = waiting[stands.findIndex(({ id }) => id === (item.parent?.id ?? item.id))];
    return visit ? { ...item, booked: { ...visit, isInstead: true } } : item;
  };
  return {
    ...changed,
    items: changed.items.map(standingFor),
    swapped: waiting
      .slice(stands.length)
      .map(({ appointmentId, bookingId }) => ({ appointmentId, bookingId })),
  };
}
