/*
 * Serves the REST routes for stock orders, from draft to receipt, with email, PDF and history
 * feed. Routes for a single order first fetch it through visibleOrder for reading or
 * changeableOrder for changing, then check the sent fields, and leave the change itself to the
 * stock order engine. Most of these changes answer with the order as the engine returns it. The
 * list has no single order to check, so filterOf applies the same location rule to each row
 * instead.
 */
import { writeText } from '#sandbox/documents/Document.ts';
import { writePdf } from '#sandbox/documents/writePdf.ts';
import { feedAnswer } from '#sandbox/domains/catalog/inventory/feedOnWire.ts';
import { readPaging } from '#sandbox/domains/catalog/inventory/paging.ts';
import { isQuantity } from '#sandbox/domains/catalog/inventory/saveProduct.ts';
import { demandValid, isAmount, undeleted, readText } from '#sandbox/http/sentFields.ts';

import { reaches, visibleLocation } from '#sandbox/engines/access/sight.ts';
import {
  cancelOrder,
  changeOrder,
  editOrder,
  type OrderedItem,
  placeOrder,
  receive,
  type ReceivedItem,
  removeLine,
  type Route,
  setItems,
  startOrder,
} from '#sandbox/engines/goods/stockOrders.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { StockOrder } from '#sandbox/model/stockOrders.ts';
import { fileAddress, storeFile } from '#sandbox/storage/storage.ts';
import { fold } from '#sandbox/world/List.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { orderAnswer, orderPaperOf, orderResource, suppliersOf } from './orderOnWire.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * A purchase has no source location, so it yields one id and a transfer yields two. The flat call
 * removes the empty array that stands in for the null.
 */
const placesOf = ({ locationId, sourceLocationId }: StockOrder) =>
  [locationId, sourceLocationId ?? []].flat();
/**
 * One reachable end is enough.
 */
const sees = (visit: Visit, order: StockOrder) => placesOf(order).some((id) => reaches(visit, id));

/** Both ends of a transfer see it. */
function visibleOrder(visit: RestRequest) {
  visit.demand('PRODUCTS');
  // The lookup goes through the visitor's own business and passes over deleted orders before the
  // locations are compared, so the 403 below concerns only orders that exist there.
  const order = undeleted(visit.own(visit.tables.stockOrders, visit.params.id));
  if (!sees(visit, order)) throw new Refusal(403, 'You don’t have access to this location.');
  return order;
}

/** Only the receiving end changes it. */
function changeableOrder(visit: RestRequest) {
  const order = visibleOrder(visit);
  // The result is dropped, as the call is there for its check. Someone who reaches only the source
  // of a transfer passes visibleOrder and is stopped here.
  visibleLocation(visit, order.locationId);
  return order;
}

function filterOf(visit: RestRequest) {
  const { tables, query } = visit;
  // A parameter that isn't sent admits every order. Values separated by commas are alternatives,
  // while different parameters must all hold: status=draft,ordered with a productId gives orders
  // in either status that have that product on some line. A null supplier equals no wanted text,
  // so transfers drop out once supplierIds is sent.
  const admits = (name: string, ...values: (string | null)[]) =>
    !query.get(name) ||
    query
      .get(name)!
      .split(',')
      .some((wanted) => values.includes(wanted));
  const search = fold(query.get('search') ?? '').trim();
  // Reference number and supplier name are folded into one text, so a search can hit either. Both
  // sides must go through fold, or differences that it levels out would prevent a match.
  return (order: StockOrder) =>
    sees(visit, order) &&
    admits('locationIds', ...placesOf(order)) &&
    admits('supplierIds', order.supplierId) &&
    admits('orderType', order.type) &&
    admits('status', order.status) &&
    admits('productId', ...order.lines.map(({ productId }) => productId)) &&
    fold(`${order.referenceNumber} ${tables.productSuppliers.get(order.supplierId)?.name ?? ''}`).includes(
      search,
    );
}

/**
 * Reads the item list for setting lines and for receipts. An absent list becomes an empty one and
 * is refused like an empty one. Each item must be truthy before isValid looks into it, since
 * reading a field of null would throw. isValid may return any value, as only its truthiness
 * counts.
 */
