/*
 * Answers the REST routes for products: lists and counts, single products, photo uploads and bulk
 * operations. The list and the bulk operations share `filterOf`, so an action on all products
 * picks them by the same rules as the list. Reading and editing a product go through
 * `liveProduct`, which refuses deleted ones, and saving is left to `saveProduct`. Single and bulk
 * deletion both end in `deleteProducts`, which deals with packages first and then only marks the
 * rows.
 */
import { endPackagesWith } from '#sandbox/domains/catalog/editing/prepaidUse.ts';
import { demandValid } from '#sandbox/http/sentFields.ts';
import { isConfirmedIn } from '#sandbox/http/dependents.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Product } from '#sandbox/model/products.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { labelResources, productResource } from './productOnWire.ts';
import { filterOf, pageOfProducts } from './productQueries.ts';
import { readLabels, saveProduct, type SentLabels, type SentProduct } from './saveProduct.ts';

interface BulkOperation {
  action: 'update' | 'delete';
  /**
   * With `productIds`, the other filters have no effect. Otherwise they choose the products, less
   * the excluded ones.
   */
  operationFilters: { productIds?: string[]; excludedProductIds?: string[] } & Record<string, unknown>;
  /** The number of affected products that the person was shown. */
  count: number;
  changes: SentLabels & { salesEnabled?: boolean };
  isConfirmed?: boolean;
}

/**
 * Deleted products keep their row, so finding one isn't enough: a set `deletedAt` has to become a
 * 404 here.
 */
function liveProduct({ tables, own }: Visit, id: string | undefined) {
  const product = own(tables.products, id);
  if (product.deletedAt) throw new Refusal(404, 'This product has been deleted.');
  return product;
}

const productAnswer = (visit: Visit, product: Product, status = 200) =>
  jsonApi(productResource(visit, product), { included: labelResources(visit, [product]) }, status);

function changeProducts({ tables, world }: Visit, ids: string[], changes: Partial<Product>) {
  // The time is read once, so the whole batch gets the same one. It is spread after the changes
  // and therefore wins over an `updatedAt` among them.
  const updatedAt = world.clock.now().toString();
  for (const id of ids) tables.products.change(id, { ...changes, updatedAt });
}

function deleteProducts(visit: Visit, ids: string[], isConfirmed: unknown) {
  // Comes before the marking, so that if it throws, for example for want of a confirmation, no
  // product has been deleted yet.
  endPackagesWith(visit, { type: 'PRODUCTS', ids }, isConfirmed);
  changeProducts(visit, ids, { deletedAt: visit.world.clock.now().toString() });
}

/** An action on all products needs an explicit list of exceptions: without it, empty filters affect nothing. */
function idsConcerned(
  { tables, workspace, own }: Visit,
  { productIds, excludedProductIds, ...filters }: BulkOperation['operationFilters'],
) {
  // Repeated ids count once and deleted products drop out: a, a, b with b deleted leaves only a.
  // The result has to match the count that was sent.
  if (productIds) return [...new Set(productIds)].filter((id) => !own(tables.products, id).deletedAt);
  if (!excludedProductIds) return [];
  // `filterOf` reads a query string, but these filters come as JSON. `String` gives the shapes it
  // expects: true becomes `true`, and the list a, b becomes `a,b`.
  const query = new URLSearchParams(Object.entries(filters).map(([name, value]) => [name, String(value)]));
  const excluded = new Set(excludedProductIds);
  // The search text isn't one of the tests in `filterOf`, so it has to be passed on separately.
  const { rows } = tables.productList(workspace.id, {
    search: query.get('search'),
    where: filterOf(tables, query),
  });
  return rows.map(({ id }) => id).filter((id) => !excluded.has(id));
}

// Everybody who sells or sets up an offer picks products, so listing them needs no right.
export default restDomain({
  'GET /inventory/inventory': (visit) => {
    const { rows, meta } = pageOfProducts(visit.tables, visit.workspace.id, visit.query);
    return jsonApi(
      rows.map((product) => productResource(visit, product)),
      { included: labelResources(visit, rows), meta },
    );
  },

  'GET /inventory/categories': ({ tables, workspace, query }) => {
    // The key null collects the products without a category, which are reported as
    // `uncategorizedCount` in the meta data.
    const counts = new Map<string | null, number>();
    for (const { categoryId } of tables.productList(workspace.id, { where: filterOf(tables, query) }).rows)
      counts.set(categoryId, (counts.get(categoryId) ?? 0) + 1);
    // The filters affect only the counts. A category without matching products is still listed,
    // with 0.
    const categories = tables
      .productCategoriesOf(workspace.id)
      .toSorted((a, b) => a.name.localeCompare(b.name));
    return jsonApi(
      categories.map(({ id, name }) =>
        resource('inventory-product-categories', { id, name, productsCount: counts.get(id) ?? 0 }),
      ),
      { meta: { uncategorizedCount: counts.get(null) ?? 0 } },
    );
  },

  'GET /inventory/brands': ({ tables, workspace }) =>
    jsonApi(
      tables
        .productBrandsOf(workspace.id)
        .map(({ id, name }) => resource('inventory-product-brands', { id, name })),
    ),

  'GET /inventory/count': ({ tables, workspace }) =>
    jsonApi([], { meta: { numberOfProducts: tables.productList(workspace.id, { limit: 0 }).total } }),

  'GET /inventory/products/:id': (visit) => {
    visit.demand('PRODUCTS');
    return productAnswer(visit, liveProduct(visit, visit.params.id));
  },

  'POST /inventory/products': (visit) => {
    visit.demand('PRODUCTS');
    // Without a third argument, `saveProduct` adds a product instead of changing one.
    return productAnswer(visit, saveProduct(visit, attributesOf<SentProduct>(visit.body)), 201);
  },

  'PATCH /inventory/products/:id': (visit) => {
    visit.demand('PRODUCTS');
    return productAnswer(
      visit,
      saveProduct(visit, attributesOf<SentProduct>(visit.body), liveProduct(visit, visit.params.id)),
    );
  },

  'DELETE /inventory/products/:id': (visit) => {
    visit.demand('PRODUCTS');
    // This doesn't use `liveProduct`, so deleting a product again isn't answered with its 404.
    const { id } = visit.own(visit.tables.products, visit.params.id);
    deleteProducts(visit, [id], isConfirmedIn(visit.query));
    return noContent();
  },

  'POST /inventory/photo-presigns': (visit) => {
    visit.demand('PRODUCTS');
    return jsonApi(resource('presigns', presign(visit)));
  },

  'POST /inventory/bulk-operations': (visit) => {
    visit.demand('INVENTORY_BULK_OPERATIONS');
    const {
      action,
      operationFilters = {},
      count,
      changes = {},
      isConfirmed,
    } = attributesOf<BulkOperation>(visit.body);
    demandValid({ action: action === 'update' || action === 'delete', count });
    const ids = idsConcerned(visit, operationFilters);
    // Compares what the person saw with what matches now, before anything is written. If 12
    // products were shown and 13 match by now, the answer is a 409 and none is changed.
    if (ids.length !== count) throw refusedForm([{ code: 'selection_changed' }], 409);
    const { salesEnabled } = changes;
    // For an update, `readLabels` runs once, before the first product changes. A new label name is
    // thus read once for the whole batch, and a refusal leaves the products as they were.
    if (action === 'delete') deleteProducts(visit, ids, isConfirmed);
    else
      changeProducts(visit, ids, {
        ...readLabels(visit, changes),
        ...(typeof salesEnabled === 'boolean' && { salesEnabled }),
      });
    return jsonApi(null, { meta: { count } });
  },
});
