/*
 * Connects the catalog to the rest of the app. Everything here runs once, as a side effect of
 * importing the module: models go to the store, pages to the settings, and drawers and the catalog
 * feature to the module registry. Views are passed as functions that import them, so their code
 * isn't loaded along with this module.
 */
import { OFFER_CATALOG_MODELS } from '#src/catalog/services/OfferCatalogItem.ts';
import { INVENTORY_MODELS } from '#src/catalog/shared/InventoryProduct.ts';
import { PREPAID_MODELS } from '#src/catalog/shared/prepaidModels.ts';
import { STORE_ORDER_MODELS } from '#src/catalog/store-order-drawer/PannockBackofficeOrder.ts';
import { GIFT_CARD_PATHS } from '#src/checkout/paths.ts';
import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { NavProductsIcon } from '#src/design-icons/NavProductsIcon.tsx';
import { registerAddOnList } from '#src/settings/shared/addOnLists.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CATALOG_PAGES, isOffered, VOUCHERS_FLAG } from './catalogPages.ts';
import { CATALOG_PATHS, PRODUCT_DRAWER_PATHS } from './paths.ts';
import { __ } from './texts.ts';

// The lists are spread into one call. A model that is added to one of them is registered without a
// change here.
orm.register(...OFFER_CATALOG_MODELS, ...INVENTORY_MODELS, ...PREPAID_MODELS, ...STORE_ORDER_MODELS);

registerSettingsPage({
  section: 'scheduling',
  order: 25,
  path: '/setup/scheduling/resources',
  // A function, so the text is looked up when the name is needed and not while the module is being
  // imported.
  name: () => __('Resources'),
  view: lazyPage(() => import('./resource-list/ResourcesPage.tsx')),
  permissions: ['business_settings'],
});

// The import sits inside the callback, so the list is loaded only when somebody calls it.
registerAddOnList(() => import('./resource-list/signInResources.ts'));

registerSettingsPage({
  section: 'sales',
  order: 60,
  path: GIFT_CARD_PATHS.LIST,
  name: () => __('Gift cards'),
  view: lazyPage(() => import('./gift-cards/GiftCardSettingsPage.tsx')),
  permissions: ['point_of_sale_settings'],
  // Checked with each call, so the page follows the current value of the flag: it is visible only
  // while the flag is off.
  visible: () => !isFlagOn(VOUCHERS_FLAG),
});

// The drawers below are registered in the same way: a path, a view that is loaded on demand, and
// the same two words for its kind and place.
moduleRegistry.registerRoute(
  PRODUCT_DRAWER_PATHS.PRODUCT,
  loadableWithRetry(() => import('./product-drawer/ProductDrawer.tsx')),
  'drawer',
  'menu',
);

moduleRegistry.registerRoute(
  PRODUCT_DRAWER_PATHS.STOCK_ORDER,
  loadableWithRetry(() => import('./stock-order-drawer/StockOrderDrawer.tsx')),
  'drawer',
  'menu',
);
moduleRegistry.registerRoute(
  PRODUCT_DRAWER_PATHS.STORE_ORDER,
  loadableWithRetry(() => import('./store-order-drawer/StoreOrderDrawer.tsx')),
  'drawer',
  'menu',
);
moduleRegistry.registerRoute(
  PRODUCT_DRAWER_PATHS.SUPPLIER,
  loadableWithRetry(() => import('./suppliers/SupplierDrawer.tsx')),
  'drawer',
  'menu',
);

// The search entries are mapped once, at import. Their labels are the name values of the pages,
// passed on without being called, and any one of a page's permissions is enough for access.
moduleRegistry.registerFeature({
  name: () => __('Catalog'),
  ROOT_URL: CATALOG_PATHS.ROOT,
  RootView: lazyPage(() => import('./frame/CatalogRoot.tsx')),
  Modals: loadableWithRetry(() => import('./resource-day/ResourceDayHost.tsx')),
  modalWords: ['resource-day'],
  navigationIcon: NavProductsIcon,
  // The root has to match exactly, because as a prefix it would also accept the paths below it.
  // Other pages match by prefix, which includes their subpaths: an offered page at /a also covers
  // /a/12. Whether a page is offered is asked again with each call.
  hasPage: (path) =>
    path === CATALOG_PATHS.ROOT ||
    CATALOG_PAGES.some((page) => path.startsWith(page.path) && isOffered(page)),
  searchPages: CATALOG_PAGES.map(({ name, path, permissions, keywords }) => ({
    label: name,
    route: path,
    icon: NavProductsIcon,
    access: { keys: permissions, any: true },
    keywords,
  })),
});
