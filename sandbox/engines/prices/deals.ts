// What a business's deals and its busy and quiet hours do to a price.
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Deal, PeakPricing } from '#sandbox/model/deals.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { momentText, weekdayOf } from '#sandbox/world/wallClock.ts';
import {
  type DealType,
  PEAK_PRICE_KIND,
  PEAK_PRICING_APPLIES_TO,
  type SelectedServices,
  type Selection,
} from '#src/marketing/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { isPositive, sumOf } from './amounts.ts';
import { beneficiaryOf, usesBenefits } from './beneficiary.ts';
import { bundleIdOf } from './items.ts';
import { dayOfVisit, otherFixedDrafts, unsettledVisitsOf, visitIdsOf } from './ledgers.ts';
import { priceCart } from './priceCart.ts';

const holds = ({ all, ids }: Selection, id: string) => all || ids.includes(id);

function coversService(tables: Tables, cart: Cart, { services, packages }: SelectedServices, item: Item) {
  if (item.type === 'SERVICE_ADD_ON') return services.all;
  if (item.type !== 'SERVICE_PRICING_LEVEL') return false;
  if (!item.bundleItemId) return holds(services, item.catalogId);
  return packages !== undefined && holds(packages, bundleIdOf(tables, cart, item));
}

function covers(tables: Tables, cart: Cart, deal: Deal, item: Item): boolean {
  const here = deal.servicesByLocation[cart.locationId];
  if (!here || !holds(deal.employees, item.employeeId ?? '')) return false;
  const { products, memberships, vouchers } = deal;
  if (item.type === 'PRODUCT') return products.ids.includes(item.catalogId) !== products.allSelected;
  if (item.type === 'MEMBERSHIP') return holds(memberships, item.catalogId);
  if (item.type === 'VOUCHER') return holds(vouchers, item.catalogId);
  return coversService(tables, cart, here, item);
}

const isWithin = (day: string, start: string, end: string | null) => start <= day && (!end || day <= end);

/** The deals that apply today to a visit on the cart's day. */
const dealsOn = (tables: Tables, cart: Cart, item: Item, today: string) =>
  tables.dealsOf(cart.businessId).filter((deal) => {
    const { active, startDate, endDate, appointmentDates: visits } = deal;
    return (
      active &&
      isWithin(today, startDate, endDate) &&
      (!visits || isWithin(cart.visitDate ?? today, visits.start, visits.end)) &&
      covers(tables, cart, deal, item)
    );
  });

/** As the client of this cart gets it, or of one of its items. */
export const discountOfDeal = (tables: Tables, cart: Cart, deal: Deal, item?: Item): Discount => ({
  id: deal.id,
  type: 'PREDEFINED',
  name: deal.name,
  valueType: deal.discountType === 'fixed' ? 'FIXED' : 'PERCENTAGE',
  value: deal.discountValue,
  ...(deal.oncePerClient && !beneficiaryOf(tables, cart, item) && { isUnchecked: true }),
});

/** A deal that is part of the price, and isn't added by hand, has its own id. */
const timelyIdOf = ({ id }: Deal) => `deal-${id}`;

/** The team's bookings have a timely deal as part of the price, online bookings as a discount. */
const isOfDeal = (deal: Deal, { id, type }: Discount) =>
  (type === 'PREDEFINED' && id === deal.id) || (type === 'SMART_DECREASE' && id === timelyIdOf(deal));

const isIn = (items: readonly Pick<Item, 'discounts'>[], deal: Deal) =>
  items.some(({ discounts }) => discounts.some((given) => isOfDeal(deal, given)));

/** Whether all that was paid with a deal has been refunded. */
function isGivenBack(tables: Tables, { id, items, places }: Sale, deal: Deal): boolean {
  const withDeal = (lines: readonly SaleItem[]) => lines.filter((item) => isIn([item], deal));
  const refunds = tables.refundsOf(id).filter(({ voidance }) => !voidance);
  const returned = withDeal(refunds.flatMap((refund) => refund.items));
  const paid = [...withDeal(items), ...returned].map(({ gross }) => gross);
  return returned.length > 0 && !isPositive(sumOf(paid, places));
}

