/*
 * Turns a stock order into its two outward forms: the JSON:API answer and a printable paper.
 * orderAnswer wraps the resource from orderResource together with the products, labels and
 * supplier it points to, while lists build the same resource and add suppliersOf for a whole page.
 * orderPaperOf reads the same order but yields blocks of text, ready to be written as PDF or as
 * plain text. Nothing here changes an order.
 */
import type { Block, Document } from '#sandbox/documents/Document.ts';
import { labelResources, productResource } from '#sandbox/domains/catalog/inventory/productOnWire.ts';
import { supplierResource } from '#sandbox/domains/catalog/suppliers/supplierOnWire.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import { costOf, type StockOrder, totalCostOf } from '#sandbox/model/stockOrders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { payableQuantityOf } from '#src/catalog/wire.ts';
import { addressLine } from '#sandbox/engines/messages/addressLine.ts';

export function orderResource(tables: Tables, order: StockOrder) {
  const { id, referenceNumber, type, status, expectedDate, createdAt, supplierId } = order;
  // An order without a source location keeps null here, so the lookup runs only for an id that is
  // set.
  const place = (locationId: string | null) =>
    locationId && { id: locationId, name: teamNameOf(tables.locations.need(locationId)) };
  return resource(
    'inventory-orders',
    {
      id,
      referenceNumber,
      type,
      status,
      expectedDate,
      createdAt,
      location: place(order.locationId),
      sourceLocation: place(order.sourceLocationId),
      orderItems: order.lines.map(({ productId, ...line }) => ({ ...line, product: { id: productId } })),
      totalPrice: totalCostOf(order),
    },
    { supplier: supplierId ? link('inventory-product-suppliers', supplierId) : null },
  );
}

/**
 * Orders without a supplier fall out through the empty array, and the Set keeps one of each
 * supplier row. Three orders from one supplier and a transfer therefore give a single resource.
 */
export const suppliersOf = (tables: Tables, orders: readonly StockOrder[]) =>
  [...new Set(orders.flatMap(({ supplierId }) => tables.productSuppliers.get(supplierId) ?? []))].map(
    supplierResource,
  );

export function orderAnswer(visit: Visit, order: StockOrder, status = 200) {
  const { tables } = visit;
  // Two lines for the same product give one entry, because the Set compares the rows themselves.
  const products = [...new Set(order.lines.map(({ productId }) => tables.products.need(productId)))];
  // The labels of the products can contain the order's own supplier. It is filtered out there
  // because suppliersOf adds it at the end, and otherwise it would be included twice.
  const included = [
    ...products.map((product) => productResource(visit, product)),
    ...labelResources(visit, products).filter(
      ({ type, id }) => !(type.endsWith('suppliers') && id === order.supplierId),
    ),
    ...suppliersOf(tables, [order]),
  ];
  return jsonApi(orderResource(tables, order), { included }, status);
}

export function orderPaperOf({ tables, workspace, words }: Visit, order: StockOrder): Document {
  const { say, date } = words;
  const title = say('Stock order $1', order.referenceNumber);
  const money = (amount: string) => words.money(amount, workspace);
  // The supplier wins if there is one. The non-null assertion relies on an order without a
  // supplier having a source location, which is how the create route builds its transfers.
  const source =
    tables.productSuppliers.get(order.supplierId) ?? tables.locations.need(order.sourceLocationId!);
  const blocks: Block[] = [
    { text: workspace.name, style: 'title' },
    { text: title, style: 'strong', end: order.status === 'cancelled' ? say('CANCELED') : '' },
    { text: date(order.createdAt, workspace.timeZone), style: 'faded' },
    'gap',
    { text: say('From: $1', source.name) },
    { text: say('Deliver to: $1', addressLine(tables, tables.locations.need(order.locationId))) },
    ...(order.expectedDate ? [{ text: say('Expected by: $1', date(order.expectedDate)) }] : []),
    'rule',
    ...order.lines.flatMap((line): Block[] => {
      const product = tables.products.need(line.productId);
      // Facts that are empty or false are dropped before joining, so a line without a barcode
      // leaves no stray comma.
      const facts = [
        product.sku,
        product.barcode,
        say('$1 each', money(line.costPrice)),
        line.processed && say('received'),
      ];
      return [
        { text: `${payableQuantityOf(line)} × ${product.name}`, end: money(costOf(line)) },
        { text: facts.filter(Boolean).join(', '), style: 'faded' },
      ];
    }),
    'rule',
    { text: say('Total'), style: 'strong', end: money(totalCostOf(order)) },
  ];
  return { title, language: words.language, blocks };
}
