// The life of a stock order. Stock moves only when goods are received; a transfer leaves its source then, too.
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { StockOrder, StockOrderEvent, StockOrderLine } from '#sandbox/model/stockOrders.ts';
import { isAwaited, isOpenStockOrder } from '#src/catalog/wire.ts';
import { type Move, moveStock } from './stock.ts';
import type { Writer } from '#sandbox/world/author.ts';

/**
 * Callers say what happened; changeOrder adds the time and the employee.
 */
type Happening = Omit<StockOrderEvent, 'at' | 'employeeId'>;
export type Route = Pick<
  StockOrder,
  'businessId' | 'type' | 'locationId' | 'supplierId' | 'sourceLocationId'
>;
export type OrderedItem = Pick<StockOrderLine, 'productId' | 'costPrice' | 'orderedQuantity'>;
export type ReceivedItem = Pick<StockOrderLine, 'id' | 'costPrice' | 'receivedQuantity'>;

const conflict = (code: string) => refusedForm([{ code }], 409);

function demandOpen({ status }: StockOrder) {
  if (!isOpenStockOrder(status)) throw conflict('order_closed');
}

/**
 * Stores the changes and publishes them. History and updatedAt are spread last, so a caller can't
 * set them through `changes`. Without a happening the history stays as it was, but updatedAt still
 * moves.
 */
export function changeOrder(
  { tables, now: at, employeeId, publish }: Writer,
  order: StockOrder,
  changes: Partial<StockOrder>,
  happening?: Happening,
) {
  const last = order.history.at(-1);
  // One person's edits in a row are one entry.
  const goesOn = happening?.type === 'updated' && last?.type === 'updated' && last.employeeId === employeeId;
  // A continued edit replaces the last entry instead of joining it, so the entry carries the time
  // of the latest edit. Three edits in a row by one employee leave one entry; an edit by a
  // colleague in between starts another.
  const history = happening
    ? [...(goesOn ? order.history.slice(0, -1) : order.history), { ...happening, at, employeeId }]
    : order.history;
  const changed = tables.stockOrders.change(order.id, { ...changes, history, updatedAt: at });
  publish({ table: 'stockOrders', businessId: order.businessId, ids: [order.id] });
  return changed;
}

export function startOrder(author: Writer, route: Route) {
  const { tables, now } = author;
  // Purchases and transfers are numbered separately: with two purchases and five transfers in the
  // list, the next purchase is P3 and the next transfer T6.
  const number = tables.stockOrdersOf(route.businessId).filter(({ type }) => type === route.type).length + 1;
  const draft = tables.stockOrders.add({
    ...route,
    id: tables.stockOrders.newId(route.businessId),
    referenceNumber: `${route.type === 'purchase' ? 'P' : 'T'}${number}`,
    status: 'draft',
    expectedDate: null,
    lines: [],
    history: [],
    createdAt: now,
    updatedAt: now,
    deletedAt: null,
  });
  // The draft is added with an empty history; this call writes its first entry and publishes the
  // order.
  return changeOrder(author, draft, {}, { type: 'created' });
}

/** Edits of a draft aren't recorded in its history. */
export function editOrder(author: Writer, order: StockOrder, changes: Partial<StockOrder>) {
  demandOpen(order);
  return changeOrder(author, order, changes, order.status === 'draft' ? undefined : { type: 'updated' });
}

const openLine = (item: OrderedItem): StockOrderLine => ({
  ...item,
  id: crypto.randomUUID(),
  receivedQuantity: 0,
  processed: false,
});

/** Changes each product's open line, or gives it one. Other lines stay. */
export function setItems(author: Writer, order: StockOrder, items: readonly OrderedItem[]) {
  // A copy, because editOrder may still refuse the change, and the order passed in must then keep
  // its lines.
  const lines = [...order.lines];
  for (const item of items) {
    // Received lines are passed over, so ordering a product again after it arrived adds a line. An
    // open line keeps its id and takes the new price and quantity. If a product comes twice in
    // `items`, the later one wins.
    const at = lines.findIndex((line) => !line.processed && line.productId === item.productId);
    if (at < 0) lines.push(openLine(item));
    else lines[at] = { ...lines[at]!, ...item };
  }
  return editOrder(author, order, { lines });
}

