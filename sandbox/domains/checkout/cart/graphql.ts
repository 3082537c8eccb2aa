/*
 * Opens a cart at checkout, fills and changes it, and previews the price of items. A write loads
 * the order, passes it through functions that return the next version of it, and saves the last
 * one, so a refusal on the way leaves the stored cart alone. Writes that just change a cart share
 * changingCart, which loads and saves for them; previews take the same editing steps but don't
 * save. Where a client's own benefits matter, settle runs before coverOwn.
 */
import { detailsOnWire } from '#sandbox/engines/onWire/itemsOnWire.ts';
import { type OrderOnWire, orderOnWire } from '#sandbox/engines/onWire/orderOnWire.ts';
import { appointmentIdsOf } from '#sandbox/engines/orders/balance.ts';
import {
  keepsAppointments,
  newOrder,
  openOrder,
  orderAtCheckout,
  orderWithOpenCart,
  saveCart,
  saveOrder,
  seesOrder,
  written,
} from '#sandbox/engines/orders/orders.ts';
import { coverOwn } from '#sandbox/engines/orders/coverOwn.ts';
import { editItem, itemOf, type ItemOverrides } from '#sandbox/engines/orders/editItem.ts';
import {
  addAppointment,
  addItem,
  addServiceCharge,
  removeItem,
  type WantedItem,
} from '#sandbox/engines/orders/fillCart.ts';
import { followPrices } from '#sandbox/engines/orders/followAppointment.ts';
import { keepVisits } from '#sandbox/engines/orders/swapServices.ts';
import { ownCartWith } from '#sandbox/engines/orders/idleCarts.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import { giftCardItem, refuseWorthlessGiftCards } from '#sandbox/engines/prepaid/prepaidItems.ts';
import {
  isPositive,
  readAmount,
  readPercentage,
  readPortion,
  refusedOrder,
  type SentPortion,
} from '#sandbox/engines/prices/amounts.ts';
import { manualDiscount, settle } from '#sandbox/engines/prices/discounts.ts';
import { refuseUnlessOnSale, serviceItem } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isVisitRefunded } from '#sandbox/engines/sales/refundedVisit.ts';
import { visibleAppointment, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { withTipsSharedAnew } from '#sandbox/engines/tips/giveTips.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { CUSTOM_GIFT_CARD } from '#src/checkout/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Missing and null differ for customerId when an order is updated: missing leaves the client as
 * is, null takes the client off.
 */
interface Beginning {
  locationId?: string | null;
  customerId?: string | null;
  appointmentIds?: string[] | null;
}

/**
 * An id names an item in the cart or, in a preview, CUSTOM_GIFT_CARD for one that isn't in it yet.
 */
interface ItemChanges {
  orderId: string;
  items: { id: string; overrides: ItemOverrides }[];
}

/** Tips are shared again, because nobody keeps a share for an item that was removed. */
function saveItems(visit: Visit, order: Order) {
  const author = authorOf(visit);
  return saveCart(author, withTipsSharedAnew(author, order));
}

/** A write that changes a cart and nothing else. */
const changingCart =
  <Input>(change: (order: Order, input: Input, visit: Visit) => Order) =>
  (_: unknown, { input }: { input: Input & { orderId: string } }, visit: Visit) =>
    saveItems(visit, change(orderWithOpenCart(visit, input.orderId), input, visit));

/**
 * A missing, null or empty id gives null, an order without a client. Another id has to pass own
 * first.
 */
const clientIdOf = ({ tables, own }: Visit, id: string | null | undefined) =>
  id ? own(tables.clients, id).id : null;

/**
 * Looks for an order in three steps: one that already holds an appointment asked for, then a cart
 * of the author's with these appointments, then a new one. The result may be unsaved, so the
 * caller has to save it.
 */
function begin(visit: Visit, { locationId, customerId, appointmentIds }: Beginning): Order {
  visit.demand('CAN_CHECKOUT_SALES');
  const author = authorOf(visit);
  const appointments = (appointmentIds ?? []).map((id) => visibleAppointment(visit, id));
  // An appointment that is already in an order leads back to that order, or it would be charged
  // twice. If its visit has been refunded, it may go into another one. The first match decides,
  // and the order is returned as it stands.
  const begun = appointments.find(
    (one) => one.salesOrderId && !isVisitRefunded(visit.tables, one),
  )?.salesOrderId;
  if (begun) return orderAtCheckout(visit, begun);
  const ownCart = ownCartWith(
    author,
    visit.workspace.id,
    appointments.map(({ id }) => id),
  );
  if (ownCart) {
    // What has covered it may have ended since, and the client may have bought something else.
    return coverOwn(author, settle(author, followPrices(author, orderAtCheckout(visit, ownCart.id))));
  }
  // The location of the first appointment wins over the one sent with the request.
  const location = visibleLocation(visit, appointments[0]?.locationId ?? locationId);
  // The till may have been open since before the location closed.
  const placeId = presentPlaceOf(visit.tables, location.id);
  const empty = newOrder(author, placeId, clientIdOf(visit, customerId));
  // Each appointment is added to the order that the one before it returned. Without appointments
  // the new order stays empty.
  return appointments.reduce((order, appointment) => addAppointment(author, order, appointment), empty);
}

function initializeOrder(visit: Visit, beginning: Beginning) {
  const order = begin(visit, beginning);
  // The order found may be past the cart stage, for example when the appointment has been paid
  // for. Such an order is answered as it is, without being saved as a cart.
  return order.status === 'INITIALIZED' ? saveCart(authorOf(visit), order) : written(order);
}

function moveTo(visit: Visit, order: Order, locationId: string): Order {
  // An appointment is booked at its own location, so a cart that holds one can't move, and neither
  // can an order past the cart stage.
  if (order.status !== 'INITIALIZED' || appointmentIdsOf(order).length)
    throw refusedOrder('CART_FIXED', 'You can’t move this sale to another location.');
  const moved = { ...order, locationId: visibleLocation(visit, locationId).id };
  // Takes an item to the new location. It is given the moved order, not the old one, so that the
  // check and the prices are those of the new place. An item that isn't on sale there stops the
  // whole move.
  const offerAnew = (item: Item) => {
    refuseUnlessOnSale(visit.tables, moved, item);
    // Just services outside a bundle get a new list price; other items keep the price they have.
    if (item.type !== 'SERVICE_PRICING_LEVEL' || item.bundleItemId) return item;
    const { listPrice, priceType, description } = serviceItem(visit.tables, moved, item);
    // Three fields are replaced, so whatever else the item carries, such as its id, stays.
    return { ...item, listPrice, priceType, description };
  };
  return { ...moved, items: moved.items.map(offerAnew) };
}

/** The former client's memberships and rewards go, and the new one's are used. */
function handOver(visit: Visit, order: Order, clientId: string | null): Order {
  const author = authorOf(visit);
  return coverOwn(author, settle(author, { ...order, clientId }));
}

/**
 * The edits run in the order sent, each on the result of the one before. If an id is sent twice,
 * the second edit builds on the first.
 */
const editItems = (order: Order, { items }: ItemChanges, visit: Visit) =>
  items.reduce((soFar, { id, overrides }) => editItem(visit, soFar, id, overrides), order);

/**
 * Puts a gift card into a copy of the order under the id CUSTOM_GIFT_CARD, so that the preview can
 * edit and find it like an item of the cart.
 */
function withCustomGiftCard({ tables, employee }: Visit, order: Order): Order {
  const wanted = { id: CUSTOM_GIFT_CARD, catalogId: CUSTOM_GIFT_CARD, employeeId: employee.id };
  return { ...order, items: [...order.items, giftCardItem(tables, order, wanted)] };
}

/**
 * Prices the cart as if the changes were made, and saves nothing. The answers follow the order of
 * the changes, not that of the cart.
 */
function previewItems(visit: Visit, changes: ItemChanges) {
  const stored = orderAtCheckout(visit, changes.orderId);
  const isNew = changes.items.some(({ id }) => id === CUSTOM_GIFT_CARD);
  const edited = editItems(isNew ? withCustomGiftCard(visit, stored) : stored, changes, visit);
  // The whole cart is settled, not just the edited items, because discounts are worked out on the
  // order.
  const order = settle(authorOf(visit), edited);
  const lines = priceCart(order).items;
  return changes.items.map(({ id }) =>
    detailsOnWire(
      visit,
      order,
      lines.find((line) => line.id === id)!,
    ),
  );
}

/**
 * Gives the other charges, and refuses an unknown id, so both removing and updating a charge get
 * their 404 from here.
 */
function withoutCharge({ serviceCharges }: Order, id: string) {
  if (!serviceCharges.some((charge) => charge.id === id))
    throw new Refusal(404, `Charge ${id} doesn’t exist.`);
  return serviceCharges.filter((charge) => charge.id !== id);
}

/** An appointment always stays in the order that prices it, but that order no longer takes money for it. */
const leftBehind = ({ type, items, elsewhere = [] }: Order) =>
  type === 'PURCHASE_ORDER'
    ? items.slice(0, 1).flatMap(({ name, booked }) => (booked ? { ...booked, name } : []))
    : elsewhere;

export default {
  Query: {
    Checkout_orderItemDetails: (
      _,
      {
        orderId,
        orderItemId,
        overrides,
      }: { orderId: string; orderItemId: string; overrides?: ItemOverrides | null },
      visit,
    ) => previewItems(visit, { orderId, items: [{ id: orderItemId, overrides: overrides ?? {} }] })[0],
    Checkout_updateOrderItemsPreview: (_, { input }: { input: ItemChanges }, visit) => ({
      items: previewItems(visit, input),
    }),
  },

  Mutation: {
    Checkout_initializeOrder: (_, { input }: { input: Beginning }, visit) => initializeOrder(visit, input),

    Checkout_updateOrder: (
      _,
      { input }: { input: Beginning & { orderId: string; note?: string | null } },
      visit,
    ) => {
      const { orderId, customerId, locationId } = input;
      // A missing note leaves the old one, while null clears it to an empty text.
      const noted = (order: Order) =>
        input.note === undefined ? order : { ...order, note: input.note ?? '' };
      // A note alone changes no price, so the order is saved without going through the cart
      // functions. It is also loaded with openOrder, not with orderWithOpenCart as for the changes
      // below.
      if (customerId === undefined && !locationId)
        return written(saveOrder(authorOf(visit), noted(openOrder(visit, orderId))));
      let order = noted(orderWithOpenCart(visit, orderId));
      // The move comes before the client, so that handOver settles the discounts on the prices of
      // the new location.
      if (locationId && locationId !== order.locationId) order = moveTo(visit, order, locationId);
      if (customerId !== undefined && customerId !== order.clientId)
        order = handOver(visit, order, clientIdOf(visit, customerId));
      return saveCart(authorOf(visit), order);
    },

    Checkout_addItemToOrder: (
      _,
      {
        input,
      }: { input: WantedItem & Beginning & { orderId?: string | null; overrides?: ItemOverrides | null } },
      visit,
    ) => {
      const { orderId, locationId, itemType, itemId, employeeId } = input;
      // Without an order, an appointment opens its own, or goes back to the one it is already in.
      if (itemType === 'APPOINTMENT' && !orderId) return initializeOrder(visit, { appointmentIds: [itemId] });
      const author = authorOf(visit);
      const order = orderId ? orderWithOpenCart(visit, orderId) : begin(visit, { locationId });
      if (itemType === 'APPOINTMENT')
        return saveItems(visit, addAppointment(author, order, visibleAppointment(visit, itemId)));
      // Called for its refusal alone, before the employee is put on the item.
      if (employeeId) visit.own(visit.tables.employees, employeeId);
      const filled = keepVisits(author, order, addItem(author, order, input));
      // New items go to the end: in a cart of 2, the added one has the index 2. If nothing was put
      // there, this is undefined, and both the overrides and the cover below are skipped.
      const added = filled.items[order.items.length];
      const edited = added && input.overrides ? editItem(visit, filled, added.id, input.overrides) : filled;
      // An item with an issuedId has the client's own benefits applied again, after its overrides,
      // so that they work on the final price.
      const covered = added?.issuedId ? coverOwn(authorOf(visit), edited) : edited;
      // Checked last, because the overrides may have changed what a gift card is worth.
      return saveItems(visit, refuseWorthlessGiftCards(covered));
    },

    Checkout_removeItemFromOrder: changingCart((order, { orderItemId }: { orderItemId: string }, visit) =>
      keepVisits(authorOf(visit), order, removeItem(order, itemOf(order, orderItemId))),
    ),

    Checkout_updateOrderItems: changingCart((order, changes: ItemChanges, visit) =>
      refuseWorthlessGiftCards(editItems(order, changes, visit)),
    ),

    Checkout_setOrderDiscount: changingCart(
      (
        order,
        input: { discount?: SentPortion | null; includeServiceCharges?: boolean | null },
        { demand },
      ) => {
        demand('CAN_DISCOUNT_ORDERS');
        // A cart has one manual discount at most: the old one is dropped before the new one is
        // added, and discounts of other types stay.
        const others = order.discounts.filter(({ type }) => type !== 'MANUAL');
        const portion = input.discount && readPortion(input.discount, order.places);
        // A discount that is missing, null or zero takes the manual one off.
        if (!portion || !isPositive(portion.value)) return { ...order, discounts: others };
        const includeServiceCharges = Boolean(input.includeServiceCharges);
        const discount = { ...manualDiscount(portion), name: 'Cart discount', includeServiceCharges };
        return { ...order, discounts: [...others, discount] };
      },
    ),

    Checkout_addServiceCharge: changingCart((order, input: { serviceChargeTemplateId: string }, visit) => {
      const template = visit.own(visit.tables.serviceChargeTemplates, input.serviceChargeTemplateId);
      return addServiceCharge(authorOf(visit), order, template);
    }),

    Checkout_updateServiceCharge: changingCart(
      (order, input: { serviceChargeId: string; flatRate: unknown; percentageRate: unknown }, { demand }) => {
        demand('CAN_EDIT_CHECKOUT_PRICES');
        // Also refuses an unknown charge. The filter keeps the same objects, so includes below can
        // tell them apart: with charges a and b and the id of b, a stays and b gets the new rates
        // in its old place.
        const others = withoutCharge(order, input.serviceChargeId);
        const rates = {
          flatRate: readAmount(input.flatRate, order.places),
          percentageRate: readPercentage(input.percentageRate),
        };
        const serviceCharges = order.serviceCharges.map((one) =>
          others.includes(one) ? one : { ...one, ...rates },
        );
        return { ...order, serviceCharges };
      },
    ),

    Checkout_removeServiceCharge: changingCart((order, { serviceChargeId }: { serviceChargeId: string }) => ({
      ...order,
      serviceCharges: withoutCharge(order, serviceChargeId),
    })),
  },

  Checkout_Order: {
    appointmentsElsewhere: ({ record }: OrderOnWire, _args, visit) =>
      leftBehind(record).flatMap(({ appointmentId, name }) => {
        const appointment = visit.tables.appointments.get(appointmentId);
        const isOff = !appointment || isCancelledOrNoShow(appointment.status);
        // A missing or canceled appointment, or a no-show, is still named, but without an order to
        // open.
        if (isOff) return { appointmentId, name, isOff, order: null };
        const order = visit.tables.orders.get(appointment.salesOrderId);
        // A canceled draft or a voided sale has released the appointment, which may be back in this cart.
        if (!order || order.id === record.id || !keepsAppointments(visit, order)) return [];
        // The appointment is named even if the visitor may not see the order that holds it; the
        // order is then null.
        return {
          appointmentId,
          name,
          isOff,
          order: seesOrder(visit, order) ? orderOnWire(visit, order) : null,
        };
      }),
  },
} satisfies Resolvers;
