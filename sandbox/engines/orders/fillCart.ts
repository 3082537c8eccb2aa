// Putting things into an order, and taking them out.
import { PREPAID_ITEMS } from '#sandbox/engines/prepaid/prepaidItems.ts';
import { readQuantity, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment, renumber } from '#sandbox/engines/prices/appointmentCart.ts';
import { usesBenefits } from '#sandbox/engines/prices/beneficiary.ts';
import { applyMemberships } from '#sandbox/engines/prices/discounts.ts';
import {
  addOnItem,
  bundleItems,
  productItem,
  refuseUnlessOnSale,
  serviceItem,
  taxesOfRate,
} from '#sandbox/engines/prices/items.ts';
import { dayOfVisit } from '#sandbox/engines/prices/ledgers.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { isVisitRefunded } from '#sandbox/engines/sales/refundedVisit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart, Discount, Item, Order } from '#sandbox/model/orders.ts';
import type { ServiceChargeTemplate } from '#sandbox/model/sellingRules.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { appointmentIdsOf } from './balance.ts';
import { isRunning } from './orders.ts';
import type { Author } from '#sandbox/world/author.ts';

export interface WantedItem {
  itemType: string;
  itemId: string;
  employeeId?: string | null;
  quantity?: number | null;
  addOns?: readonly { id: string; quantity?: number | null }[] | null;
}

type Maker = (author: Author, order: Cart, wanted: WantedItem, employeeId: string | null) => Item[];

const newId = ({ tables }: Author, { businessId }: Cart) => tables.orderParts.newId(businessId);

const prepaidItem: Maker = (author, order, { itemType, itemId }, employeeId) => {
  const { tables } = author;
  const wanted = { id: newId(author, order), catalogId: itemId, employeeId };
  const item = PREPAID_ITEMS[itemType]!(tables, order, wanted);
  if (item.membership) return [{ ...item, issuedId: tables.memberships.newId(order.businessId) }];
  if (item.package) return [{ ...item, issuedId: tables.packageInstances.newId(order.businessId) }];
  return [item];
};

/** What can be sold, by the `itemType` that it is asked for with. */
const MAKERS: Record<string, Maker> = {
  ...Object.fromEntries(Object.keys(PREPAID_ITEMS).map((type) => [type, prepaidItem])),
  SERVICE_PRICING_LEVEL(author, order, { itemId, addOns }, employeeId) {
    const { tables } = author;
    const service = serviceItem(tables, order, { id: newId(author, order), catalogId: itemId, employeeId });
    const extras = (addOns ?? []).map(({ id, quantity }) =>
      addOnItem(tables, order, service, { id: newId(author, order), catalogId: id, quantity }),
    );
    return [service, ...extras];
  },
  SERVICE_PACKAGE(author, order, { itemId }, employeeId) {
    const bundle = author.tables.bundles.need(itemId);
    if (bundle.archived) throw refusedOrder('ITEM_UNAVAILABLE', 'This bundle is no longer available.');
    const wanted = bundle.items.map(() => ({ id: newId(author, order), employeeId }));
    return bundleItems(author.tables, order, bundle, wanted);
  },
  PRODUCT: (author, order, { itemId, quantity }, employeeId) => [
    productItem(author.tables, order, {
      id: newId(author, order),
      catalogId: itemId,
      employeeId,
      quantity,
    }),
  ],
};

/** Adding the same product again increases the quantity of its line, unless that line has its own price. */
const isMoreOf = (line: Item, added: Item) =>
  added.type === 'PRODUCT' &&
  (['type', 'catalogId', 'employeeId', 'listPrice', 'manualPrice'] as const).every(
    (key) => line[key] === added[key],
  ) &&
  !line.discounts.length;

/** The lines that it would add to the cart. */
export function offeredItems(author: Author, order: Cart, wanted: WantedItem): Item[] {
  const make = MAKERS[wanted.itemType];
  if (!make) throw refusedOrder('ITEM_UNAVAILABLE', `Items of type ${wanted.itemType} aren’t available.`);
  const added = make(author, order, wanted, wanted.employeeId ?? author.employeeId);
  const filled = { ...order, items: [...order.items, ...added] };
  for (const item of added) refuseUnlessOnSale(author.tables, filled, item);
  return added;
}

export function addItem(author: Author, order: Order, wanted: WantedItem): Order {
  const added = offeredItems(author, order, wanted);
  const filled = { ...order, items: [...order.items, ...added] };
  const line = order.items.find((item) => isMoreOf(item, added[0]!));
  if (!line)
    return applyMemberships(
      author,
      filled,
      added.map(({ id }) => id),
    );
  const quantity = readQuantity(line.quantity + added[0]!.quantity);
  return { ...order, items: order.items.map((item) => (item === line ? { ...item, quantity } : item)) };
}

export function refuseUnlessFree(
  tables: Tables,
  appointment: Appointment | undefined,
  order: Order,
): Appointment {
  if (!appointment || appointment.status === 'CANCELLED' || appointment.status === 'NO_SHOW')
    throw refusedOrder('APPOINTMENT_UNAVAILABLE', 'You can’t check out a canceled or missed appointment.');
  const isTaken = appointment.saleId || (appointment.salesOrderId ?? order.id) !== order.id;
  const { feeOrderId } = appointment;
  const isPayingFee = feeOrderId && tables.paymentsOfOrder(feeOrderId).some(isRunning);
  if (isPayingFee || (isTaken && !isVisitRefunded(tables, appointment)))
    throw refusedOrder('APPOINTMENT_UNAVAILABLE', 'This appointment is already part of another sale.');
  return appointment;
}