export function removeLine(author: Writer, order: StockOrder, lineId: string) {
  demandOpen(order);
  if (order.lines.find(({ id }) => id === lineId)?.processed) throw conflict('already_received');
  const lines = order.lines.filter(({ id }) => id !== lineId);
  // Removing the line that waits for the rest completes the order: of 10 pieces 6 came, the line
  // for the other 4 goes, and what remains is all processed. The length check is needed because
  // `every` is true for an empty list, which would turn an emptied draft into a received order.
  return lines.length && lines.every(({ processed }) => processed)
    ? changeOrder(author, order, { lines, status: 'received' }, { type: 'received' })
    : editOrder(author, order, { lines });
}

export function placeOrder(author: Writer, order: StockOrder) {
  // Placing an order twice returns it as it is, without a second history entry.
  if (order.status === 'ordered') return order;
  if (order.status !== 'draft') throw conflict('order_closed');
  if (!order.lines.length || order.lines.some(({ orderedQuantity }) => !orderedQuantity))
    throw refusedForm([{ code: 'invalid', field: 'items' }]);
  return changeOrder(author, order, { status: 'ordered' }, { type: 'ordered' });
}

/** What has been received stays on the shelf. */
export function cancelOrder(author: Writer, order: StockOrder) {
  if (order.status === 'cancelled') return order;
  if (!isAwaited(order.status)) throw conflict('order_closed');
  // Once a part has come, the order costs what came.
  const lines = order.lines.some(({ processed }) => processed)
    ? order.lines.map((line) => ({ ...line, processed: true }))
    : order.lines;
  return changeOrder(author, order, { lines, status: 'cancelled' }, { type: 'cancelled' });
}

/**
 * A purchase is one incoming move with its price, which averageCostOf mixes into the average. A
 * transfer is two moves that cancel out in the product's total; they carry no price, so the
 * average cost stays the same.
 */
function movesOf(
  order: StockOrder,
  { productId, receivedQuantity: quantity, costPrice }: StockOrderLine,
): Move[] {
  const { id: sourceId, locationId, sourceLocationId } = order;
  if (!sourceLocationId)
    return [{ productId, locationId, quantity, costPrice, sourceId, reason: 'stock_order' }];
  return [
    { productId, locationId: sourceLocationId, quantity: -quantity, sourceId, reason: 'transfer' },
    { productId, locationId, quantity, sourceId, reason: 'transfer' },
  ];
}

/** If fewer pieces arrive than ordered, a new line waits for the rest, unless the receipt completes the order. */
export function receive(
  author: Writer,
  order: StockOrder,
  items: readonly ReceivedItem[],
  completes: boolean,
) {
  const isOpen = ({ id }: ReceivedItem) => order.lines.some((line) => line.id === id && !line.processed);
  // These checks come before moveStock: an error after it would leave stock moved for an order
  // that still waits. A receipt sent twice is refused here, since its lines are processed by then.
  if (!items.every(isOpen)) throw conflict('already_received');
  if (!isAwaited(order.status)) throw conflict('order_closed');

  const arrived: StockOrderLine[] = [];
  const lines = order.lines.flatMap((line) => {
    const item = items.find(({ id }) => id === line.id);
    // A line that isn't in the receipt stays as it is, unless the receipt completes the order.
    // Then it is closed too, with nothing received.
    if (!item) return { ...line, processed: line.processed || completes };
    const received = { ...line, ...item, processed: true };
    arrived.push(received);
    // With 10 ordered and 6 received, 4 are missing and get a new open line at the price of this
    // receipt. With 12 received the result is -2, and no line is added.
    const missing = line.orderedQuantity - item.receivedQuantity;
    return completes || missing <= 0
      ? received
      : [
          received,
          openLine({ productId: line.productId, costPrice: item.costPrice, orderedQuantity: missing }),
        ];
  });
  moveStock(
    author,
    arrived.flatMap((line) => movesOf(order, line)),
  );
  // The status doubles as the type of the history entry, whose goods list just what came this
  // time.
  const status = lines.every(({ processed }) => processed) ? 'received' : 'partially_received';
  const goods = arrived.map(({ productId, receivedQuantity: quantity }) => ({ productId, quantity }));
  return changeOrder(author, order, { lines, status }, { type: status, goods });
}
