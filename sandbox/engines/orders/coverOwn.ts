import { applyMemberships } from '#sandbox/engines/prices/discounts.ts';
import { isPaidAhead } from '#sandbox/engines/prices/ledgers.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import type { Counter } from '#sandbox/world/counter.ts';

/**
 * Uses the client's memberships for their own visits and for what was added. A friend's visit isn't theirs, and one
 * that is paid ahead keeps its price.
 */
export function coverOwn(counter: Counter, order: Order): Order {
  const { tables } = counter;
  const isOpen = ({ booked }: Item) =>
    !booked ||
    (tables.appointments.need(booked.appointmentId).clientId === order.clientId &&
      !isPaidAhead(tables, booked.appointmentId));
  return applyMemberships(
    counter,
    order,
    order.items.filter(isOpen).map(({ id }) => id),
  );
}
