/*
 * Reads and saves the online store through a JSON:API client that is bound to the Redux store.
 * Reads of shop and filters land in that store, from where selectors or the converting functions
 * here pick them up as values for the editors. Saving turns those values back into request
 * attributes, reports the outcome as a toast and resolves to a boolean, so callers need not catch
 * a refused request. Sorting is compared with the shop as it stands in the Redux store, so the
 * shop has to be read before it is saved.
 */
import type { ProductCategory } from '#src/catalog/shared/productCategories.ts';
import type { PannockBackofficeShop } from '#src/checkout/shared/storeModels.ts';
import { getPannockShopDetails, readPannockShopList } from '#src/checkout/shared/storeSelectors.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import { store } from '#src/core/store/store.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { __ } from '#src/marketing/texts.ts';
import { STORE_RESOURCE as TYPE, STORE_STATE, type StoreProduct } from '#src/marketing/wire.ts';
import { type Arrangement, toArrangement, toSortConfig, toStoreSorting } from './categorySorting.ts';
import { PannockBackofficeProductSelectionFilters } from './PannockBackofficeProductSelectionFilters.ts';
import {
  countSelectedProducts,
  type ProductSelection,
  toCategoryOffers,
  toProductSelection,
} from './productSelection.ts';

/**
 * Method names are made from operation and key: `list` on `pannockFilters` becomes
 * `readPannockFiltersList`, `update` on `pannockOffers` becomes `updatePannockOffers`. Renaming a
 * key renames its methods.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          pannockShopDetails: { url: TYPE.SHOP, operations: ['update'] },
          pannockFilters: { url: TYPE.FILTERS, operations: ['list'] },
          pannockProduct: { url: TYPE.PRODUCT, operations: [['list', { queryParams: ['categoryId'] }]] },
          pannockOffers: { url: TYPE.FLUSH_OFFERS, operations: ['update'] },
          pannockCategoryOrder: { url: TYPE.REARRANGE_CATEGORIES, operations: ['update'] },
          pannockDefaultSort: { url: TYPE.DEFAULT_SORT, operations: ['update'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'online-store-api',
  ),
);

export const { getPannockBackofficeProductSelectionFilters } = wrapSelectors({
  // There may be no row before the first read, so callers reach `filters` with `?.`.
  getPannockBackofficeProductSelectionFilters: (session) =>
    session.first(PannockBackofficeProductSelectionFilters),
});

/** Store and filters land in the tables. */
export const readOnlineStore = () => Promise.all([readPannockShopList(), api.readPannockFiltersList()]);

interface ProductsAnswer extends JsonApiDocument<JsonApiResource[]> {
  /**
   * The categories come along with the products, so the storefront fills its buttons and its grid
   * from one request.
   */
  meta: { total: number; categories: readonly { id: string; name: string }[] };
}

/** The products that clients see first, among all or in one category. */
export async function readStoreProducts({ categorySlug }: { categorySlug: string | null }) {
  // The products are used straight from the answer. `updateStore: false` asks the client to leave
  // the tables alone, as this is a view for one category and not the catalogue.
  const { body } = await api.readPannockProductList<ProductsAnswer>({
    categoryId: categorySlug ?? undefined,
    updateStore: false,
  });
  return { products: body.data.map(toRow) as unknown as StoreProduct[], categories: body.meta.categories };
}

type Shop = Pick<PannockBackofficeShop, 'id'>;
/**
 * The id isn't part of this body; it goes to the update call as an argument of its own.
 */
const request = (type: string, attributes: object) => ({ data: { type, attributes } });

export async function readProductSelection(categories: readonly ProductCategory[]) {
  // `getState()` has to come after this wait, or the editor would start from the filters of an
  // earlier read.
  await api.readPannockFiltersList();
  return toProductSelection(
    getPannockBackofficeProductSelectionFilters(store.getState())?.filters,
    categories,
  );
}

