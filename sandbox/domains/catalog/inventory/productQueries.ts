/*
 * Turns the query string of a product list into a filter, a sort order and one page of rows.
 * `filterOf` joins the filters that were asked for into a single predicate, which `pageOfProducts`
 * hands to `tables.productList`. Orders that are product fields are left to that call along with
 * the paging. Category, supplier and quantity have to be calculated, so there all matching rows
 * are read, sorted and only then cut. The stock filter and the stock order both count through
 * `quantityIn`, so they agree on the locations.
 */
import { LABEL_TABLES, type LabelKind } from '#sandbox/engines/goods/products.ts';
import { isLowInStock, stockOf } from '#sandbox/engines/goods/stock.ts';
import type { Product } from '#sandbox/model/products.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { readPaging } from './paging.ts';
import { type ProductFilters, WITHOUT_LABEL } from '#src/catalog/wire.ts';

/**
 * A missing parameter gives an empty list, and `a,,b` gives a and b, because empty pieces are
 * dropped.
 */
const idsIn = (query: URLSearchParams, name: string) => query.get(name)?.split(',').filter(Boolean) ?? [];

function quantityIn(tables: Tables, query: URLSearchParams) {
  const locationIds = idsIn(query, 'locationIds');
  // With two chosen locations that hold 3 and 4 pieces, this gives 7.
  return ({ id }: Product) =>
    locationIds.length
      ? locationIds.reduce((sum, place) => sum + stockOf(tables, id, place), 0)
      : stockOf(tables, id);
}

/** False without that filter. */
type Test = false | ((product: Product) => boolean);

/** The list's filters, also used for actions on "all" products of the list. */
export function filterOf(tables: Tables, query: URLSearchParams) {
  // Only the exact text `true` switches a filter on; `false` or `1` count as not asked.
  const isOn = (name: keyof ProductFilters) => query.get(name) === 'true';
  const [barcode, locationIds] = [query.get('barcode'), idsIn(query, 'locationIds')];
  const productIds = new Set(idsIn(query, 'productIds'));
  const quantityOf = quantityIn(tables, query);

  function isLabelled(kind: LabelKind): Test {
    const ids = idsIn(query, `${kind}Ids`);
    // Products without this label are looked up under WITHOUT_LABEL, so they can be asked for
    // together with real ids.
    return ids.length > 0 && ((product) => ids.includes(product[`${kind}Id`] ?? WITHOUT_LABEL));
  }
  // The record type demands an entry for each filter name, so a filter added to ProductFilters
  // doesn't compile until it has its test here.
  const tests: Record<keyof ProductFilters, Test> = {
    categoryIds: isLabelled('category'),
    brandIds: isLabelled('brand'),
    supplierIds: isLabelled('supplier'),
    productIds: productIds.size > 0 && (({ id }) => productIds.has(id)),
    barcode: Boolean(barcode) && ((product) => product.barcode === barcode),
    salesEnabled: isOn('salesEnabled') && ((product) => product.salesEnabled),
    outOfStockOnly:
      isOn('outOfStockOnly') && ((product) => product.trackQuantity && quantityOf(product) <= 0),
    lowStock: isOn('lowStock') && ((product) => isLowInStock(tables, product, locationIds)),
    locationIds:
      locationIds.length > 0 &&
      (({ id, trackQuantity, reorderPoints }) =>
        !trackQuantity ||
        reorderPoints.some(({ location }) => locationIds.includes(location)) ||
        tables.stockMovementsOf(id).some(({ locationId }) => locationIds.includes(locationId))),
  };
  const asked = Object.values(tests).filter((test) => test !== false);
  // Filters narrow each other: a product has to pass each one that was asked for.
  return asked.length ? (product: Product) => asked.every((test) => test(product)) : undefined;
}

const KEPT_ORDERS = new Map([
  ['created_at', 'createdAt'],
  ['updated_at', 'updatedAt'],
  ['retail_price', 'retailPrice'],
] as const);

/** The key for orders that aren't a field of the product and have to be calculated. */
function sortKeyOf(
  tables: Tables,
  query: URLSearchParams,
): ((product: Product) => string | number) | undefined {
  const sortBy = query.get('sortBy');
  if (sortBy === 'category' || sortBy === 'supplier')
    return (product) => fold(tables[LABEL_TABLES[sortBy]].get(product[`${sortBy}Id`])?.name ?? '');
  if (sortBy !== 'quantity') return undefined;
  const quantityOf = quantityIn(tables, query);
  // Products without tracked stock count as endless, so they come last when ascending and first
  // when descending.
  return (product) => (product.trackQuantity ? quantityOf(product) : Infinity);
}

export function pageOfProducts(tables: Tables, businessId: string, query: URLSearchParams) {
  const { asked, cut, meta } = readPaging(query);
  const where = filterOf(tables, query);
  const keyOf = sortKeyOf(tables, query);
  if (!keyOf) {
    const orderBy = KEPT_ORDERS.get(query.get('sortBy') as never);
    const { rows, total } = tables.productList(businessId, { ...asked, where, orderBy });
    return { rows, meta: meta(total) };
  }
  const way = asked.descending ? -1 : 1;
  // Equal keys give 0 and the sort is stable, so ties keep the order of `productList` in both
  // directions.
  const sorted = tables
    .productList(businessId, { search: asked.search, where })
    .rows.map((product) => ({ product, key: keyOf(product) }))
    .toSorted((a, b) => (a.key < b.key ? -way : a.key > b.key ? way : 0));
  // The total is the number of all matches, not of the rows on this page.
  return { rows: cut(sorted).map(({ product }) => product), meta: meta(sorted.length) };
}
