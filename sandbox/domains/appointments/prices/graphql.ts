/*
 * Answers what an appointment costs, both for one already in the calendar and for one still being
 * put together. With an appointment and no items, the stored order is shown, or one built from the
 * appointment. With items, the prices are worked out afresh and wrapped in an order that is never
 * saved. The field resolvers below serve previews and stored orders alike and tell them apart by
 * the order's id or by the notices already attached.
 */
import { type AppointmentInput, readRule } from '#sandbox/domains/appointments/saving/readAppointment.ts';
import { orderOnWire, type OrderOnWire } from '#sandbox/engines/onWire/orderOnWire.ts';
import { visibleOrder } from '#sandbox/engines/orders/orders.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { offeredPriceOf } from '#sandbox/engines/prices/priceCart.ts';
import { hasLeft } from '#sandbox/engines/protection/protect.ts';
import { visibleAppointment, visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart, Item, Order } from '#sandbox/model/orders.ts';
import { priceModifiersOf, type SelectedModifier } from './priceModifiers.ts';
import { noticesForSeries, priceNoticesOf } from './priceNotices.ts';
import { readPrices, type PriceRequest, type SentLine } from './readPrices.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * `items` may be missing, and this decides whether the appointment is shown as it stands or priced
 * anew.
 */
interface PreviewInput extends Omit<PriceRequest, 'items'> {
  appointmentId?: string | null;
  items?: SentLine[] | null;
  previouslySelectedPriceModifiers?: SelectedModifier[] | null;
  recurrence?: AppointmentInput['recurrence'];
}

type ItemOnWire = OrderOnWire['items'][number];

const PREVIEW_ID = 'preview';

/**
 * Items of a preview keep the id they have in the cart; those of any other order get a prefix.
 */
const refOf = (order: Order, { id }: Item) => (order.id === PREVIEW_ID ? id : `item-${id}`);

/**
 * Gives a cart the shape of an order, so that previews pass through the same code as real ones.
 * The fixed id marks it as a preview.
 */
const asOrder = (visit: Visit, cart: Cart): Order => ({
  ...cart,
  id: PREVIEW_ID,
  type: 'PURCHASE_ORDER',
  status: 'INITIALIZED',
  employeeId: null,
  note: '',
  intendedPayments: [],
  openedAt: authorOf(visit).now,
  saleId: null,
});

function asItStands(visit: Visit, appointment: Appointment): Order {
  try {
    if (appointment.salesOrderId) return visibleOrder(visit, appointment.salesOrderId);
  } catch (error) {
    // A refusal to show the order isn't passed on: the appointment's own cart is shown instead.
    // Any other error still goes up.
    if (!(error instanceof Refusal)) throw error;
  }
  return asOrder(visit, cartOfAppointment(visit.tables, appointment));
}

function preview(_: unknown, { input }: { input: PreviewInput }, visit: Visit) {
  const { appointmentId, items, locationId, customerId, date } = input;
  const appointment = appointmentId ? visibleAppointment(visit, appointmentId) : undefined;
  if (appointment && !items) return orderOnWire(visit, asItStands(visit, appointment));

  visit.demand('CAN_BOOK_APPOINTMENTS');
  // The location is checked for a new appointment or when it differs from the current one. An
  // unchanged location was already covered by access to the appointment.
  if (appointment?.locationId !== locationId) visibleLocation(visit, locationId);
  if (customerId) visit.own(visit.tables.clients, customerId);
  // An empty list counts as a choice of no modifiers. Only when the field is null or absent are
  // the earlier ones used.
  const selectedPriceModifiers = input.selectedPriceModifiers ?? input.previouslySelectedPriceModifiers;
  const request = { ...input, items: items ?? [], selectedPriceModifiers };
  const cart = readPrices(visit, request, appointment, { isPreview: true })(date);
  // Deposits are found by the items' appointment. When the client changes, the former client's deposits are refunded.
  const keepsDeposits = appointment && !hasLeft(appointment, customerId ?? null);
  const booked = keepsDeposits ? { appointmentId: appointment.id, bookingId: '' } : undefined;
  const order = orderOnWire(
    visit,
    asOrder(visit, { ...cart, items: cart.items.map((item) => ({ ...item, booked })) }),
  );
  // A visit that already belongs to a series gets no notices about repeating, whatever recurrence
  // was sent.
  const rule = appointment?.seriesId ? null : readRule(input.recurrence);
  return { ...order, priceNotices: rule ? noticesForSeries(visit, cart, date, rule) : [] };
}

export default {
  Query: { orderPreviewV2: preview, purchaseOrderPreview: preview },

  Checkout_Order: {
    currencyCode: (_, _args, { workspace }) => workspace.currencyCode,
    priceNotices: ({ record, priceNotices }: OrderOnWire & { priceNotices?: string[] }, _args, visit) => {
      // A priced preview brings its own notices, and an empty list is an answer too. Otherwise
      // they are looked up through the appointment of the first item, and only for purchase
      // orders.
      if (priceNotices) return priceNotices;
      const appointment = visit.tables.appointments.get(record.items[0]?.booked?.appointmentId);
      return appointment && record.type === 'PURCHASE_ORDER' ? priceNoticesOf(visit, appointment) : [];
    },
    // Predefined modifiers that aren't selected are hidden from those who may not give discounts.
    // Selected ones stay visible, since they are part of the price.
    priceModifiers: ({ record }: OrderOnWire, _args, visit) =>
      priceModifiersOf(visit, record, (item) => refOf(record, item)).filter(
        ({ type, selected }) => selected || type !== 'PREDEFINED' || visit.may('CAN_DISCOUNT_APPOINTMENTS'),
      ),
  },

  Checkout_OrderItem: {
    ref: ({ order, line }: ItemOnWire) => refOf(order, line),
    offeredPrice: ({ order, line }: ItemOnWire) => offeredPriceOf(line, order.places),
  },
} satisfies Resolvers;