/** Returns whether it was saved. The page shows what is stored, so a refusal changes nothing there. */
export async function saveProductSelection(
  shop: Shop | null,
  selection: ProductSelection,
  categories: readonly ProductCategory[],
) {
  // Without a shop there is nothing to save to, and no toast appears.
  if (!shop) return false;
  // Refused before a request is made. This also catches a category that is selected in full but
  // has each product excluded: 3 - 3 = 0.
  if (!countSelectedProducts(selection, categories)) {
    toastService.addErrorToast(__('You need to select at least one product'));
    return false;
  }
  const filters = toCategoryOffers(selection);
  // The request is already under way when `withOutcome` gets its promise and ties the toasts to
  // it. After a success the filters are read again, so that the count on the page follows.
  const save = api.updatePannockOffers(shop.id, request(TYPE.FLUSH_OFFERS, { filters }));
  try {
    await withOutcome(save, { done: __('Products saved'), failed: __('Failed to save products') });
  } catch {
    return false;
  }
  // The products are saved, whatever becomes of this.
  await api.readPannockFiltersList().catch(() => {});
  return true;
}

/** How the store is arranged by now. */
export async function readArrangement(categories: readonly ProductCategory[]) {
  await readPannockShopList();
  return toArrangement(getPannockShopDetails(store.getState()), categories);
}

/** Returns whether everything was saved. */
export async function saveCategoryOrderAndSorting(
  shop: Shop | null,
  { categoryIds, sorting }: Arrangement,
  categories: readonly ProductCategory[],
) {
  if (!shop) return false;
  // Built by the same function that gives the editor its values, so both lists include the
  // categories nobody has sorted yet, and in the same places. An untouched order therefore
  // compares as equal.
  const stored = toArrangement(getPannockShopDetails(store.getState()), categories);
  // Both requests run at the same time and share one toast. With an unchanged order the first
  // entry is `false`, which `Promise.all` passes through as a finished value. If one request
  // fails, the result is false, though the other may have been saved.
  const save = Promise.all([
    // While nobody sorts them, new categories find their place automatically.
    !deepEqual(categoryIds, stored.categoryIds) &&
      api.updatePannockCategoryOrder(shop.id, request(TYPE.REARRANGE_CATEGORIES, { categoryIds })),
    api.updatePannockDefaultSort(
      shop.id,
      request(TYPE.DEFAULT_SORT, toStoreSorting(toSortConfig(sorting), categoryIds)),
    ),
  ]);
  return withOutcome(save, {
    done: __('Sort order saved'),
    failed: __('Something went wrong. Please try again.'),
  }).then(
    () => true,
    () => false,
  );
}

/**
 * Flat values for the form. A shop holds lists of shipping locations and shipping methods, while
 * the form knows one location and one price: the first of each.
 */
export interface StoreDetails {
  isOnline: boolean;
  pickupLocationIds: string[];
  isDelivered: boolean;
  shippingLocationId: string;
  deliveryPrice: string;
}

/**
 * Without a shop this gives the start values for a new store: online, no pickup locations, no
 * delivery and a price of "0".
 */
export const toStoreDetails = (shop: ReturnType<typeof getPannockShopDetails>): StoreDetails => ({
  isOnline: shop ? shop.state === STORE_STATE.PUBLISHED : true,
  pickupLocationIds: shop?.clickAndCollectLocationIds ?? [],
  isDelivered: Boolean(shop?.onlineShippingLocationIds.length),
  shippingLocationId: shop?.onlineShippingLocationIds[0] ?? '',
  deliveryPrice: shop?.shippingMethods[0]?.price ?? '0',
});

export async function readStoreDetails() {
  await readPannockShopList();
  return toStoreDetails(getPannockShopDetails(store.getState()));
}

/** Returns whether it was saved. The first time, it opens the business's store. */
export async function saveStoreDetails(businessId: string, details: StoreDetails) {
  const { isOnline, pickupLocationIds, isDelivered, shippingLocationId, deliveryPrice } = details;
  // Delivery has no flag of its own in the request: an empty list of shipping locations means
  // none, and `toStoreDetails` reads it back that way. Switching delivery off thus drops the
  // location, while the price is still sent. `||` also replaces an emptied price field, which `??`
  // would let through.
  const attributes = {
    isOnline,
    clickAndCollectLocationIds: pickupLocationIds,
    onlineShippingLocationIds: isDelivered ? [shippingLocationId] : [],
    deliveryPrice: deliveryPrice || '0',
  };
  return withOutcome(api.updatePannockShopDetails(businessId, request(TYPE.SHOP, attributes)), {
    done: __('Store saved'),
    failed: __('Something went wrong. Please try again.'),
  }).then(
    () => true,
    () => false,
  );
}
