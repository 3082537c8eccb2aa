/*
 * Serves the settings of a business's online store: opening it, what it offers, how it is sorted,
 * and a preview of its products. The store has the same id as its business, so the handlers look
 * it up by the id of the workspace. Each handler demands the same right first, and each write
 * checks what was sent before it touches the row. The first PUT creates the store; the other three
 * need one that exists, and share a helper that stamps the time and answers with the changed
 * store.
 */
import {
  currentFilters,
  offeredProducts,
  shopOnWire,
  storeCategories,
} from '#sandbox/engines/goods/storeOffers.ts';
import { stockOf } from '#sandbox/engines/goods/stock.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Product } from '#sandbox/model/products.ts';
import { type Shop, WHOLE_OFFER } from '#sandbox/model/storeOrders.ts';
import { readAmount } from '#sandbox/engines/prices/amounts.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import {
  type CategoryOffers,
  DEFAULT_STORE_SORT,
  STORE_RESOURCE as TYPE,
  type StoreProduct,
  type StoreSort,
  type StoreSorting,
} from '#src/marketing/wire.ts';

const PREVIEWED = 12;

interface StoreDetails extends Pick<Shop, 'clickAndCollectLocationIds' | 'onlineShippingLocationIds'> {
  isOnline: boolean;
  deliveryPrice: string;
}

/** The store of an address, which has to be this business's. */
function ownShop({ tables, workspace, params, demand }: RestRequest): Shop {
  demand('PANNOCK_STORE');
  // Another business's id gets the same 404 as a store that hasn't been opened, so the answer
  // doesn't tell the two apart.
  const shop = params.id === workspace.id ? tables.shops.get(workspace.id) : undefined;
  if (!shop) throw new Refusal(404, 'This store doesn’t exist.');
  return shop;
}

function change({ world, tables }: RestRequest, shop: Shop, changes: Partial<Shop>) {
  // The time comes after the spread, so an updatedAt among the changes can't replace the clock's.
  const changed = tables.shops.change(shop.id, { ...changes, updatedAt: world.clock.now().toString() });
  return jsonApi(shopOnWire(changed));
}

const filtersOnWire = (tables: Tables, shop: Shop) =>
  resource(TYPE.FILTERS, { id: shop.id, filters: currentFilters(tables, shop) });

/** Each category at most once, with either its included or its excluded products. */
function readFilters({ tables, own }: Visit, sent: readonly CategoryOffers[] | undefined): CategoryOffers[] {
  // An include wins when both lists are sent. An entry with neither becomes an empty exclude,
  // which leaves nothing out, while an empty include stays an include, because an empty array is
  // truthy.
  const filters = (sent ?? []).map(({ categoryId, include, exclude }): CategoryOffers => {
    if (categoryId !== null) own(tables.productCategories, categoryId);
    const ids = include ?? exclude ?? [];
    for (const id of ids) own(tables.products, String(id));
    return include ? { categoryId, include: ids } : { categoryId, exclude: ids };
  });
  // A repeated category makes the set smaller than the list: entries for 1, 2 and 1 leave two ids
  // out of three and are refused. A null category counts as an id too, so it may appear once.
  if (new Set(filters.map(({ categoryId }) => categoryId)).size < filters.length)
    throw refusedForm([{ field: 'filters', code: 'invalid' }]);
  return filters;
}

function readSort({ sortBy, sortOrder }: Partial<StoreSort> = {}): StoreSort {
  // The body is typed by assertion alone, so the values are checked here. A missing field is
  // undefined, is in neither list and is refused like a misspelt one. Just these two fields are
  // copied, which drops whatever else was sent.
  if (!['name', 'retail_price', 'created_at'].includes(sortBy!) || !['asc', 'desc'].includes(sortOrder!))
    throw refusedForm([{ field: 'allProducts', code: 'invalid' }]);
  return { sortBy: sortBy!, sortOrder: sortOrder! };
}

function toStoreProduct(visit: Visit, product: Product): StoreProduct {
  const { tables } = visit;
  const { id, name, description, measureType, measureAmount, retailPrice, trackQuantity, photos } = product;
  // A category or brand that isn't found becomes null, so the product still goes out.
  const label = (row: { id: string; name: string } | undefined) =>
    row ? { id: row.id, name: row.name } : null;
  // Amounts are turned into numbers for the wire. A product that doesn't track its quantity is
  // available whatever its stock; one that does needs a stock above 0. Both prices are the retail
  // price, and the description also serves as the short one.
  return {
    id,
    name,
    description,
    shortDescription: description,
    measureType,
    measureValue: measureAmount === null ? null : Number(measureAmount),
    retailPrice: Number(retailPrice),
    nonDiscountedPrice: Number(retailPrice),
    available: !trackQuantity || stockOf(tables, id) > 0,
    category: label(tables.productCategories.get(product.categoryId)),
    brand: label(tables.productBrands.get(product.brandId)),
    images: photos.map((photo) => ({ url: fileAddress(visit, photo.id) })),
  };
}