function sentItems<Item>({ body }: RestRequest, isValid: (item: Item) => unknown) {
  const { items = [] } = attributesOf<{ items: Item[] }>(body);
  demandValid({
    items: Array.isArray(items) && items.length && items.every((item) => item && isValid(item)),
  });
  return items;
}

export default restDomain({
  'GET /inventory/stock-orders': (visit) => {
    const { tables, workspace, demand, query } = visit;
    demand('PRODUCTS');
    const { asked, meta } = readPaging(query);
    // The list gets no search of its own because filterOf already searches, including the
    // supplier's name.
    const { rows, total } = tables.stockOrderList(workspace.id, {
      ...asked,
      search: null,
      where: filterOf(visit),
      orderBy: query.get('sortBy') as never,
    });
    // Suppliers are gathered from the rows of this page only, not from all matches.
    return jsonApi(
      rows.map((order) => orderResource(tables, order)),
      { included: suppliersOf(tables, rows), meta: meta(total) },
    );
  },

  'POST /inventory/stock-orders': (visit) => {
    const { tables, workspace, own, demand } = visit;
    demand('PRODUCTS');
    const { type, ...sent } = attributesOf<Route>(visit.body);
    // A transfer can't start and end at the same location. A purchase normally sends no source,
    // and undefined differs from its location id, so it passes.
    demandValid({
      type: type === 'purchase' || type === 'transfer',
      sourceLocationId: sent.sourceLocationId !== sent.locationId,
    });
    // The type decides which origin is read, and the other is stored as null even if it was sent.
    // The lookups run while the argument is built, so one that throws leaves no order behind.
    const order = startOrder(authorOf(visit), {
      businessId: workspace.id,
      type: type!,
      locationId: visibleLocation(visit, sent.locationId).id,
      supplierId: type === 'purchase' ? undeleted(own(tables.productSuppliers, sent.supplierId)).id : null,
      sourceLocationId: type === 'transfer' ? visibleLocation(visit, sent.sourceLocationId).id : null,
    });
    return orderAnswer(visit, order, 201);
  },

  'GET /inventory/stock-orders/:id': (visit) => orderAnswer(visit, visibleOrder(visit)),

  'PATCH /inventory/stock-orders/:id': (visit) => {
    const order = changeableOrder(visit);
    // Leaving the date out means the same as sending null: the expected date is cleared.
    const { expectedDate = null } = attributesOf<StockOrder>(visit.body);
    // The pattern checks the form, and Date.parse catches impossible values. 2024-13-01 has the
    // right form but gives NaN, which is falsy and is refused.
    demandValid({
      expectedDate:
        expectedDate === null || (/^\d{4}-\d\d-\d\d$/.test(expectedDate) && Date.parse(expectedDate)),
    });
    return orderAnswer(visit, editOrder(authorOf(visit), order, { expectedDate }));
  },

  'DELETE /inventory/stock-orders/:id': (visit) => {
    const order = changeableOrder(visit);
    // Only drafts can be deleted. Once placed, an order can end by being canceled or received, but
    // it stays on record.
    if (order.status !== 'draft') throw refusedForm([{ code: 'not_a_draft' }], 409);
    const author = authorOf(visit);
    // The row is kept and marked with the time of deletion, which is what the undeleted check in
    // visibleOrder looks for.
    changeOrder(author, order, { deletedAt: author.now });
    return noContent();
  },

  'PUT /inventory/stock-orders/:id/status': (visit) => {
    const order = changeableOrder(visit);
    const { status } = attributesOf<StockOrder>(visit.body);
    // Only these two statuses can be set directly. An order becomes received through the receipts
    // route.
    demandValid({ status: status === 'ordered' || status === 'cancelled' });
    return orderAnswer(visit, (status === 'ordered' ? placeOrder : cancelOrder)(authorOf(visit), order));
  },

  'PUT /inventory/stock-orders/:id/items': (visit) => {
    const order = changeableOrder(visit);
    // Every product is looked up in the visitor's own business, and only the three named fields
    // are passed on. The cost price may arrive as a number and is turned into text, so 4 becomes
    // '4'.
    const items = sentItems<OrderedItem>(
      visit,
      (item) => isAmount(item.costPrice) && isQuantity(item.orderedQuantity),
    ).map(({ productId, costPrice, orderedQuantity }) => ({
      productId: visit.own(visit.tables.products, productId).id,
      costPrice: String(costPrice),
      orderedQuantity,
    }));
    return orderAnswer(visit, setItems(authorOf(visit), order, items));
  },

  'DELETE /inventory/stock-orders/:id/items/:itemId': (visit) =>
    orderAnswer(visit, removeLine(authorOf(visit), changeableOrder(visit), visit.params.itemId!)),

  'POST /inventory/stock-orders/:id/receipts': (visit) => {
    const order = changeableOrder(visit);
    // The quantity itself ends the check, so a receipt of 0 pieces is falsy and refused. One bad
    // item refuses the whole receipt.
    const items = sentItems<ReceivedItem>(
      visit,
      ({ costPrice, receivedQuantity }) =>
        isAmount(costPrice) && isQuantity(receivedQuantity) && receivedQuantity,
    ).map(({ id, costPrice, receivedQuantity }) => ({ id, costPrice: String(costPrice), receivedQuantity }));
    const { completes } = attributesOf<{ completes: boolean }>(visit.body);
    // Only a literal true closes the order. Without it, lines that haven't come stay open for a
    // later receipt.
    return orderAnswer(visit, receive(authorOf(visit), order, items, completes === true));
  },

  'POST /inventory/stock-orders/:id/emails': (visit) => {
    const { tables, workspace, world, body } = visit;
    const order = changeableOrder(visit);
    // A field that wasn't sent is read as empty text, so the checks below can treat both cases
    // alike.
    const sent = (field: string, limit = 255) =>
      readText(attributesOf<Record<string, unknown>>(body)[field] ?? '', field, limit);
    const [to, replyTo, subject, message] = [
      sent('supplierEmail'),
      sent('senderEmail'),
      sent('subject'),
      sent('message', 5000),
    ];
    // The sender's address may be left out but must be valid if given. Subject and message are
    // their own checks, since an empty text is falsy.
    demandValid({ supplierEmail: isEmail(to), senderEmail: !replyTo || isEmail(replyTo), subject, message });
    // This comes before the paper is built and stored, so a refused draft leaves no file behind.
    if (order.status === 'draft') throw refusedForm([{ code: 'not_placed' }], 409);

    const paper = orderPaperOf(visit, order);
    const file = {
      businessId: workspace.id,
      name: `stock_order_${order.referenceNumber}.pdf`,
      type: 'application/pdf',
    };
    // For a purchase the PDF is stored and its address goes into the mail. For a transfer no file
    // is stored, and the paper is written into the mail as plain text.
    const enclosed =
      order.type === 'purchase'
        ? fileAddress(visit, storeFile(tables, { ...file, bytes: writePdf(paper) }).id)
        : writeText(paper);
    world.send({ businessId: workspace.id, languageCode: null }, () => ({
      kind: 'email',
      to,
      replyTo,
      subject,
      text: `${message}\n\n${enclosed}`,
    }));
    // No field of the order changes. The call passes on only the event that it was sent, and to
    // whom.
    changeOrder(authorOf(visit), order, {}, { type: 'sent', email: to });
    return noContent();
  },

  'GET /inventory/stock-orders/:id/pdf': (visit) => ({
    status: 200,
    headers: { 'Content-Type': 'application/pdf' },
    body: writePdf(orderPaperOf(visit, visibleOrder(visit))),
  }),

  'GET /inventory/stock-orders/:id/feed': (visit) => {
    const { tables } = visit;
    const { id, locationId, history } = visibleOrder(visit);
    // Stored events name products by id, so the names are looked up now and a renamed product
    // appears under its current name. Events without goods keep goods undefined. Each event gets
    // the receiving location, also for a transfer.
    const named = history.map(({ goods, ...event }) => ({
      ...event,
      locationId,
      goods: goods?.map(({ productId, quantity }) => ({
        name: tables.products.need(productId).name,
        quantity,
      })),
    }));
    return feedAnswer(tables, `stock-order-${id}`, named);
  },
});
