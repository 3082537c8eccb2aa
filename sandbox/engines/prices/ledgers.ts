// What a client has left of memberships, rewards and points.
import { endOfDay, withdrawalOf } from './sold.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Reward } from '#sandbox/model/loyalty.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { Cart, Item, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type DiscountType, isCancelledOrNoShow } from '#src/appointments/wire.ts';

export const pointsOf = (tables: Tables, clientId: string) =>
  tables.pointsEntriesOf(clientId).reduce((sum, { points }) => sum + points, 0);

export const sessionsOf = (tables: Tables, { id, sessions }: Membership) =>
  sessions === null ? Infinity : tables.sessionMovementsOf(id).reduce((sum, line) => sum + line.quantity, 0);

export const hasPayments = (tables: Tables, orderId: string) =>
  tables.paymentsOfOrder(orderId).some(({ status }) => status !== 'FAILED' && status !== 'CANCELLED');

const isPartPaid = (tables: Tables, { salesOrderId }: Appointment) =>
  Boolean(salesOrderId && hasPayments(tables, salesOrderId));

export const itemsWith = (items: readonly Item[], type: DiscountType, id: string) =>
  items.filter(({ discounts }) => discounts.some((discount) => discount.type === type && discount.id === id));

type Asking = Pick<Cart, 'clientId'> & Partial<Pick<Cart, 'id'>>;

/** Whether a visit to come has been paid in full. Its price stays as it is until the money goes back. */
export const isPaidAhead = (tables: Tables, appointmentId: string) =>
  tables
    .depositsOf(appointmentId)
    .some(({ isPrepayment, refundedAt, used }) => isPrepayment && !refundedAt && !used);

const agreedFor = (tables: Tables, appointmentIds: readonly string[]) =>
  appointmentIds
    .filter((id) => isPaidAhead(tables, id))
    .flatMap((id) => tables.orders.get(tables.appointments.get(id)?.purchaseOrderId) ?? []);

/** What the visits among these lines count on, if they have been paid for. It is theirs, even when it has ended since. */
export const benefitsPaidAhead = (tables: Tables, lines: readonly Pick<Item, 'booked'>[]) =>
  agreedFor(tables, [...new Set(lines.flatMap(({ booked }) => booked?.appointmentId ?? []))])
    .flatMap(({ items, discounts }) => [...discounts, ...items.flatMap((item) => item.discounts)])
    .map(({ type, id }) => `${type} ${id}`);

/**
 * A part-paid draft can't change any more, so what it counts on is kept for it. The same goes for visits that are paid
 * ahead.
 */
export const otherFixedDrafts = (
  tables: Tables,
  { id, clientId }: Asking,
  ownVisitIds: readonly (string | undefined)[] = [],
): Order[] =>
  clientId
    ? [
        ...tables
          .draftsOfClient(clientId)
          .filter((draft) => draft.id !== id && hasPayments(tables, draft.id)),
        ...agreedFor(
          tables,
          tables
            .latestAppointmentsOfClient(clientId)
            // Cash that waits to be handed back after a cancellation keeps nothing else.
            .filter((visit) => !ownVisitIds.includes(visit.id) && !isCancelledOrNoShow(visit.status))
            .filter((visit) => !isPartPaid(tables, visit))
            .map((appointment) => appointment.id),
        ),
      ]
    : [];

/** How often the client's part-paid drafts count on a membership, or on a benefit of a package. */
export const keptByDrafts = (tables: Tables, asking: Asking, type: DiscountType, id: string) =>
  itemsWith(
    otherFixedDrafts(tables, asking).flatMap(({ items }) => items),
    type,
    id,
  ).length;

/** How many sessions this cart can use. */
export const sessionsFor = (tables: Tables, asking: Asking, membership: Membership) =>
  sessionsOf(tables, membership) - keptByDrafts(tables, asking, 'PAID_PLAN_INSTANCE', membership.id);

export const membershipsFor = (tables: Tables, { clientId }: Pick<Cart, 'clientId'>, day: string) =>
  tables
    .membershipsOfClient(clientId ?? '')
    .filter(
      ({ status, startsOn, renewsId, validUntil }) =>
        // Only what was renewed in advance begins later than it was sold.
        status === 'ACTIVE' && !(renewsId && startsOn > day) && (validUntil ?? day) >= day,
    )
    .filter((membership) => !withdrawalOf(tables, membership));

