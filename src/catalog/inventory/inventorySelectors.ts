/*
 * Reads and changes the inventory records in the Redux store. Selectors and actions work on a
 * session over the stored models, and the actions are bound to the store, so callers need no
 * dispatch of their own. Records go in two ways: marking sets deletedAt and keeps the record,
 * while deleting takes it out of its model. Readers that filter with isLive hide the marked ones,
 * and lookups by id still find them.
 */
import {
  ActivityFeedItem,
  InventoryOrder,
  InventoryProduct,
  InventoryProductBrand,
  InventoryProductCategory,
  InventoryProductSupplier,
  InventoryQuantityAdjustment,
  InventoryStocktake,
  InventoryStocktakeItem,
  type ProductLabel,
} from '#src/catalog/shared/InventoryProduct.ts';
import { byId } from '#src/core/store/byId.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Only whether deletedAt is filled matters, not its format. Products get milliseconds as a string,
 * orders and suppliers an ISO date, and both count as deleted. Null, undefined and an empty string
 * count as live.
 */
const isLive = ({ deletedAt }: { deletedAt?: string | null }) => !deletedAt;

/**
 * Labels with an empty name are dropped. Both filter and toSorted return new arrays, so the array
 * passed in keeps its order.
 */
const byName = <Label extends ProductLabel>(labels: readonly Label[]) =>
  labels.filter(({ name }) => name).toSorted((a, b) => a.name.localeCompare(b.name));

export const productSelectors = wrapSelectors({
  // Doesn't look at deletedAt, so a product that is marked as deleted is still returned. An
  // unknown id gives null.
  getInventoryProduct: (session, id: string) => session.get(InventoryProduct, id) ?? null,
  // Includes the products marked as deleted, which the dictionary below leaves out.
  getInventoryList: (session) => session.all(InventoryProduct),
  getInventoryListProductsDict: (session) => byId(session.all(InventoryProduct).filter(isLive)),
});

export const productBrandSelectors = wrapSelectors({
  getInventoryProductBrand: (session, id: string | null) => session.get(InventoryProductBrand, id) ?? null,
  getInventoryProductBrands: (session) => byName(session.all(InventoryProductBrand)),
  getInventoryProductBrandsDict: (session) => byId(session.all(InventoryProductBrand)),
});

export const productCategorySelectors = wrapSelectors({
  getInventoryProductCategory: (session, id: string | null) =>
    session.get(InventoryProductCategory, id) ?? null,
  getInventoryProductCategories: (session) => byName(session.all(InventoryProductCategory)),
  getInventoryProductCategoriesDict: (session) => byId(session.all(InventoryProductCategory)),
});

export const productSupplierSelectors = wrapSelectors({
  getInventoryProductSupplier: (session, id: string) => session.get(InventoryProductSupplier, id) ?? null,
  getInventoryProductSuppliersDict: (session) => byId(session.all(InventoryProductSupplier).filter(isLive)),
  getInventoryProductSupplierList: (session) => byName(session.all(InventoryProductSupplier).filter(isLive)),
});

export const stockOrderSelectors = wrapSelectors({
  getInventoryOrder: (session, id: string) => session.get(InventoryOrder, id) ?? null,
  getInventoryOrdersDict: (session) => byId(session.all(InventoryOrder).filter(isLive)),
  // Counts what the dictionary above leaves out: of five stored orders with two marked, this gives
  // 2 and the dictionary holds 3.
  getInventoryOrderDeletedCount: (session) =>
    session.all(InventoryOrder).filter((order) => !isLive(order)).length,
});

export const inventoryQuantityAdjustmentSelectors = wrapSelectors({
  getInventoryQuantityAdjustment: (session, id: string) =>
    session.get(InventoryQuantityAdjustment, id) ?? null,
  getInventoryQuantityAdjustmentsDict: (session) => byId(session.all(InventoryQuantityAdjustment)),
});

export const inventoryStocktakeSelectors = wrapSelectors({
  getInventoryStocktake: (session, id: string) => session.get(InventoryStocktake, id) ?? null,
  getInventoryStocktakeDict: (session) => byId(session.all(InventoryStocktake)),
});

export const inventoryStocktakeItemSelectors = wrapSelectors({
  // The other lookups by id turn a missing record into null, but this one passes on what the
  // session returns.
  getInventoryStocktakeItem: (session, id: string) => session.get(InventoryStocktakeItem, id),
  getInventoryStocktakeItems: (session) => session.all(InventoryStocktakeItem),
  getInventoryStocktakeItemsDict: (session) => byId(session.all(InventoryStocktakeItem)),
});

export const { getActivityFeedItemDict } = wrapSelectors({
  // Ids without a stored item are skipped, because flatMap drops the empty array. The customer is
  // compared strictly: without a customerId only the items whose own is undefined remain, and one
  // with null is left out.
  getActivityFeedItemDict: (session, ids: readonly string[], customerId?: string) =>
    byId(
      ids
        .flatMap((id) => session.get(ActivityFeedItem, id) ?? [])
        .filter((item) => item.customerId === customerId),
    ),
});

export const { markInventoryOrderAsDeleted, markInventoryProductSupplierAsDeleted } = bindDispatchers(
  store,
  createOrmActions({
    markInventoryOrderAsDeleted: (session, id: string) =>
      session.update(InventoryOrder, id, { deletedAt: new Date().toISOString() }),
    markInventoryProductSupplierAsDeleted: (session, id: string) =>
      session.update(InventoryProductSupplier, id, { deletedAt: new Date().toISOString() }),
  }),
);

export const inventoryProductOrmActions = bindDispatchers(
  store,
  createOrmActions({
    markInventoryProductAsDeleted: (session, id: string) =>
      session.update(InventoryProduct, id, { deletedAt: String(Date.now()) }),
    // Clears only the reference to the images, and the product itself stays live.
    deleteInventoryProductImageCollection: (session, id: string) =>
      session.update(InventoryProduct, id, { imageCollection: null }),
    deleteInventoryProducts: (session) => session.deleteAll(InventoryProduct),
  }),
);

export const productCategoryOrmActions = bindDispatchers(
  store,
  createOrmActions({
    // No mark is set here, as categories are read without a check of deletedAt. The record itself
    // has to go for the lists to lose it.
    deleteInventoryProductCategoryModel: (session, id: string) =>
      session.delete(InventoryProductCategory, id),
    deleteInventoryProductCategories: (session) => session.deleteAll(InventoryProductCategory),
  }),
);