const hasUsed = (tables: Tables, clientId: string | null, deal: Deal) =>
  tables
    .salesOfClient(clientId ?? '')
    .filter(({ voidance, originalSaleId, items }) => !voidance && !originalSaleId && isIn(items, deal))
    .some((sale) => !isGivenBack(tables, sale, deal));

const agreedItemsOf = (tables: Tables, { purchaseOrderId }: Appointment) =>
  tables.orders.get(purchaseOrderId)?.items ?? [];

/** Without the deals that were given before anybody knew who has booked. */
const onlyChecked = (items: readonly Item[]) =>
  items.map(({ discounts }) => ({ discounts: discounts.filter(({ isUnchecked }) => !isUnchecked) }));

/** Apart from the visit that is being priced. */
const hasBooked = (tables: Tables, { clientId, visitId }: Cart, deal: Deal) =>
  tables
    .appointmentsOfClient(clientId ?? '')
    .some(
      (visit) =>
        visit.id !== visitId &&
        visit.status !== 'CANCELLED' &&
        usesBenefits(tables, visit) &&
        isIn(agreedItemsOf(tables, visit), deal),
    );

/**
 * Why a client can't have a deal once more: another visit may be waiting with it, or be paid ahead. A cart that nobody has
 * paid for yet uses nothing up. If several visits were given it before anybody knew who has booked, it is for the first.
 */
function hindranceOfDeal(tables: Tables, cart: Cart, deal: Deal, item?: Item) {
  const clientId = beneficiaryOf(tables, cart, item);
  if (!deal.oncePerClient || !clientId) return null;
  const kind = 'DealNotValid';
  const ownIds = visitIdsOf(cart);
  const strangers = tables.appointmentsOfClient(clientId).filter((visit) => !usesBenefits(tables, visit));
  const ignoredIds = [...ownIds, ...strangers.map(({ id }) => id)];
  const isPaidFor = () => otherFixedDrafts(tables, cart, ignoredIds).some(({ items }) => isIn(items, deal));
  if (hasUsed(tables, clientId, deal) || isPaidFor())
    return { kind, explanation: 'The client has already used this deal.' };
  const visits = unsettledVisitsOf(tables, clientId);
  const firstOwn = visits.findIndex(({ id }) => ownIds.includes(id));
  const other = visits.find((visit, at) => {
    const items = agreedItemsOf(tables, visit);
    const isLater = firstOwn >= 0 && at > firstOwn;
    return !ignoredIds.includes(visit.id) && isIn(isLater ? onlyChecked(items) : items, deal);
  });
  const visitDate = other && dayOfVisit(tables.bookingsOf(other.id));
  return visitDate ? { kind, explanation: 'Kept for the visit on $1.', visitDate } : null;
}

/** Without the deals that the client has used since they were put into the cart. Visits keep those that they have. */
export function withoutUsedDeals<Given extends Cart>(tables: Tables, cart: Given): Given {
  const visits = visitIdsOf(cart).flatMap((id) => tables.appointments.get(id) ?? []);
  const agreed = onlyChecked(visits.flatMap((visit) => agreedItemsOf(tables, visit)));
  const deals = tables
    .dealsOf(cart.businessId)
    .filter((deal) => isIn(cart.items, deal) && !isIn(agreed, deal));
  const isLeft = (item: Item) => (given: Discount) =>
    !deals.some((deal) => isOfDeal(deal, given) && hindranceOfDeal(tables, cart, deal, item));
  const items = cart.items.map((item) => ({ ...item, discounts: item.discounts.filter(isLeft(item)) }));
  return deals.length ? { ...cart, items } : cart;
}

/** The deals that the team can give. */
export const manualDeals = (tables: Tables, cart: Cart, item: Item, today: string) =>
  dealsOn(tables, cart, item, today)
    .filter(isGivenByHand)
    .map((deal) => ({
      discount: discountOfDeal(tables, cart, deal, item),
      hindrance: hindranceOfDeal(tables, cart, deal, item),
    }));

/** The deals in an agreed price that also cover the service when somebody else does it. */
export const dealsFor = (tables: Tables, cart: Cart, agreed: Item, item: Item): Discount[] =>
  agreed.discounts.filter((given) =>
    tables.dealsOf(cart.businessId).some((deal) => isOfDeal(deal, given) && covers(tables, cart, deal, item)),
  );

