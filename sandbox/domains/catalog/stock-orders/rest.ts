import { readPaging } from '#sandbox/domains/catalog/inventory/paging.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { StockOrder } from '#sandbox/model/stockOrders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';

const orderResource = (tables: Tables, { lines, locationId, supplierId, ...order }: StockOrder) =>
  resource(
    'inventory-orders',
    {
      ...order,
      location: { id: locationId, name: tables.locations.need(locationId).name },
      totalPrice: addAmounts(...lines.map((line) => multiplyAmount(line.costPrice, line.orderedQuantity))),
    },
    { supplier: supplierId ? link('inventory-product-suppliers', supplierId) : null },
  );

export default restDomain({
  'GET /inventory/stock-orders': ({ tables, workspace, demand, query }) => {
    demand('PRODUCTS');
    const { asked, meta } = readPaging(query);
    const productId = query.get('productId');
    const { rows, total } = tables.stockOrderList(workspace.id, {
      ...asked,
      where: ({ lines }) => !productId || lines.some((line) => line.productId === productId),
    });
    return jsonApi(
      rows.map((order) => orderResource(tables, order)),
      { meta: meta(total) },
    );
  },
});
