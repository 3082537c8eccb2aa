// What the business's online store offers, and in which order.
import { resource } from '#sandbox/http/jsonApi.ts';
import type { Product } from '#sandbox/model/products.ts';
import type { Shop } from '#sandbox/model/storeOrders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type CategoryOffers, DEFAULT_STORE_SORT, STORE_RESOURCE, STORE_STATE } from '#src/marketing/wire.ts';

export const shopOnWire = ({ filters: _unused, ...shop }: Shop) =>
  resource(
    STORE_RESOURCE.SHOP,
    { ...shop, state: shop.publishedAt ? STORE_STATE.PUBLISHED : STORE_STATE.UNPUBLISHED },
    { logo: null },
  );

/** Returns a test for whether the store offers a product. */
function offeredIn({ filters }: Pick<Shop, 'filters'>) {
  const offers = new Map(
    filters?.map(({ categoryId, include, exclude = [] }) => [
      categoryId,
      { isAll: !include, ids: new Set((include ?? exclude).map(String)) },
    ]),
  );
  return ({ id, categoryId, salesEnabled }: Product) => {
    if (!salesEnabled || !filters) return salesEnabled;
    const offer = offers.get(categoryId);
    return offer !== undefined && offer.ids.has(id) !== offer.isAll;
  };
}

/** Leaves out products that have been deleted, moved or taken off sale since, so that they aren't counted. */
export const currentFilters = ({ products }: Tables, { filters }: Pick<Shop, 'filters'>) =>
  filters &&
  filters.map(({ categoryId, include, exclude = [] }): CategoryOffers => {
    const ids = (include ?? exclude).filter((id) => {
      const product = products.get(String(id));
      return product?.salesEnabled && !product.deletedAt && product.categoryId === categoryId;
    });
    return { categoryId, ...(include ? { include: ids } : { exclude: ids }) };
  });

const ORDERS = { name: undefined, retail_price: 'retailPrice', created_at: 'createdAt' } as const;

interface Listing {
  /** Null for products without a category; if left out, all products. */
  categoryId?: string | null;
  limit?: number;
}

/** The products in the store's order for this listing. */
export function offeredProducts(tables: Tables, shop: Shop, { categoryId, limit }: Listing = {}) {
  const { allProducts, categories } = shop.defaultSort;
  const isOffered = offeredIn(shop);
  const { sortBy, sortOrder } =
    categoryId === undefined
      ? allProducts
      : (categories.find(({ id }) => String(id) === categoryId) ?? DEFAULT_STORE_SORT);
  return tables.productList(shop.id, {
    limit,
    orderBy: ORDERS[sortBy],
    descending: sortOrder === 'desc',
    where: (product) => (categoryId === undefined || product.categoryId === categoryId) && isOffered(product),
  });
}

/** Categories with products for sale, in the business's order. Products without a category come last. */
export function storeCategories(tables: Tables, shop: Shop) {
  const place = ({ id }: { id: string }) => shop.categoryIds.indexOf(id) + 1 || Infinity;
  const inOrder = tables
    .productCategoriesOf(shop.id)
    .toSorted((a, b) => place(a) - place(b) || a.name.localeCompare(b.name));
  return [...inOrder, { id: null, name: 'Other products' }].filter(
    ({ id: categoryId }) => offeredProducts(tables, shop, { categoryId, limit: 1 }).total > 0,
  );
}