export default restDomain({
  /** The first time, it opens the store. */
  [`PUT /${TYPE.SHOP}/:id`]: (request) => {
    const { world, tables, workspace, params, body, demand } = request;
    demand('PANNOCK_STORE');
    if (params.id !== workspace.id) throw new Refusal(404, 'This store doesn’t exist.');
    const sent = attributesOf<Partial<StoreDetails>>(body);
    // The request replaces these settings as a whole: a field left out takes its default and not
    // the stored value, so leaving out isOnline takes the store offline.
    const { clickAndCollectLocationIds = [], onlineShippingLocationIds = [], isOnline = false } = sent;
    for (const id of [...clickAndCollectLocationIds, ...onlineShippingLocationIds])
      request.own(tables.locations, id);
    // One way of handing goods over is enough, but a store with neither kind of location is
    // refused.
    if (!clickAndCollectLocationIds.length && !onlineShippingLocationIds.length)
      throw refusedForm([{ field: 'clickAndCollectLocationIds', code: 'blank' }]);
    // Read with the decimal places of the business's currency. A price left out is 0, which names
    // the shipping option "Free delivery" below.
    const price = readAmount(sent.deliveryPrice ?? 0, placesOf(workspace.currencyCode));
    const known = tables.shops.get(workspace.id);
    const updatedAt = world.clock.now().toString();
    // A store that is already online keeps its publishing time through later saves. Going offline
    // clears it, so the next opening gets the time of that request.
    const details = {
      updatedAt,
      publishedAt: isOnline ? (known?.publishedAt ?? updatedAt) : null,
      clickAndCollectLocationIds,
      onlineShippingLocationIds,
      shippingOptions: onlineShippingLocationIds.length
        ? [{ name: Number(price) ? 'Delivery' : 'Free delivery', price }]
        : [],
    };
    if (known) return jsonApi(shopOnWire(tables.shops.change(known.id, details)));
    // A new store takes the id of the business, by which the other handlers find it. The details
    // are spread last and win over the defaults.
    const { id, name } = workspace;
    return jsonApi(
      shopOnWire(tables.shops.add({ id, name, createdAt: updatedAt, ...WHOLE_OFFER, ...details })),
    );
  },

  [`GET /${TYPE.FILTERS}`]: ({ tables, workspace, demand }) => {
    demand('PANNOCK_STORE');
    const shop = tables.shops.get(workspace.id);
    return jsonApi(shop ? [filtersOnWire(tables, shop)] : []);
  },

  /** What clients see first, of everything or of a category. */
  [`GET /${TYPE.PRODUCT}`]: (request) => {
    const { tables, workspace, query, demand } = request;
    demand('PANNOCK_STORE');
    const shop = tables.shops.get(workspace.id);
    if (!shop) return jsonApi([]);
    // An absent parameter is null in the query and becomes undefined here, which asks for all
    // products. The rows stop at 12, so the total is sent along in meta.
    const { rows, total } = offeredProducts(tables, shop, {
      categoryId: query.get('categoryId') ?? undefined,
      limit: PREVIEWED,
    });
    // A group without an id is left out, as the categoryId parameter couldn't name it.
    const categories = storeCategories(tables, shop).flatMap(({ id, name }) => (id ? [{ id, name }] : []));
    return jsonApi(
      rows.map((product) => resource(TYPE.PRODUCT, toStoreProduct(request, product))),
      { meta: { total, categories } },
    );
  },

  [`PUT /${TYPE.FLUSH_OFFERS}/:id`]: (request) => {
    const shop = ownShop(request);
    const { filters: sent } = attributesOf<{ filters: CategoryOffers[] }>(request.body);
    const filters = readFilters(request, sent);
    // Tried on a copy of the store before anything is saved. One row is enough to learn the total,
    // and filters that leave nothing to offer are refused while the stored ones stay as they are.
    if (!offeredProducts(request.tables, { ...shop, filters }, { limit: 1 }).total)
      throw refusedForm([{ field: 'filters', code: 'blank' }]);
    return change(request, shop, { filters });
  },

  [`PUT /${TYPE.REARRANGE_CATEGORIES}/:id`]: (request) => {
    const shop = ownShop(request);
    const { categoryIds = [] } = attributesOf<{ categoryIds: string[] }>(request.body);
    for (const id of categoryIds) request.own(request.tables.productCategories, id);
    // A set keeps the first place of a repeated id: 3, 5, 3 is stored as 3, 5.
    return change(request, shop, { categoryIds: [...new Set(categoryIds)] });
  },

  [`PUT /${TYPE.DEFAULT_SORT}/:id`]: (request) => {
    const shop = ownShop(request);
    const { allProducts = DEFAULT_STORE_SORT, categories = [] } = attributesOf<StoreSorting>(request.body);
    for (const { id } of categories) request.own(request.tables.productCategories, String(id));
    // The default stands in only for an allProducts that is missing altogether; one that is sent
    // needs both of its fields. Category ids are looked up as text but stored as numbers.
    return change(request, shop, {
      defaultSort: {
        allProducts: readSort(allProducts),
        categories: categories.map((one) => ({ id: Number(one.id), ...readSort(one) })),
      },
    });
  },
});
