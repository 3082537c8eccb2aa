/*
 * Runs stocktakes: starting one fixes the list of products to count, counts are entered item by
 * item, and ending it either books the differences or discards them. Routes for one stocktake go
 * through stocktakeOf for rights and location, and changes are also barred once it has ended.
 * Items have ids made of the stocktake and product ids, which links creating them to counting
 * them. Statistics accompany the answers about a single stocktake so that clients can follow
 * progress.
 */
import { readPaging } from '#sandbox/domains/catalog/inventory/paging.ts';
import { productResource } from '#sandbox/domains/catalog/inventory/productOnWire.ts';
import { isQuantity } from '#sandbox/domains/catalog/inventory/saveProduct.ts';
import { demandValid } from '#sandbox/http/sentFields.ts';
import { holderOfCode } from '#sandbox/engines/goods/products.ts';
import { reaches, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { stockOf } from '#sandbox/engines/goods/stock.ts';
import { bookDifferences, countItem, differenceOf, statisticsOf } from '#sandbox/engines/goods/stocktakes.ts';
import { attributesOf, jsonApi, link, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { type RestRequest, restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Stocktake, StocktakeItem } from '#sandbox/model/stocktakes.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { authorOf } from '#sandbox/world/author.ts';

interface Start extends Pick<Stocktake, 'name' | 'type' | 'locationId'> {
  /** For a partial stocktake: these products, or all except these. */
  products: { allSelected: boolean; ids: string[] };
}

/**
 * Keys are unknown because the query value is used as it comes. An absent or unlisted status finds
 * no test, and no status filter is passed on.
 */
const STATUS_TESTS = new Map<unknown, (item: StocktakeItem) => boolean>([
  ['counted', ({ count }) => count !== null],
  ['uncounted', ({ count }) => count === null],
  ['unmatched', (item) => differenceOf(item) !== 0],
]);

const stocktakeResource = (tables: Tables, { locationId, ...stocktake }: Stocktake) =>
  resource('inventory-stocktakes', {
    ...stocktake,
    location: { id: locationId, name: teamNameOf(tables.locations.need(locationId)) },
  });

const stocktakeAnswer = (tables: Tables, stocktake: Stocktake, status = 200) =>
  jsonApi(
    stocktakeResource(tables, stocktake),
    { meta: { statistics: statisticsOf(tables, stocktake) } },
    status,
  );

/**
 * Once an item is counted, the expected quantity is the one stored with the count, so later sales
 * don't alter it: expected 5 stays 5 even if the stock falls to 3. Until then it follows the
 * current stock. A counted quantity of null means not counted, while 0 is a real count.
 */
const itemResource = (
  { tables }: Visit,
  { locationId }: Stocktake,
  { id, stocktakeId, productId, count }: StocktakeItem,
) =>
  resource(
    'inventory-stocktake-items',
    {
      id,
      stocktakeId,
      stockId: `${productId}-${locationId}`,
      expectedQuantity: count?.expected ?? stockOf(tables, productId, locationId),
      countedQuantity: count?.counted ?? null,
    },
    { product: link('inventory-products', productId) },
  );

function stocktakeOf(visit: RestRequest) {
  visit.demand('PRODUCTS');
  const stocktake = visit.own(visit.tables.stocktakes, visit.params.id);
  visibleLocation(visit, stocktake.locationId);
  return stocktake;
}

/**
 * Guards counting and ending alike, since a completed stocktake has already booked its
 * differences.
 */
function refuseIfEnded({ status }: Stocktake) {
  if (status !== 'in_progress') throw refusedForm([{ code: 'stocktake_ended' }], 409);
}

export default restDomain({
  'GET /inventory/stocktakes': (visit) => {
    const { tables, workspace, demand, query } = visit;
    demand('PRODUCTS');
    const { asked, meta } = readPaging(query);
    const { rows, total } = tables.stocktakeList(workspace.id, {
      ...asked,
      descending: true,
      where: ({ locationId }) => reaches(visit, locationId),
    });
    return jsonApi(
      rows.map((row) => stocktakeResource(tables, row)),
      { meta: meta(total) },
    );
  },

  'GET /inventory/stocktakes/:id': (visit) => stocktakeAnswer(visit.tables, stocktakeOf(visit)),

  'POST /inventory/stocktakes': (visit) => {
    const {
      tables,
      workspace: { id: businessId },
      world,
      demand,
      body,
    } = visit;
    demand('PRODUCTS');
    const { name = '', type, locationId, products: chosen } = attributesOf<Start>(body);
    const location = visibleLocation(visit, locationId);
    demandValid({ name: name.trim() && name.length <= 255, type: type === 'full' || type === 'partial' });
    // A full stocktake may send no products, and a Set made from undefined is simply empty.
    const listed = new Set(chosen?.ids);
    // For a partial stocktake, allSelected reverses the meaning of the ids. With products A, B and
    // C and the id A, false selects A, and true selects B and C. If no choice was sent, nothing is
    // selected and the start is refused below. Products without tracked stock are left out in
    // every case.
    const products = tables.productList(businessId, {
      where: ({ id, trackQuantity }) =>
        trackQuantity && (type === 'full' || listed.has(id) !== Boolean(chosen?.allSelected)),
    }).rows;
    if (!products.length) throw refusedForm([{ code: 'no_products' }]);

    const stocktake = tables.stocktakes.add({
      id: tables.stocktakes.newId(businessId),
      businessId,
      locationId: location.id,
      name: name.trim(),
      type: type!,
      status: 'in_progress',
      revision: 0,
      createdAt: world.clock.now().toString(),
      endedAt: null,
    });
    // Every chosen product gets its row at once with no count, so the uncounted ones can be
    // listed. Name and codes are copied onto the row, and the item list sorts by that name unless
    // asked for the difference.
    for (const { id: productId, name: productName, barcode, sku } of products)
      tables.stocktakeItems.add({
        id: `${stocktake.id}-${productId}`,
        stocktakeId: stocktake.id,
        productId,
        productName,
        productCodes: `${barcode} ${sku}`,
        count: null,
      });
    return stocktakeAnswer(tables, stocktake, 201);
  },

  'PATCH /inventory/stocktakes/:id': (visit) => {
    const { tables } = visit;
    const stocktake = stocktakeOf(visit);
    const { status } = attributesOf<Stocktake>(visit.body);
    demandValid({ status: status === 'completed' || status === 'cancelled' });
    // Repeating the status it already has is answered without any change, so a completion sent
    // twice books once. This must come before refuseIfEnded, which would turn the repeat into a
    // 409.
    if (status === stocktake.status) return stocktakeAnswer(tables, stocktake);
    refuseIfEnded(stocktake);
    const author = authorOf(visit);
    // Booked while the stocktake is still in progress. If booking throws, the status isn't changed
    // and completing can be tried again. Canceling skips this step and leaves the stock alone.
    if (status === 'completed') bookDifferences(author, stocktake);
    const ended = tables.stocktakes.change(stocktake.id, { status, endedAt: author.now });
    return stocktakeAnswer(tables, ended);
  },

  'GET /inventory/stocktakes/:id/items': (visit) => {
    const { tables, query } = visit;
    const stocktake = stocktakeOf(visit);
    const { asked, meta } = readPaging(query);
    const barcode = query.get('barcode');
    // A barcode takes precedence over a product id. One that nobody holds gives undefined rather
    // than null, and the list below relies on the difference: undefined matches no item and gives
    // an empty list, while null means no product was asked for and the status filter applies.
    const wantedId = barcode
      ? holderOfCode(tables, stocktake.businessId, 'barcode', barcode)?.id
      : query.get('productId');
    const { rows, total } = tables.stocktakeItemList(stocktake.id, {
      ...asked,
      orderBy: query.get('sortBy') === 'difference' ? 'difference' : 'productName',
      where:
        wantedId === null ? STATUS_TESTS.get(query.get('status')) : ({ productId }) => productId === wantedId,
    });
    return jsonApi(
      rows.map((item) => itemResource(visit, stocktake, item)),
      {
        included: rows.map(({ productId }) => productResource(visit, tables.products.need(productId))),
        meta: { ...meta(total), statistics: statisticsOf(tables, stocktake) },
      },
    );
  },

  'POST /inventory/stocktakes/:id/items': (visit) => {
    const { tables } = visit;
    const stocktake = stocktakeOf(visit);
    refuseIfEnded(stocktake);
    const { productId, countedQuantity } = attributesOf<{
      productId: string;
      countedQuantity: number | null;
    }>(visit.body);
    // Null is a valid value and takes an earlier count back, leaving the item uncounted.
    demandValid({ countedQuantity: countedQuantity === null || isQuantity(countedQuantity) });
    // The id is built the same way as when the stocktake was started, so only products chosen then
    // have a row to count.
    const item = tables.stocktakeItems.need(`${stocktake.id}-${productId}`);
    countItem(authorOf(visit), stocktake, item, countedQuantity ?? null);
    visit.world.publish({ table: 'stocktakes', businessId: stocktake.businessId, ids: [stocktake.id] });
    // Item and stocktake are read again after countItem, so the answer and its statistics include
    // the new count.
    return jsonApi(itemResource(visit, stocktake, tables.stocktakeItems.need(item.id)), {
      meta: { statistics: statisticsOf(tables, tables.stocktakes.need(stocktake.id)) },
    });
  },
});
