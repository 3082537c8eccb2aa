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

/** Asks of a product whether the store has it. */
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

/** Without the products that have been deleted, moved or taken off sale since: they would be counted. */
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
  /** Null for what has none; left out, all of them. */
  categoryId?: string | null;
  limit?: number;
}

/** In the order that the store has for this listing. */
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

/** Those with something to sell, as the business has put them in order. What has no category comes last. */
export function storeCategories(tables: Tables, shop: Shop) {
  const place = ({ id }: { id: string }) => shop.categoryIds.indexOf(id) + 1 || Infinity;
  const inOrder = tables
    .productCategoriesOf(shop.id)
    .toSorted((a, b) => place(a) - place(b) || a.name.localeCompare(b.name));
  return [...inOrder, { id: null, name: 'Other products' }].filter(
    ({ id: categoryId }) => offeredProducts(tables, shop, { categoryId, limit: 1 }).total > 0,
  );
}