interface Visit {
  date: string;
  startInSeconds: number;
  /** Unless it stays where the cart is. */
  locationId?: string;
  /** Whether the client books online. */
  isOnline?: boolean;
}

interface Moment {
  today: string;
  now: number;
}

function hoursUntil(
  tables: Tables,
  { businessId }: Cart,
  { date, startInSeconds }: Visit,
  now: number,
): number {
  const { timeZone } = tables.businesses.need(businessId);
  const start = Temporal.ZonedDateTime.from(momentText(date, startInSeconds, timeZone));
  return (start.epochMilliseconds - now) / 3_600_000;
}

interface DealKind {
  /** The team gives it, and clients need its code. Everything else applies automatically. */
  isGivenByHand: boolean;
  /** Whether it is for a visit at that time, which begins in so many hours. */
  isFor: (deal: Deal, visit: Visit, hoursUntil: () => number) => boolean;
}

export const DEAL_KINDS: Record<DealType, DealKind> = {
  manual: { isGivenByHand: true, isFor: () => true },
  off_peak: {
    isGivenByHand: false,
    isFor: ({ hours }, { date, startInSeconds: start }) =>
      Boolean(
        hours?.weekdays.includes(weekdayOf(date)) && start >= hours.fromSeconds && start < hours.toSeconds,
      ),
  },
  last_minute: {
    isGivenByHand: false,
    isFor: ({ hoursAhead }, _, hoursUntil) => hoursUntil() <= (hoursAhead ?? 0),
  },
  flash_sale: { isGivenByHand: false, isFor: () => true },
};

const isGivenByHand = ({ dealType }: Deal) => DEAL_KINDS[dealType].isGivenByHand;

/** The busy or quiet hours in which a visit begins. */
function rangeAt(pricing: PeakPricing | undefined, { date, startInSeconds }: Visit) {
  const { enabled = false, ranges = [] } = pricing?.timeRanges[weekdayOf(date)] ?? {};
  return ranges.find(
    ({ startTimeInSeconds, endTimeInSeconds }) =>
      enabled && startInSeconds >= Number(startTimeInSeconds) && startInSeconds < Number(endTimeInSeconds),
  );
}

/** The lower of two surcharges. */
export function lowerIncrease(one: Item['increase'], other: Item['increase']): Item['increase'] {
  if (!one || !other) return null;
  return compareAmounts(one.value, other.value) > 0 ? other : one;
}

/** What is left of a busy hour's surcharge at another time: never more than clients pay who book then. */
function increaseAt(tables: Tables, cart: Cart, item: Item, visit: Visit): Item['increase'] {
  const anew = { ...item, increase: null, discounts: [] };
  return lowerIncrease(
    item.increase,
    atPriceOfHour(tables, cart, anew, { ...visit, isOnline: true }).increase,
  );
}

/** Whether it is the price of a quiet hour. */
export const isOfQuietHour = ({ peakPricings }: Tables, { id, type }: Discount) =>
  type === 'SMART_DECREASE' && peakPricings.get(id) !== undefined;

/**
 * An agreed price keeps its deals when the visit moves, except those that are only for other days or hours, or for
 * soon. The price of a quiet or busy hour stays there, too. What the team has given by hand stays.
 */
export function withoutMissedDeals(tables: Tables, cart: Cart, line: Item, visit: Visit, now: number): Item {
  const isOnDay = ({ appointmentDates: days }: Deal) => !days || isWithin(visit.date, days.start, days.end);
  const isMissed = (deal: Deal) =>
    (!isGivenByHand(deal) && !isOnDay(deal)) ||
    !DEAL_KINDS[deal.dealType].isFor(deal, visit, () => hoursUntil(tables, cart, visit, now));
  const missed = tables.dealsOf(cart.businessId).filter(isMissed);
  const isQuietThen = ({ id }: Discount) =>
    rangeAt(tables.peakPricings.get(id), visit)?.kind === PEAK_PRICE_KIND.DECREASE;
  const isForTime = (given: Discount) =>
    !missed.some((deal) => isOfDeal(deal, given)) && (!isOfQuietHour(tables, given) || isQuietThen(given));
  const agreed = [...(line.missed ?? []), ...line.discounts];
  const others = agreed.filter((given) => !isForTime(given));
  return {
    ...line,
    discounts: agreed.filter(isForTime),
    ...((line.missed || others.length > 0) && { missed: others }),
    increase: increaseAt(tables, cart, line, visit),
  };
}