/** What the cart lacks of an appointment. A bundle is taken anew as a whole, because its parts share one price. */
function missingItems(order: Order, { items }: Cart): Item[] {
  const services = items.filter(({ parent }) => !parent);
  const isIn = ({ booked }: Item) =>
    order.items.some((item) => !item.parent && item.booked?.bookingId === booked?.bookingId);
  const missing = services.filter((service) => !isIn(service));
  const anew = services.filter(
    (service) =>
      missing.includes(service) ||
      missing.some(({ bundleKey }) => bundleKey && bundleKey === service.bundleKey),
  );
  return items.filter(({ booked }) => anew.some((one) => one.booked?.bookingId === booked?.bookingId));
}

/** A visit that was taken out of the cart has left its tips and charges there. */
const joinedById = <One extends { id: string }>(present: readonly One[], added: readonly One[]) => [
  ...present,
  ...added.filter(({ id }) => !present.some((one) => one.id === id)),
];

/**
 * Adds an appointment at its agreed prices, or what has been removed of it. The first one sets the cart's location and
 * client.
 */
export function addAppointment(author: Author, sent: Order, visit: Appointment): Order {
  const { tables } = author;
  refuseUnlessFree(tables, visit, sent);
  // Whoever pays at the salon on that day is known there, which says nothing about the browser that has booked. Before, the
  // desk may only look at what it costs.
  const hasCome = (dayOfVisit(tables.bookingsOf(visit.id)) ?? '') <= author.today;
  const appointment =
    hasCome && !usesBenefits(tables, visit) ? tables.appointments.change(visit.id, { hasCome }) : visit;
  const present = appointmentIdsOf(sent);
  if (present.length && appointment.locationId !== sent.locationId)
    throw refusedOrder('APPOINTMENT_UNAVAILABLE', 'This appointment is at another location.');

  const cart = cartOfAppointment(tables, appointment);
  const wanted = missingItems(sent, cart);
  if (!wanted.length) return sent;
  const bookingIds = wanted.map(({ booked }) => booked!.bookingId);
  const order = sent.items
    .filter(({ booked }) => booked && bookingIds.includes(booked.bookingId))
    .reduce(removeItem, sent);
  const { items, discounts } = renumber(tables, { ...cart, items: wanted });
  const itemIds = items.map(({ id }) => id);
  // Discounts on the whole appointment stay limited to its items, whatever else is in the cart.
  const own = discounts.map((discount): Discount =>
    discount.type === 'MANUAL'
      ? {
          ...discount,
          id: `appointment-${appointment.id}`,
          type: 'PREDEFINED',
          name: 'Appointment discount',
          itemIds: discount.itemIds ?? itemIds,
        }
      : discount,
  );
  const isNew = ({ id, itemIds }: Discount) =>
    itemIds?.length !== 0 && !order.discounts.some((known) => known.id === id);
  const joined = order.discounts.map((known): Discount => {
    const more = own.find(({ id }) => id === known.id)?.itemIds;
    return known.itemIds && more ? { ...known, itemIds: [...known.itemIds, ...more] } : known;
  });
  const filled: Order = {
    ...order,
    locationId: appointment.locationId,
    clientId: order.clientId ?? appointment.clientId,
    items: [...order.items, ...items],
    discounts: [...own.filter(isNew), ...joined],
    ...(!present.includes(appointment.id) && {
      visitPrices: { ...order.visitPrices, [appointment.id]: priceOfVisit(tables, appointment) },
      // What was agreed with it when it was paid ahead.
      serviceCharges: joinedById(order.serviceCharges, cart.serviceCharges),
      tips: joinedById(order.tips, cart.tips),
    }),
  };
  // A payment may have been refunded because the client has bought a membership since.
  const isPaidAnew = appointment.saleId && appointment.clientId === filled.clientId;
  return isPaidAnew ? applyMemberships(author, filled, itemIds) : filled;
}

/** A service takes its add-ons along, and what is left of a bundle costs what its services cost. */
export function removeItem(order: Order, removed: Item): Order {
  const alone = ({ discounts, ...item }: Item): Item => ({
    ...item,
    bundleKey: undefined,
    bundleItemId: undefined,
    discounts: discounts.filter(({ type }) => type !== 'BUNDLE'),
  });
  const items = order.items
    .filter(({ id, parent }) => id !== removed.id && parent?.id !== removed.id)
    .map((item) => (removed.bundleKey && item.bundleKey === removed.bundleKey ? alone(item) : item));
  const discounts = order.discounts.filter(
    ({ itemIds }) => !itemIds || items.some(({ id }) => itemIds.includes(id)),
  );
  return { ...order, items, discounts };
}

export function addServiceCharge(author: Author, order: Order, template: ServiceChargeTemplate): Order {
  if (order.serviceCharges.some(({ templateId }) => templateId === template.id)) return order;
  const { id: templateId, name, flatRate, percentageRate, appliedToNetPrice, kinds, taxRateId } = template;
  const taxes = taxesOfRate(author.tables, taxRateId);
  const charge = {
    id: newId(author, order),
    templateId,
    name,
    flatRate,
    percentageRate,
    appliedToNetPrice,
    kinds,
    taxes,
  };
  return { ...order, serviceCharges: [...order.serviceCharges, charge] };
}
