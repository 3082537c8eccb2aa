// Products that a client takes along before everything is paid. They leave the stock at once, and the sale takes the rest.
import { moveStock } from '#sandbox/engines/goods/stock.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Writer } from '#sandbox/world/author.ts';

type Pieces = Map<string, number>;

/** The pieces of each product that have left the stock with an order, before it was a sale. */
function takenWith(tables: Tables, orderId: string | null): Pieces {
  const taken: Pieces = new Map();
  for (const { productId, quantity } of orderId ? tables.stockMovementsOfOrder(orderId) : [])
    taken.set(productId, (taken.get(productId) ?? 0) - quantity);
  return taken;
}

type Line = Pick<Item, 'type' | 'catalogId' | 'quantity'>;

function piecesIn(items: readonly Line[]): Pieces {
  const pieces: Pieces = new Map();
  for (const { type, catalogId, quantity } of items)
    if (type === 'PRODUCT') pieces.set(catalogId, (pieces.get(catalogId) ?? 0) + quantity);
  return pieces;
}

/** What has yet to leave the stock for these items, beyond what has left with the order; less than zero if it comes back. */
export function missingPieces(tables: Tables, orderId: string | null, items: readonly Line[]) {
  const [taken, wanted] = [takenWith(tables, orderId), piecesIn(items)];
  return [...new Set([...taken.keys(), ...wanted.keys()])].map((productId) => ({
    productId,
    pieces: (wanted.get(productId) ?? 0) - (taken.get(productId) ?? 0),
  }));
}

/** Whether the client leaves with it. While a card is read, they wait; what nobody has saved is still on the shelf. */
const isTakenAlong = (tables: Tables, { id, status, isUnsaved, isIdle }: Order) =>
  status === 'OPEN' &&
  !isIdle &&
  (!isUnsaved ||
    tables
      .paymentsOfOrder(id)
      .some((one) => one.paymentMethodType === 'PAY_BY_LINK' && one.status === 'PENDING_AUTHORIZATION'));

/** Call it whenever an order is saved that isn't a sale: what was taken out of it, or all if it is canceled, comes back. */
export function moveTakenGoods(author: Writer, order: Order) {
  const { tables } = author;
  const { id: orderId, locationId, clientId, type, status, items } = order;
  if (type === 'PURCHASE_ORDER' || status === 'COMPLETED') return;
  const moves = missingPieces(tables, orderId, isTakenAlong(tables, order) ? items : []);
  moveStock(
    author,
    moves.map(({ productId, pieces }) => ({
      productId,
      locationId,
      clientId,
      orderId,
      reason: pieces > 0 ? 'sale' : 'void',
      sourceId: null,
      quantity: -pieces,
    })),
  );
}