export const dayOfVisit = (bookings: readonly Booking[]) => bookings.map(({ date }) => date).toSorted()[0];

/** Whether a visit still has to be paid, at least in part. */
const isUnsettled = (tables: Tables, { id, status, saleId }: Appointment) =>
  !saleId && !isCancelledOrNoShow(status) && !isPaidAhead(tables, id);

/** Whether nothing of a visit has been paid, so that its price follows what the client holds. */
export const isUnpaid = (tables: Tables, visit: Appointment) =>
  isUnsettled(tables, visit) && !isPartPaid(tables, visit);

const byBooking = (a: Appointment, b: Appointment) =>
  Date.parse(a.createdAt) - Date.parse(b.createdAt) || Number(a.id) - Number(b.id);

/** Also those that are paid in part. In the order in which they were booked. */
export const unsettledVisitsOf = (tables: Tables, clientId: string) =>
  tables
    .latestAppointmentsOfClient(clientId)
    .filter((visit) => isUnsettled(tables, visit))
    .toSorted(byBooking);

/**
 * In the order in which they were booked: what a client holds goes to the first, so that a price that was named stays.
 * With `last`, only that visit and those before it.
 */
export const unpaidVisitsOf = (tables: Tables, clientId: string, last?: Appointment) =>
  unsettledVisitsOf(tables, clientId).filter(
    (visit) => !isPartPaid(tables, visit) && !(last && byBooking(visit, last) > 0),
  );

export const rewardIdsIn = ({ items, discounts }: Cart) =>
  [...discounts, ...items.flatMap((item) => item.discounts)]
    .filter(({ type }) => type === 'REWARD')
    .map(({ id }) => id);

export const usesLeftOf = ({ uses, saleIds, endedAt }: Reward) =>
  endedAt ? 0 : (uses ?? Infinity) - saleIds.length;

export const visitIdsOf = ({ visitId, items }: Cart) => [
  visitId,
  ...items.map(({ booked }) => booked?.appointmentId),
];

/** Whether a reward still counts when a visit on that day is over. */
export const lastsFor = (
  tables: Tables,
  { businessId, expiresAt }: Pick<Reward, 'businessId' | 'expiresAt'>,
  date: string | undefined,
) => !date || !expiresAt || Date.parse(expiresAt) >= Date.parse(endOfDay(tables, businessId, date));

/**
 * The rewards that other visits count on: each stays with the visit whose client was told of it. If several were told of
 * the same one, it is for the first. A part-paid draft may leave it out: its visit has it again if the draft is canceled.
 */
function rewardIdsInVisits(tables: Tables, cart: Cart): string[] {
  const ownIds = visitIdsOf(cart);
  const counting = unsettledVisitsOf(tables, cart.clientId!).map((visit) => {
    const agreed = tables.orders.get(visit.purchaseOrderId);
    const date = dayOfVisit(tables.bookingsOf(visit.id));
    const ids = agreed ? rewardIdsIn(agreed) : [];
    const draft = isPartPaid(tables, visit) ? tables.orders.need(visit.salesOrderId) : undefined;
    const keptByDraft = draft ? rewardIdsIn(draft) : [];
    return {
      isOwn: ownIds.includes(visit.id),
      ids: ids.filter((id) => !keptByDraft.includes(id) && lastsFor(tables, tables.rewards.need(id), date)),
    };
  });
  const firstOwn = (id: string) => counting.findIndex(({ isOwn, ids }) => isOwn && ids.includes(id));
  return counting.flatMap(({ isOwn, ids }, at) =>
    isOwn ? [] : ids.filter((id) => firstOwn(id) < 0 || at < firstOwn(id)),
  );
}

/** The rewards that are left for this cart, and last until the end of its visit's day. */
export function rewardsFor(tables: Tables, cart: Cart): Reward[] {
  const { clientId, visitDate } = cart;
  const rewards = tables.rewardsOfClient(clientId ?? '').filter((reward) => usesLeftOf(reward) > 0);
  if (!rewards.length) return [];
  const kept = [
    ...otherFixedDrafts(tables, cart, visitIdsOf(cart)).flatMap(rewardIdsIn),
    ...rewardIdsInVisits(tables, cart),
  ];
  return rewards.filter(
    (reward) =>
      lastsFor(tables, reward, visitDate) &&
      usesLeftOf(reward) > kept.filter((id) => id === reward.id).length,
  );
}
