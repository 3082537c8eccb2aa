/*
 * Shows one store order to the back office, serves its history as a feed and moves it to its next
 * status. The three routes start with orderOf, which checks the permission, finds the order in the
 * workspace and passes its location through visibleLocation. A change of status gives the money
 * back first if the order is called off, then stores the new status, then writes to the buyer. The
 * answer is built from the order as it is after the change, with refunded goods shown apart from
 * the rest.
 */
import { feedAnswer } from '#sandbox/domains/catalog/inventory/feedOnWire.ts';
import { buyerOf } from '#sandbox/engines/calendar/companions.ts';
import { methodIdOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { partsOfEverything, refund, waysBack } from '#sandbox/engines/refunds/refund.ts';
import { leftOfStoreOrder, setStoreOrderStatus } from '#sandbox/engines/refunds/refundedStoreOrder.ts';
import { senderOf } from '#sandbox/engines/messages/sender.ts';
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';
import { clientNames, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, links, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { StoreOrder } from '#sandbox/model/storeOrders.ts';
import { storefrontStatusesAfter } from '#src/checkout/wire.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { addressLine } from '#sandbox/engines/messages/addressLine.ts';
import { authorOf } from '#sandbox/world/author.ts';

const ITEM = 'pannock-backoffice-order-items';

function orderOf(visit: RestRequest) {
  const { tables, workspace, demand, params } = visit;
  demand('PANNOCK_ORDERS');
  // Order numbers are matched within this workspace, so the number of another workspace's order
  // ends in the same 404 as an unknown one.
  const order = tables.storeOrdersOf(workspace.id).find(({ orderNumber }) => orderNumber === params.number);
  if (!order) throw new Refusal(404, 'This order doesn’t exist.');
  // Called for its refusal alone: the returned location isn't needed here.
  visibleLocation(visit, order.locationId);
  return order;
}

function orderAnswer(visit: Visit, order: StoreOrder) {
  const { tables } = visit;
  const { id, orderNumber, status, deliveryType, shippingAddress, shippingPrice, createdAt, saleId } = order;
  const client = tables.clients.need(order.clientId);
  const left = leftOfStoreOrder(tables, order);
  // Splits a line into what is left and what was refunded. Quantities in left.items are matched by
  // position, so both lists must keep the same order. With 3 bought and 1 given back, the line
  // gives a row of 2 and a "-refunded" row of 1; a row with a quantity of 0 is dropped. The suffix
  // keeps the two ids apart.
  const items = order.items.flatMap((item, index) => {
    const quantity = left.items[index]!;
    return [
      { ...item, id: `${id}-${item.id}`, quantity, isRefunded: false },
      { ...item, id: `${id}-${item.id}-refunded`, quantity: item.quantity - quantity, isRefunded: true },
    ].filter((part) => part.quantity);
  });
  // The total is what remains after refunds: an order of 50 with 30 left shows a total of 30 and a
  // refundedAmount of 20.
  return jsonApi(
    resource(
      'pannock-backoffice-orders',
      {
        id,
        orderNumber,
        status,
        deliveryType,
        shippingAddress,
        shippingPrice,
        total: left.total,
        refundedAmount: subtractAmounts(order.total, left.total),
        createdAt,
        saleId,
        customer: { id: client.id, name: clientNames(visit)(client) },
        locationName: tables.locations.need(order.locationId).name,
        receiptNumber: tables.sales.need(saleId).receiptNumber,
      },
      {
        items: links(
          ITEM,
          items.map((item) => item.id),
        ),
      },
    ),
    { included: items.map((item) => resource(ITEM, item)) },
  );
}

/** Refunds what is left of its sale: the money the way it was paid, the goods back to the shelf. */
function giveBack(visit: Visit, { saleId }: StoreOrder) {
  const { tables, world, demand } = visit;
  demand('CAN_REFUND_SALES');
  const sale = tables.sales.need(saleId);
  const left = refundableOf(tables, sale);
  // A voided sale, or one with nothing left, needs no refund, and the change of status still goes
  // ahead. The amount is text, and '0.00' would count as true without Number.
  if (sale.voidance || !Number(left.amount)) return;
  // Thrown before anything is written, so the order keeps its status and its sale stays as it was.
  if (world.outside.cardRefundsFail) throw new Refusal(422, 'The bank declined the refund.');
  const parts = partsOfEverything(sale, left);
  // The first way back is taken, which relies on waysBack giving at least one.
  const methodId = methodIdOf(waysBack(authorOf(visit), sale, left)[0]!);
  refund(authorOf(visit), sale, left, parts, { methodId, reason: 'other', merchantId: null, key: null });
}

/** At the address that the buyer has typed, if it was bought online. */
function tellBuyer(
  { world, tables }: Visit,
  { businessId, status, orderNumber, saleId, clientId, locationId, shippingAddress }: StoreOrder,
) {
  const client = tables.clients.get(clientId);
  const purchase = tables.orders.get(tables.sales.need(saleId).orderId)?.purchase;
  // The email typed at the purchase wins over the one in the client's record.
  const to = purchase?.email ?? client?.email;
  if (!client || !to || (status !== 'ready_for_pickup' && status !== 'shipped')) return;
  const place = addressLine(tables, tables.locations.need(locationId));
  // The English texts stand word for word in the first column of words.ts, so change both
  // together.
  world.send(purchase ? buyerOf(tables, client, purchase) : client, ({ say }) => ({
    ...senderOf(tables, businessId, locationId),
    kind: 'email',
    to,
    ...(status === 'shipped'
      ? {
          subject: say('Your order #$1 is on its way', orderNumber),
          text: say('We’ve sent it to: $1', shippingAddress ?? ''),
        }
      : {
          subject: say('Your order #$1 is ready', orderNumber),
          text: say('You can pick it up here: $1', place),
        }),
  }));
}

export default restDomain({
  'GET /pannock-backoffice-orders/:number': (visit) => orderAnswer(visit, orderOf(visit)),

  'GET /pannock-backoffice-orders/:number/feed': (visit) => {
    const { id, history, clientId: customerId } = orderOf(visit);
    // The status moves into the type: 'placed' becomes pannock_order_paid, and 'shipped' becomes
    // pannock_order_shipped.
    const events = history.map(({ status, ...event }) => ({
      ...event,
      customerId,
      type: `pannock_order_${status === 'placed' ? 'paid' : status}`,
    }));
    return feedAnswer(visit.tables, `store-order-${id}`, events);
  },

  'PATCH /pannock-backoffice-orders/:number': (visit) => {
    const order = orderOf(visit);
    const { status } = attributesOf<StoreOrder>(visit.body);
    // The same status again: the request is repeated after a lost answer.
    if (status === order.status) return orderAnswer(visit, order);
    const { ahead, out } = storefrontStatusesAfter(order.status, order.deliveryType);
    // From the present status there are two ways on: the next step, or out. Anything else gets a
    // 409, such as a choice made on a page that showed an older status. The check for a missing
    // status keeps it from matching if one of the two ways doesn't exist.
    if (!status || (status !== ahead && status !== out)) throw refusedForm([{ code: 'status_changed' }], 409);
    // The refund comes before the new status, because a refusal in giveBack must leave the order
    // unchanged.
    if (status === out) giveBack(visit, order);
    const changed = setStoreOrderStatus(authorOf(visit), order, status);
    tellBuyer(visit, changed);
    return orderAnswer(visit, changed);
  },
});
