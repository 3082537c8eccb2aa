// What covers a client's services, and which of their visits will use it.
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { usesBenefits } from './beneficiary.ts';
import { isInScope } from './items.ts';
import { dayOfVisit, membershipsFor, sessionsFor, unpaidVisitsOf } from './ledgers.ts';
import { benefitsFor, discountOfBenefit, isBenefitFor } from './packageBenefits.ts';

type Service = Pick<Item, 'type' | 'catalogId' | 'parent' | 'discounts' | 'declined'>;

/** A membership, or a benefit of a package. */
export interface Cover {
  discount: Discount;
  /** How often it can still be used, by whichever visit. */
  left: number;
  lastDay: string;
  isFor: (item: Service) => boolean;
}

/** One use that is kept for a visit. */
export interface Kept {
  discount: Discount;
  bookingId: string;
  date: string;
}

export const isPrepaidBenefit = ({ type }: Pick<Discount, 'type'>) =>
  type === 'PAID_PLAN_INSTANCE' || type === 'PACKAGE_BENEFIT';

export const discountOfMembership = ({ id, name }: Pick<Membership, 'id' | 'name'>): Discount => ({
  id,
  type: 'PAID_PLAN_INSTANCE',
  name,
  valueType: 'PERCENTAGE',
  value: '100',
});

export const isMembershipFor = (
  { pricingLevelIds }: Pick<Membership, 'pricingLevelIds'>,
  item: Pick<Item, 'type' | 'catalogId' | 'parent'>,
) => !item.parent && isInScope({ pricingLevelIds, productIds: [] }, item);

type Asking = Pick<Cart, 'id' | 'clientId' | 'businessId' | 'locationId'>;

/** What the client can use on this day: first what has no limit, then what ends first. */
export const coversOn = (tables: Tables, cart: Asking, day: string): Cover[] =>
  [
    ...membershipsFor(tables, cart, day).map((membership) => ({
      discount: discountOfMembership(membership),
      left: sessionsFor(tables, cart, membership),
      lastDay: membership.validUntil ?? '9999',
      isFor: (item: Service) => isMembershipFor(membership, item),
    })),
    ...benefitsFor(tables, cart, day).map((held) => ({
      discount: discountOfBenefit(held),
      left: held.left,
      lastDay: held.sold.expiresAt,
      isFor: (item: Service) => isBenefitFor(held.benefit, item),
    })),
  ].toSorted(
    (a, b) => Number(b.left === Infinity) - Number(a.left === Infinity) || a.lastDay.localeCompare(b.lastDay),
  );

/** A service that has another discount is only covered if somebody chooses so. */
export const isOpenToCover = ({ discounts }: Pick<Item, 'discounts'>) =>
  discounts.every(({ type }) => type === 'SMART_DECREASE');

/** Whether the client holds something for one of a visit’s services, whatever their other visits use of it. */
export const couldBeCovered = (tables: Tables, visit: Appointment) =>
  tables.bookingsOf(visit.id).some(({ date, pricingLevelId: catalogId }) => {
    const item: Service = { type: 'SERVICE_PRICING_LEVEL', catalogId, discounts: [] };
    return coversOn(tables, { ...visit, id: null }, date).some(({ left, isFor }) => left > 0 && isFor(item));
  });

/** What the services of a visit use: with `isTold`, only what its client was told of, else what pays for the others. */
function keepFor(tables: Tables, visit: Appointment, earlier: readonly Kept[], isTold: boolean): Kept[] {
  if (!usesBenefits(tables, visit)) return [];
  const agreed = tables.orders.get(visit.purchaseOrderId)?.items ?? [];
  if (isTold && !agreed.some(({ discounts }) => discounts.some(isPrepaidBenefit))) return [];
  const bookings = tables
    .bookingsOf(visit.id)
    .filter(({ id }) => !earlier.some((one) => one.bookingId === id));
  const date = dayOfVisit(tables.bookingsOf(visit.id));
  const covers = date && bookings.length ? coversOn(tables, { ...visit, id: null }, date) : [];
  if (!covers.length) return [];
  return bookings.reduce<Kept[]>((own, { id, pricingLevelId: catalogId, bundle }) => {
    const item: Service = agreed.find(
      (one) => one.booked?.bookingId === id && !one.parent && one.catalogId === catalogId,
    ) ?? { type: 'SERVICE_PRICING_LEVEL', catalogId, discounts: [] };
    const isLeft = ({ discount, left }: Cover) => usesIn([...earlier, ...own], discount).length < left;
    const told = item.discounts.find(isPrepaidBenefit);
    const others = item.discounts.filter((discount) => !isPrepaidBenefit(discount));
    const isOpen = isOpenToCover({ discounts: others }) && (agreed.length > 0 || !bundle);
    const cover = isTold
      ? covers.find((one) => one.discount.id === told?.id && isLeft(one))
      : covers.find(
          (one) => isOpen && one.isFor(item) && !item.declined?.includes(one.discount.id) && isLeft(one),
        );
    return cover ? [...own, { discount: cover.discount, bookingId: id, date: date! }] : own;
  }, []);
}

export const usesIn = (kept: readonly Kept[], { id, type }: Pick<Discount, 'id' | 'type'>) =>
  kept.filter(({ discount }) => discount.id === id && discount.type === type);

/**
 * What the client's visits will use: first those whose clients were told so, then the others, each in the order in which
 * they were booked. With `last`, none of the others after that visit.
 */
export function keptForVisits(tables: Tables, clientId: string | null, last?: Appointment): readonly Kept[] {
  if (!clientId || !(tables.membershipsOfClient(clientId).length || tables.packagesOfClient(clientId).length))
    return [];
  const keep = (visits: readonly Appointment[], earlier: readonly Kept[], isTold: boolean) =>
    visits.reduce<readonly Kept[]>(
      (kept, visit) => [...kept, ...keepFor(tables, visit, kept, isTold)],
      earlier,
    );
  const told = keep(unpaidVisitsOf(tables, clientId), [], true);
  return keep(unpaidVisitsOf(tables, clientId, last), told, false);
}

/** What other visits than those in the cart will use before this item. */
export function keptFromItem(tables: Tables, cart: Cart, { booked }: Pick<Item, 'booked'>): Kept[] {
  const visitId = booked?.appointmentId ?? cart.visitId;
  const inCart = [cart.visitId, ...cart.items.map((item) => item.booked?.appointmentId)];
  return keptForVisits(tables, cart.clientId, tables.appointments.get(visitId)).filter(
    ({ bookingId }) => !inCart.includes(tables.bookings.need(bookingId).appointmentId),
  );
}

/** The day on which an item uses what the client holds: its visit's, or today. */
export const dayOfUse = (tables: Tables, { visitDate }: Cart, { booked }: Item, today: string) =>
  visitDate ?? tables.bookings.get(booked?.bookingId)?.date ?? today;