/** Whatever would lower the price of a visit at that time, if it is booked now. */
export function dealsForVisit(
  tables: Tables,
  cart: Cart,
  item: Item,
  visit: Visit,
  { today, now }: Moment,
): Deal[] {
  // Nothing is last-minute any more once it has begun.
  const untilStart = () => {
    const hours = hoursUntil(tables, cart, visit, now);
    return hours < 0 ? Infinity : hours;
  };
  return dealsOn(tables, { ...cart, visitDate: visit.date }, item, today).filter((deal) =>
    DEAL_KINDS[deal.dealType].isFor(deal, visit, untilStart),
  );
}

/**
 * The deals for clients who book without the team: only the promotion whose code they know, and no other deals on top
 * of peak prices. A fixed amount is deducted once for each visit.
 */
export function dealsForClient(
  tables: Tables,
  cart: Cart,
  item: Item,
  visit: Visit,
  { code, ...moment }: Moment & { code: string },
): Deal[] {
  const { items } = cart;
  const isAtUsualPrice = !item.increase && item.discounts.every(({ type }) => type !== 'SMART_DECREASE');
  const isOpen = (deal: Deal) => (isGivenByHand(deal) ? code !== '' && deal.code === code : isAtUsualPrice);
  const isSpent = (deal: Deal) =>
    (deal.discountType === 'fixed' && isIn(items, deal)) ||
    (deal.oncePerClient &&
      beneficiaryOf(tables, cart) !== null &&
      (hindranceOfDeal(tables, cart, deal) !== null || hasBooked(tables, cart, deal)));
  return dealsForVisit(tables, cart, item, visit, moment).filter((deal) => isOpen(deal) && !isSpent(deal));
}

/** The service with the deal that lowers its price most because of its time, if there is one. */
export function atBestDeal(tables: Tables, cart: Cart, item: Item, visit: Visit, moment: Moment): Item {
  const costOf = (one: Item) => priceCart({ ...cart, items: [one] }).items[0]!.totalPrice;
  const [best] = dealsForClient(tables, cart, item, visit, { ...moment, code: '' })
    .map((deal) => {
      const given = discountOfDeal(tables, cart, deal);
      const timely: Discount = { ...given, id: timelyIdOf(deal), type: 'SMART_DECREASE' };
      return { ...item, discounts: [...item.discounts, timely] };
    })
    .toSorted((a, b) => compareAmounts(costOf(a), costOf(b)));
  return best && compareAmounts(costOf(best), costOf(item)) < 0 ? best : item;
}

export const PEAK_PRICING_NAME = 'Peak pricing';

/** The service at the price of the hour at which it starts. A lower one is a discount with a name. */
export function atPriceOfHour(
  tables: Tables,
  cart: Cart,
  item: Item,
  { date, startInSeconds, locationId = cart.locationId, isOnline = false }: Visit,
): Item {
  const pricing = tables.peakPricings.get(locationId);
  const range = rangeAt(pricing, { date, startInSeconds });
  const isMeant =
    pricing?.active &&
    (isOnline || pricing.applyFor === PEAK_PRICING_APPLIES_TO.ALL) &&
    (!pricing.employeeIds.length || pricing.employeeIds.includes(item.employeeId ?? '')) &&
    coversService(tables, cart, pricing, item);
  if (!isMeant || !range) return item;

  const change = { id: pricing.id, valueType: 'PERCENTAGE', value: range.value.number } as const;
  if (range.kind === PEAK_PRICE_KIND.INCREASE) return { ...item, increase: change };
  const decrease: Discount = { ...change, type: 'SMART_DECREASE', name: PEAK_PRICING_NAME };
  return { ...item, discounts: [...item.discounts, decrease] };
}
