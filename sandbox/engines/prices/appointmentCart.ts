// The prices of an appointment: while it is put together, and once it is booked.
import { offerOf } from '#sandbox/engines/menu/offers.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Cart, Discount, Item, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isPartOfPrice } from '#src/appointments/wire.ts';
import { compareAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { readAmount, readPortion, readQuantity, refusedOrder, type SentPortion } from './amounts.ts';
import {
  applyMemberships,
  chooseDiscounts,
  discountOptions,
  manualDiscount,
  withItem,
  withValidBenefits,
  type DiscountChoice,
} from './discounts.ts';
import {
  atBestDeal,
  atPriceOfHour,
  dealsFor,
  lowerIncrease,
  withoutMissedDeals,
  withoutUsedDeals,
} from './deals.ts';
import {
  addOnItem,
  bookedAddOnItem,
  bundleItems,
  describeLength,
  emptyCart,
  inBundle,
  serviceItem,
  withTaxes,
} from './items.ts';
import { benefitsPaidAhead, isPaidAhead, isUnpaid, rewardIdsIn } from './ledgers.ts';
import { chooseRewards, type RewardChoice, withValidRewards } from './rewards.ts';
import { isPrepaidBenefit, keptForVisits } from './setAside.ts';
import type { Till } from '#sandbox/world/author.ts';

interface PlannedLine {
  /** Returned as the line's id. */
  ref: string;
  manualPrice?: unknown;
  /** If left out, a service is covered by a suitable membership; an empty list means no discounts. */
  discounts?: readonly DiscountChoice[] | null;
  /** The line as the appointment has it already: it keeps its agreed price, and the discounts that are named again. */
  stored?: Item;
}

type PlannedAddOn = PlannedLine & { id: string; quantity: number };

/** Services that are booked as one bundle share the `key`. */
export interface BundlePart {
  key: string;
  bundleId: string;
  itemId: string;
}

export interface PlannedService extends PlannedLine {
  pricingLevelId: string;
  employeeId: string | null;
  startInSeconds: number;
  bundle?: BundlePart | null;
  addOns?: readonly PlannedAddOn[] | null;
}

export interface PlannedAppointment {
  locationId: string;
  clientId: string | null;
  /** Nothing for a new one. */
  appointmentId?: string;
  date: string;
  /** Whether the client books online. */
  isOnline?: boolean;
  services: readonly PlannedService[];
  /** A manual discount on the whole appointment. */
  discount?: SentPortion | null;
  /** Other discounts on the whole, as they were agreed. */
  agreedDiscounts?: readonly Discount[];
  rewards?: readonly RewardChoice[] | null;
}

/** A service that moves to another time loses the deals that aren't for that time. */
function storedAtNewTime(
  { tables, now }: Till & { now: string },
  cart: Cart,
  date: string,
  { stored, startInSeconds }: PlannedService,
): Item | undefined {
  const booking = tables.bookings.get(stored?.booked?.bookingId);
  if (!stored || !booking || (booking.date === date && booking.startInSeconds === startInSeconds))
    return stored;
  if (isPaidAhead(tables, booking.appointmentId)) return stored;
  return withoutMissedDeals(tables, cart, stored, { date, startInSeconds }, Date.parse(now));
}

/** What is planned, as a cart for `priceCart` and `discountOptions`. Stores nothing and checks no rights. */
export function previewAppointment(till: Till & { now: string }, wanted: PlannedAppointment): Cart {
  const { tables } = till;
  const empty = {
    ...emptyCart(tables, wanted.locationId, wanted.clientId),
    visitDate: wanted.date,
    visitId: wanted.appointmentId,
  };
  const stored = wanted.services.flatMap((service) => service.stored ?? []);
  const services = wanted.services.map((service) => ({
    ...service,
    stored: storedAtNewTime(till, empty, wanted.date, service),
  }));
  const planned = { ...wanted, services };
  const lines = planned.services.flatMap((service): [PlannedLine, Item][] => {
    const item = plannedItem(tables, empty, planned, service);
    const addOns = (service.addOns ?? []).map((addOn): [PlannedLine, Item] => [
      addOn,
      plannedAddOn(tables, empty, item, addOn),
    ]);
    return [[service, item], ...addOns];
  });

  let cart: Cart = withTaxes(tables, {
    ...empty,
    items: lines.map(([line, item]) => priced(tables, line, item, empty)),
  });
  if (!planned.isOnline) cart = withTimelyDeals(till, cart, planned);
  for (const [index, [{ discounts, stored }]] of lines.entries()) {
    if (!discounts) continue;
    const item = cart.items[index]!;
    const known = { ...item, discounts: [...item.discounts, ...(stored?.discounts ?? [])] };
    const ofPrice = item.discounts
      .filter(({ type }) => isPartOfPrice(type))
      .map(({ id, type }) => ({ id, type }));
    cart = withItem(cart, chooseDiscounts(till, cart, known, [...ofPrice, ...discounts]));
  }
  const open = planned.services.filter(({ discounts }) => !discounts).map(({ ref }) => ref);
  cart = applyMemberships(till, cart, open);
  const manual = planned.discount ? [manualDiscount(readPortion(planned.discount, cart.places))] : [];
  const discounts = [...(planned.agreedDiscounts ?? []), ...manual];
  const onItems = cart.items.flatMap((item) =>
    rewardIdsIn({ ...empty, items: [item] }).map((id) => ({ id, orderItemsIds: [item.id] })),
  );
  const valid = withValidBenefits(till, { ...cart, discounts }, benefitsPaidAhead(tables, stored));
  const rewarded = chooseRewards(tables, valid, [...onItems, ...(planned.rewards ?? [])]);
  const items = rewarded.items.map((item, index) => withDeclined(till, rewarded, item, lines[index]![0]));
  return { ...rewarded, items };
}

/** Remembers what would cover the item and was left out, so that the checkout doesn't use it either. */
function withDeclined(till: Till, cart: Cart, item: Item, { discounts, stored }: PlannedLine): Item {
  if (!discounts) return item;
  const leftOut = discountOptions(till, cart, item).filter(
    ({ discount, selected, hindrance }) => isPrepaidBenefit(discount) && !selected && !hindrance,
  );
  const declined = new Set([...(stored?.declined ?? []), ...leftOut.map(({ discount }) => discount.id)]);
  return declined.size ? { ...item, declined: [...declined] } : item;
}

/** Deals that depend on the time are added automatically to a new booking, unless another deal was chosen. */
function withTimelyDeals(
  { tables, today, now }: Till & { now: string },
  cart: Cart,
  { date, services }: PlannedAppointment,
): Cart {
  const moment = { today, now: Date.parse(now) };
  return services.reduce((soFar, { ref, stored, startInSeconds, discounts }) => {
    const item = soFar.items.find(({ id }) => id === ref)!;
    const isOpen = startInSeconds >= 0 && !isAgreed(tables, stored, item);
    if (!isOpen || discounts?.some(({ type }) => type === 'PREDEFINED')) return soFar;
    return withItem(soFar, atBestDeal(tables, soFar, item, { date, startInSeconds }, moment));
  }, cart);
}

/** Whether the price was agreed for this person. Once a visit is paid ahead, it stays whoever does it. */
const isAgreed = (
  tables: Tables,
  stored: Item | undefined,
  { catalogId, employeeId }: Item,
): stored is Item =>
  stored?.catalogId === catalogId &&
  (stored.employeeId === employeeId || isPaidAhead(tables, stored.booked?.appointmentId ?? ''));

/** Whether whoever does the service now costs as much as the colleague with whom it was agreed. */
export function costsTheSame(
  tables: Tables,
  agreed: Item,
  { catalogId, listPrice }: Item,
  locationId: string,
) {
  const { employeeId } = agreed;
  const { price } = offerOf(tables.pricingLevels.need(catalogId), { employeeId, locationId });
  return compareAmounts(price, listPrice) === 0;
}

/** The agreed price. Somebody else does the service at their own price, but the client keeps the deals that cover it. */
function agreedTerms(tables: Tables, cart: Cart, stored: Item | undefined, item: Item): Partial<Item> {
  if (!stored || stored.catalogId !== item.catalogId || stored.bundleItemId || item.bundleItemId) return {};
  const { listPrice, pricesIncludeTax, increase, missed, declined } = stored;
  if (isAgreed(tables, stored, item)) {
    const discounts = stored.discounts.filter(({ type }) => isPartOfPrice(type));
    return { listPrice, pricesIncludeTax, increase, discounts, missed, declined };
  }
  const deals = dealsFor(tables, cart, stored, item).filter(({ type }) => isPartOfPrice(type));
  return {
    discounts: [...item.discounts, ...deals],
    declined,
    ...(costsTheSame(tables, stored, item, cart.locationId) && {
      increase: lowerIncrease(increase, item.increase),
    }),
  };
}

function priced(tables: Tables, { manualPrice, stored }: PlannedLine, item: Item, cart: Cart): Item {
  return {
    ...item,
    ...agreedTerms(tables, cart, stored, item),
    manualPrice:
      manualPrice === undefined || manualPrice === null ? null : readAmount(manualPrice, cart.places),
  };
}

/** An agreed add-on keeps its terms, whatever the catalog says now. */
function plannedAddOn(tables: Tables, cart: Cart, service: Item, addOn: PlannedAddOn): Item {
  const { ref: id, stored, quantity } = addOn;
  if (!stored?.parent) return addOnItem(tables, cart, service, { id, catalogId: addOn.id, quantity });
  const parent = { ...stored.parent, id: service.id };
  return {
    ...stored,
    id,
    parent,
    quantity: readQuantity(quantity),
    employeeId: service.employeeId,
    discounts: [],
  };
}

function plannedItem(
  tables: Tables,
  cart: Cart,
  { services, date, isOnline }: PlannedAppointment,
  service: PlannedService,
): Item {
  const { ref: id, pricingLevelId: catalogId, employeeId, startInSeconds, bundle: booked } = service;
  if (!booked) {
    const item = serviceItem(tables, cart, { id, catalogId, employeeId });
    return atPriceOfHour(tables, cart, item, { date, startInSeconds, isOnline });
  }
  const parts = services.filter((other) => other.bundle?.key === booked.key);
  const isKept = ({ stored, employeeId: by }: PlannedService) =>
    stored?.bundleItemId &&
    (stored.employeeId === by || isPaidAhead(tables, stored.booked?.appointmentId ?? ''));
  if (parts.every(isKept)) {
    const discounts = service.stored!.discounts.filter(({ type }) => isPartOfPrice(type));
    return { ...service.stored!, id, employeeId, discounts };
  }
  const bundle = tables.bundles.need(booked.bundleId);
  const wanted = bundle.items.map((item) => {
    const part = parts.find((other) => other.bundle!.itemId === item.id);
    return { id: part?.ref ?? '', employeeId: part?.employeeId ?? null };
  });
  const item = bundleItems(tables, cart, bundle, wanted).find((part) => part.id === id);
  if (!item) throw refusedOrder('ITEM_UNAVAILABLE', `${bundle.name} doesn’t include this service.`);
  return atPriceOfHour(tables, cart, item, { date, startInSeconds, isOnline });
}

function bookedItems(tables: Tables, cart: Cart, booking: Booking, stored: readonly Item[]): Item[] {
  const { id: bookingId, appointmentId, pricingLevelId: catalogId, employeeId, bundle, price } = booking;
  const booked = { appointmentId, bookingId };
  const agreed = stored.filter((item) => item.booked?.bookingId === bookingId);
  // A drag on the calendar changes person and length, not the price.
  const description = describeLength(lengthOf(booking.segments));
  if (agreed.some((item) => !item.parent && item.catalogId === catalogId))
    return agreed.map((item) => ({ ...item, employeeId, ...(!item.parent && { description }) }));

  const offered = {
    ...serviceItem(tables, cart, { id: bookingId, catalogId, employeeId }),
    description,
    booked,
  };
  const service = bundle
    ? {
        ...inBundle(offered, { ...bundle, id: bundle.bundleId }, price, cart.places),
        bundleItemId: bundle.itemId,
        bundleKey: bundle.id,
      }
    : { ...offered, listPrice: roundAmount(price, cart.places) };
  const addOns = (booking.addOns ?? []).map((addOn, index) => ({
    ...bookedAddOnItem(tables, cart, service, `${bookingId}-${index}`, addOn),
    booked,
  }));
  return [service, ...addOns];
}

/** As it was agreed: by its purchase order, and by its bookings where that says nothing. */
export function agreedCartOf(tables: Tables, appointment: Appointment): Cart {
  const stored = tables.orders.get(appointment.purchaseOrderId);
  const cart = emptyCart(tables, appointment.locationId, appointment.clientId);
  const agreed = (stored?.items ?? []).map((item) => ({
    ...item,
    pricesIncludeTax: item.pricesIncludeTax ?? stored!.pricesIncludeTax,
  }));
  const bookings = tables
    .bookingsOf(appointment.id)
    .toSorted((a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds);
  return withTaxes(tables, {
    ...cart,
    id: stored?.id ?? null,
    visitDate: bookings[0]?.date,
    items: bookings.flatMap((booking) => bookedItems(tables, cart, booking, agreed)),
    discounts: stored?.discounts ?? [],
    serviceCharges: stored?.serviceCharges ?? [],
    tips: stored?.tips ?? [],
  });
}

/** What a visit costs now: at its agreed prices, less what the client holds for its day and hasn't promised to another. */
export function cartOfAppointment(tables: Tables, appointment: Appointment): Cart {
  const agreed = agreedCartOf(tables, appointment);
  if (!agreed.clientId || !isUnpaid(tables, appointment)) return agreed;
  const kept = keptForVisits(tables, agreed.clientId, appointment);
  const items = agreed.items.map((item) => {
    const cover = item.parent
      ? undefined
      : kept.find(({ bookingId }) => bookingId === item.booked?.bookingId);
    const others = item.discounts.filter((discount) => !isPrepaidBenefit(discount));
    return { ...item, discounts: cover ? [...others, cover.discount] : others };
  });
  return withValidRewards(tables, withoutUsedDeals(tables, { ...agreed, items }), []);
}

/** For a visit that is paid in full: its price stays as it is now, whatever was to cover it when it was booked. */
export function keepPrice(tables: Tables, appointment: Appointment) {
  const { id, items, discounts } = cartOfAppointment(tables, appointment);
  if (id) tables.orders.change(id, { items, discounts });
}

/** The items under new ids, with all that points to them. */
export function renumber(tables: Tables, { businessId, items, discounts }: Cart) {
  const ids = new Map(items.map(({ id }) => [id, tables.orderParts.newId(businessId)]));
  return {
    items: items.map(({ parent, ...item }): Item => ({
      ...item,
      id: ids.get(item.id)!,
      ...(item.bundleKey && {
        bundleKey: ids.get(items.find(({ bundleKey }) => bundleKey === item.bundleKey)!.id),
      }),
      ...(parent && { parent: { ...parent, id: ids.get(parent.id)! } }),
    })),
    discounts: discounts.map((discount) => ({
      ...discount,
      ...(discount.itemIds && { itemIds: discount.itemIds.flatMap((id) => ids.get(id) ?? []) }),
    })),
  };
}

/** Keeps a preview as the appointment's purchase order. `bookingIds` names the booking of each service's ref. */
export function storePurchaseOrder(
  tables: Tables,
  appointment: Appointment,
  cart: Cart,
  bookingIds: Readonly<Record<string, string>>,
): Order {
  const items = cart.items.map((item) => ({
    ...item,
    booked: { appointmentId: appointment.id, bookingId: bookingIds[item.parent?.id ?? item.id]! },
  }));
  const stored = tables.orders.get(appointment.purchaseOrderId);
  // Another client hasn't agreed to them.
  const earlier = [null, cart.clientId].includes(stored?.clientId ?? null) ? stored : undefined;
  const order = tables.orders.add({
    ...cart,
    ...renumber(tables, { ...cart, items }),
    // A form that edits the visit knows neither of them.
    serviceCharges: cart.serviceCharges.length ? cart.serviceCharges : (earlier?.serviceCharges ?? []),
    tips: cart.tips.length ? cart.tips : (earlier?.tips ?? []),
    id: appointment.purchaseOrderId ?? tables.orders.newId(cart.businessId),
    type: 'PURCHASE_ORDER',
    status: 'INITIALIZED',
    employeeId: null,
    note: '',
    intendedPayments: [],
    openedAt: appointment.createdAt,
    saleId: null,
  });
  tables.appointments.change(appointment.id, { purchaseOrderId: order.id });
  return order;
}
