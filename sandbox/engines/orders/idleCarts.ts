// Carts that nobody has saved, and that are still there.
import type { Span } from '#sandbox/world/everyMinute.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { appointmentIdsOf } from './balance.ts';
import { keepOrder } from './pay.ts';
import { type Author, authorFor } from '#sandbox/world/author.ts';

const IDLE_AFTER = 10 * 60_000;

const isIdle = ({ changedAt }: Order, at: number) =>
  changedAt !== undefined && Date.parse(changedAt) + IDLE_AFTER <= at;

/** A visit by itself can be checked out again at any time, so only what was added to it would be missed. */
const hasAdditions = ({ items, note, feeForId }: Order) =>
  !feeForId && items.length > 0 && (note !== '' || items.some(({ booked }) => !booked || booked.isInstead));

/**
 * The person's own cart with these appointments, such as after a reload at another address. A service that has moved to
 * another day is paid for by itself.
 */
export function ownCartWith({ tables, employeeId }: Author, businessId: string, appointmentIds: string[]) {
  const holdsAll = (cart: Order) => {
    const held = appointmentIdsOf(cart);
    const days = new Set(held.map((id) => tables.bookingsOf(id)[0]?.date));
    return days.size === 1 && appointmentIds.every((id) => held.includes(id));
  };
  return appointmentIds.length
    ? tables.cartsOf(businessId).findLast((cart) => cart.employeeId === employeeId && holdsAll(cart))
    : undefined;
}

/** Whether a colleague is checking out one of the visits: a draft would take it out of their cart. */
function isAtOtherDesk(tables: Tables, cart: Order, at: number) {
  const ids = appointmentIdsOf(cart);
  return tables
    .cartsOf(cart.businessId)
    .some(
      (other) =>
        other.employeeId !== cart.employeeId &&
        !isIdle(other, at) &&
        appointmentIdsOf(other).some((id) => ids.includes(id)),
    );
}

function saveIfIdle(world: World, id: string, at: number) {
  const { tables } = world;
  // An earlier one may have taken a visit out of it.
  const cart = tables.orders.need(id);
  if (!isIdle(cart, at) || !hasAdditions(cart) || isAtOtherDesk(tables, cart, at)) return;
  try {
    keepOrder(authorFor(world, cart.businessId, cart.employeeId), cart, { isIdle: true });
  } catch (error) {
    // Something in it can't be sold any more. It stays as it is.
    if (!(error instanceof Refusal)) throw error;
  }
}

/** A cart that was left without an answer to the question whether to keep it becomes a draft. */
export function saveIdleCarts(world: World, { until }: Span) {
  const { businesses, cartsOf } = world.tables;
  for (const business of businesses.all())
    for (const { id } of [...cartsOf(business.id)]) world.alone(() => saveIfIdle(world, id, until));
}
