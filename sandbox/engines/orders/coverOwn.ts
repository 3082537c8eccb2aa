import { applyMemberships } from '#sandbox/engines/prices/discounts.ts';
import { isPaidAhead } from '#sandbox/engines/prices/ledgers.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * Uses the client's memberships for their own visits and for what was added. A friend's visit isn't theirs, and one
 * that is paid ahead keeps its price.
 */
export function coverOwn(author: Author, order: Order): Order {
  const { tables } = author;
  const isOpen = ({ booked }: Item) =>
    !booked ||
    (tables.appointments.need(booked.appointmentId).clientId === order.clientId &&
      !isPaidAhead(tables, booked.appointmentId));
  return applyMemberships(
    author,
    order,
    order.items.filter(isOpen).map(({ id }) => id),
  );
}
