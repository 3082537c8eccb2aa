/*
 * Shows how a product's stock moved and in which sales it was sold, and books manual corrections.
 * The two reading routes build their full result first, newest at the top, and then cut out a
 * page, so the total covers everything. The correction route checks the request, compares the
 * stock with what the person saw, and only then hands one movement to moveStock.
 */
import { readPaging } from '#sandbox/domains/catalog/inventory/paging.ts';
import { productResource } from '#sandbox/domains/catalog/inventory/productOnWire.ts';
import { isQuantity } from '#sandbox/domains/catalog/inventory/saveProduct.ts';
import { demandValid, isAmount } from '#sandbox/http/sentFields.ts';
import { clientNames, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { moveStock, stockHistoryOf, stockOf } from '#sandbox/engines/goods/stock.ts';
import { attributesOf, jsonApi, link, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { STOCK_CORRECTION_REASONS, type StockReason } from '#src/catalog/wire.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Correction {
  productId: string;
  locationId: string;
  /** Negative to take stock away. */
  quantity: number;
  /** The quantity that the person saw. If two people correct the same shelf, the second is told. */
  seenQuantity: number;
  reason: StockReason;
  costPrice: string;
}

/**
 * An unknown client and a visitor without the right to see customers both give null, so callers
 * can't tell the two apart and the row itself is still shown.
 */
function clientNameOf(visit: Visit, id: string | null | undefined) {
  const client = visit.tables.clients.get(id);
  return client && visit.may('CUSTOMERS') ? clientNames(visit)(client) : null;
}

export default restDomain({
  'GET /inventory/products/:id/quantity-adjustments': (visit) => {
    const { tables, own, demand, params, query } = visit;
    demand('PRODUCTS');
    const { cut, meta } = readPaging(query);
    // Reversed before the page is cut, so page one starts at the end of the history. toReversed
    // makes a copy and leaves the array it was given as it was.
    const history = stockHistoryOf(tables, own(tables.products, params.id).id).toReversed();
    const lines = cut(history);
    // Collects the employees of this page only, each once. Movements without an employee add
    // nothing.
    const employees = new Set(lines.flatMap(({ employeeId }) => employeeId ?? []));
    // The remaining fields are gathered in behind to find the source: the movement's own sourceId
    // first, then the sale of its order, otherwise null.
    return jsonApi(
      lines.map(({ id, quantity, stockAfter, reason, locationId, clientId, employeeId, at, ...behind }) =>
        resource(
          'inventory-quantity-adjustments',
          {
            id,
            quantity,
            stockAfter,
            reason,
            locationId,
            sourceId: behind.sourceId ?? tables.orders.get(behind.orderId)?.saleId ?? null,
            customerId: clientId ?? null,
            customerName: clientNameOf(visit, clientId),
            createdAt: at,
          },
          { employee: employeeId ? link('inventory-employees', employeeId) : null },
        ),
      ),
      {
        included: [...employees].map((id) => resource('inventory-employees', { id })),
        meta: meta(history.length),
      },
    );
  },

  'GET /inventory/products/:id/sales': (visit) => {
    const { tables, own, demand, params, query, workspace } = visit;
    demand('PRODUCTS');
    const productId = own(tables.products, params.id).id;
    const { cut, meta } = readPaging(query);
    // An item counts only if both its type and its catalog id match, and sales left without items
    // are dropped. This happens before paging, so the total counts sales of this product rather
    // than all sales.
    const sold = tables
      .salesOf(workspace.id)
      .map((sale) => ({
        sale,
        items: sale.items.filter(({ type, catalogId }) => type === 'PRODUCT' && catalogId === productId),
      }))
      .filter(({ items }) => items.length)
      .toSorted((a, b) => Date.parse(b.sale.createdAt) - Date.parse(a.sale.createdAt));
    // Quantity and price cover only this product's items: lines of 1 and 2 pieces show as 3. A
    // voided sale shows as VOIDED even if it is also a refund, and the payment status is used only
    // when it is neither.
    return jsonApi(
      cut(sold).map(({ sale, items }) =>
        resource('inventory-product-sales', {
          id: sale.id,
          receiptNumber: sale.receiptNumber,
          locationId: sale.locationId,
          createdAt: sale.createdAt,
          status: sale.voidance ? 'VOIDED' : sale.originalSaleId ? 'REFUND' : sale.paymentStatus,
          customerName: clientNameOf(visit, sale.clientId),
          quantity: items.reduce((sum, { quantity }) => sum + quantity, 0),
          totalPrice: addAmounts(...items.map(({ gross }) => gross)),
        }),
      ),
      { meta: meta(sold.length) },
    );
  },

  'POST /inventory/stock-corrections': (visit) => {
    const { tables, own, demand, body } = visit;
    demand('PRODUCTS');
    const { quantity = 0, seenQuantity, reason, costPrice, ...place } = attributesOf<Correction>(body);
    const product = own(tables.products, place.productId);
    const locationId = visibleLocation(visit, place.locationId).id;
    // The sign of the quantity selects the list of allowed reasons, so a reason for an increase
    // can't explain a loss unless it is on both lists.
    const reasons: readonly unknown[] = STOCK_CORRECTION_REASONS[quantity > 0 ? 'increase' : 'decrease'];
    // Zero is refused because it is falsy. The limits of isQuantity apply to the size without its
    // sign, so -3 is checked as 3. The product must be one whose stock is tracked.
    demandValid({
      productId: product.trackQuantity && !product.deletedAt,
      quantity: Number.isInteger(quantity) && quantity && isQuantity(Math.abs(quantity)),
      reason: reasons.includes(reason),
      costPrice: costPrice === undefined || isAmount(costPrice),
    });
    const stock = stockOf(tables, product.id, locationId);
    // If the person saw 10 and 8 are left, the correction is refused and the answer carries 8, so
    // the client can show the new number. An absent seenQuantity never equals a number and is
    // refused too. The comparison has to come before moveStock, which changes the stock.
    if (stock !== seenQuantity)
      throw refusedForm([{ code: 'stock_changed', meta: { quantity: stock } }], 409);
    moveStock(authorOf(visit), [
      { productId: product.id, locationId, quantity, reason: reason!, costPrice, sourceId: null },
    ]);
    return jsonApi(productResource(visit, product));
  },
});
