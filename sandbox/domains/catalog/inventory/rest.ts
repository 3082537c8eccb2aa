import { numberIn } from '#sandbox/domains/catalog/sentFields.ts';
import { stockOf } from '#sandbox/engines/stock.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Product } from '#sandbox/model/products.ts';
import type { Tables } from '#sandbox/world/tables.ts';

const LARGEST_PAGE = 200;
/** Stands for the products without a category. */
const NO_CATEGORY = 'none';

export function productResource(tables: Tables, product: Product) {
  const { id, name, barcode, sku, description, measureType, costPrice, salesEnabled, updatedAt, deletedAt } =
    product;
  const places = new Set(tables.stockMovementsOf(id).map(({ locationId }) => locationId));
  return resource(
    'inventory-products',
    {
      ...{ id, name, barcode, sku, description, measureType, costPrice, salesEnabled, updatedAt, deletedAt },
      measureValue: product.measureAmount,
      fullPrice: product.retailPrice,
      unlimitedStock: !product.trackQuantity,
      totalQuantity: stockOf(tables, id),
      quantities: [...places].map((location) => ({ location, quantity: stockOf(tables, id, location) })),
    },
    {
      brand: product.brandId ? link('inventory-product-brands', product.brandId) : null,
      category: product.categoryId ? link('inventory-product-categories', product.categoryId) : null,
    },
  );
}

function filterOf(query: URLSearchParams) {
  const onlyOnSale = query.get('salesEnabled') === 'true';
  const categoryIds = query.get('categoryIds')?.split(',').filter(Boolean) ?? [];
  if (!onlyOnSale && !categoryIds.length) return undefined;
  return ({ salesEnabled, categoryId }: Product) =>
    (salesEnabled || !onlyOnSale) && (!categoryIds.length || categoryIds.includes(categoryId ?? NO_CATEGORY));
}

// Whoever sells or sets up an offer picks products, so reading them takes no right.
export default restDomain({
  'GET /inventory/inventory': ({ tables, workspace, query }) => {
    const limit = Math.min(numberIn(query, 'pageSize') ?? 20, LARGEST_PAGE);
    const { rows, total } = tables.productList(workspace.id, {
      search: query.get('search'),
      where: filterOf(query),
      orderBy: query.get('sortBy') === 'updated_at' ? 'updatedAt' : 'name',
      descending: query.get('sortOrder') === 'desc',
      offset: ((numberIn(query, 'page') ?? 1) - 1) * limit,
      limit,
    });
    const labels = [
      ['inventory-product-brands', tables.productBrands, 'brandId'],
      ['inventory-product-categories', tables.productCategories, 'categoryId'],
    ] as const;
    const included = labels.flatMap(([type, table, field]) =>
      [...new Set(rows.flatMap((product) => table.get(product[field]) ?? []))].map(({ id, name }) =>
        resource(type, { id, name }),
      ),
    );
    return jsonApi(
      rows.map((product) => productResource(tables, product)),
      { included, meta: { totalEntries: total, totalPages: Math.ceil(total / limit) } },
    );
  },

  'GET /inventory/categories': ({ tables, workspace, query }) => {
    const counts = new Map<string | null, number>();
    for (const { categoryId } of tables.productList(workspace.id, { where: filterOf(query) }).rows)
      counts.set(categoryId, (counts.get(categoryId) ?? 0) + 1);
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

  'GET /inventory/count': ({ tables, workspace }) =>
    jsonApi([], { meta: { numberOfProducts: tables.productList(workspace.id, { limit: 0 }).total } }),
});
