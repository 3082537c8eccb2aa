/*
 * Collects the addresses of the catalogue: patterns with `:name` parts for the router, and
 * functions that fill those patterns for links. Longer patterns are built from shorter ones, so a
 * change of `ROOT` or of a section carries through to the pages below it. Full pages go through
 * `fillPattern` and drawers through `drawerUrl`. Some drawer patterns stand outside `ROOT`, such
 * as '/product/:productId'.
 */
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

/**
 * The part of a location that the drawer functions need, so the browser's `location` or a router's
 * own object will both do.
 */
type Place = Pick<Location, 'pathname' | 'search'>;

const ROOT = '/catalogue';

export const CATALOG_PATHS = {
  ROOT,
  SERVICES: `${ROOT}/services`,
  NEW_CATEGORY: `${ROOT}/services/category/add/new/modal`,
  MEMBERSHIPS: `${ROOT}/memberships`,
  NEW_MEMBERSHIP: `${ROOT}/memberships/new`,
  EDIT_MEMBERSHIP: `${ROOT}/memberships/edit/:paidPlanId`,
  VOUCHERS: `${ROOT}/vouchers`,
  PACKAGES: `${ROOT}/packages`,
  PRODUCTS: `${ROOT}/products`,
  STOCK_ORDERS: `${ROOT}/stock-orders`,
  SUPPLIERS: `${ROOT}/suppliers`,
  STOCKTAKES: `${ROOT}/stocktakes`,
} as const;

/**
 * The 'new' addresses and the ones with an id differ in their number of parts:
 * '/catalogue/products/new' can't be taken for '/catalogue/products/edit/:productId'.
 */
export const INVENTORY_PATHS = {
  NEW_PRODUCT: `${CATALOG_PATHS.PRODUCTS}/new`,
  EDIT_PRODUCT: `${CATALOG_PATHS.PRODUCTS}/edit/:productId`,
  PRODUCT_IMPORT: `${CATALOG_PATHS.PRODUCTS}/import/:step?`,
  NEW_SUPPLIER: `${CATALOG_PATHS.SUPPLIERS}/new`,
  EDIT_SUPPLIER: `${CATALOG_PATHS.SUPPLIERS}/edit/:supplierId`,
  NEW_STOCK_ORDER: `${CATALOG_PATHS.STOCK_ORDERS}/new`,
  EDIT_STOCK_ORDER: `${CATALOG_PATHS.STOCK_ORDERS}/edit/:orderId`,
  RECEIVE_STOCK_ORDER: `${CATALOG_PATHS.STOCK_ORDERS}/receive/:orderId`,
  NEW_STOCKTAKE: `${CATALOG_PATHS.STOCKTAKES}/new`,
  COUNT_STOCKTAKE: `${CATALOG_PATHS.STOCKTAKES}/edit/:stocktakeId`,
  REVIEW_STOCKTAKE: `${CATALOG_PATHS.STOCKTAKES}/review/:stocktakeId`,
} as const;

/**
 * The keys passed to `fillPattern` must match the names in the pattern, here `productId`; renaming
 * one means renaming the other. With the id '42' the address is '/catalogue/products/edit/42'.
 */
export const editProductPath = (productId: string) =>
  fillPattern(INVENTORY_PATHS.EDIT_PRODUCT, { productId });
/**
 * The pattern marks `step` as optional, but this function asks for it; the address without a step
 * is not built here.
 */
export const productImportPath = (step: string) => fillPattern(INVENTORY_PATHS.PRODUCT_IMPORT, { step });
export const editSupplierPath = (supplierId: string) =>
  fillPattern(INVENTORY_PATHS.EDIT_SUPPLIER, { supplierId });
export const editStockOrderPath = (orderId: string) =>
  fillPattern(INVENTORY_PATHS.EDIT_STOCK_ORDER, { orderId });
export const receiveStockOrderPath = (orderId: string) =>
  fillPattern(INVENTORY_PATHS.RECEIVE_STOCK_ORDER, { orderId });
export const countStocktakePath = (stocktakeId: string) =>
  fillPattern(INVENTORY_PATHS.COUNT_STOCKTAKE, { stocktakeId });
export const reviewStocktakePath = (stocktakeId: string) =>
  fillPattern(INVENTORY_PATHS.REVIEW_STOCKTAKE, { stocktakeId });

/**
 * Stands between the address of a page and the type of link, and so marks the generator as open.
 */
export const LINK_GENERATOR_WORD = 'link-generator';

/** The targets of a booking link. The last part of the link's address is the same. */
export const LINK_GENERATOR_TYPES = {
  MENU: 'all-offer',
  SERVICES: 'services',
  VOUCHERS: 'vouchers',
  GIFT_CARDS: 'gift-cards',
  PAIDPLANS: 'paid-plans',
  PACKAGES: 'packages',
} as const;
/**
 * The union of the values, such as 'paid-plans', and not of the keys, such as `PAIDPLANS`.
 */
export type LinkGeneratorType = (typeof LINK_GENERATOR_TYPES)[keyof typeof LINK_GENERATOR_TYPES];

/** The generator for booking links opens over the page where it was requested. */
export const linkGeneratorRoute = (basePath: string) =>
  `${basePath}/${LINK_GENERATOR_WORD}/:generatorType(${Object.values(LINK_GENERATOR_TYPES).join('|')})/:step?`;

/**
 * Each route accepts every type, not just the one of its page. The first is
 * '/catalogue/services/link-generator/:generatorType(all-offer|services|vouchers|gift-cards|paid-plans|packages)/:step?',
 * so an unknown type doesn't match.
 */
export const LINK_GENERATOR_ROUTES = {
  SERVICES: linkGeneratorRoute(CATALOG_PATHS.SERVICES),
  VOUCHERS: linkGeneratorRoute(CATALOG_PATHS.VOUCHERS),
  MEMBERSHIPS: linkGeneratorRoute(CATALOG_PATHS.MEMBERSHIPS),
  PACKAGES: linkGeneratorRoute(CATALOG_PATHS.PACKAGES),
} as const;

/**
 * A constant of its own, because an object literal can't refer to its own entries and
 * `HOLDERS_FILTERS` extends this path.
 */
const PACKAGE_DETAILS = `${CATALOG_PATHS.PACKAGES}/details/:packageId`;

/**
 * `DETAILS` is a page under the list, while the drawer patterns start at '/package'. `DRAWER`
 * differs from `PACKAGE_DRAWER` by its optional tab.
 */
export const PACKAGE_PATHS = {
  LIST: CATALOG_PATHS.PACKAGES,
  DETAILS: PACKAGE_DETAILS,
  HOLDERS_FILTERS: `${PACKAGE_DETAILS}/holders-filters`,
  DRAWER_ROOT: '/package',
  PACKAGE_DRAWER: '/package/:packageId',
  DRAWER: '/package/:packageId/:tabId?',
} as const;

export const packageDetailsPath = (packageId: string) => fillPattern(PACKAGE_DETAILS, { packageId });
export const packageHoldersFiltersPath = (packageId: string) =>
  fillPattern(PACKAGE_PATHS.HOLDERS_FILTERS, { packageId });
/**
 * Without `tabId` the optional last part has no value, and the link names only the package.
 */
export const packageDrawerUrl = (packageId: string, tabId?: string) =>
  drawerUrl(PACKAGE_PATHS.DRAWER, { packageId, tabId });

/**
 * `LOW_STOCK` is the one entry below the products page, and `lowStockProductsPath` fills it like a
 * page. The others have short roots of their own, and those with a link function here go through
 * `drawerUrl`.
 */
export const PRODUCT_DRAWER_PATHS = {
  LOW_STOCK: `${CATALOG_PATHS.PRODUCTS}/location-low-stock-products/:locationId`,
  PRODUCT: '/product/:productId',
  STOCK_ORDER: '/stock-order/:orderId',
  SUPPLIER: '/product-supplier/:supplierId',
  STORE_ORDER_ROOT: '/store-order',
  STORE_ORDER: '/store-order/:orderId',
} as const;

export const lowStockProductsPath = (locationId: string) =>
  fillPattern(PRODUCT_DRAWER_PATHS.LOW_STOCK, { locationId });
export const productDrawerUrl = (productId: string) => drawerUrl(PRODUCT_DRAWER_PATHS.PRODUCT, { productId });
export const storeOrderDrawerUrl = (orderId: string) =>
  drawerUrl(PRODUCT_DRAWER_PATHS.STORE_ORDER, { orderId });
/**
 * The caller passes the location on which the drawer's address is to be based; `supplierDrawerUrl`
 * works the same way, while `productDrawerUrl` leaves it out.
 */
export const stockOrderDrawerUrl = (location: Place, orderId: string) =>
  drawerUrl(PRODUCT_DRAWER_PATHS.STOCK_ORDER, { orderId }, location);
export const supplierDrawerUrl = (location: Place, supplierId: string) =>
  drawerUrl(PRODUCT_DRAWER_PATHS.SUPPLIER, { supplierId }, location);

/**
 * The mode comes before the id, so one pattern serves several modes and a page for a new item can
 * put a word in the place of the id.
 */
const SERVICE_PAGE = `${CATALOG_PATHS.SERVICES}/service/:mode/:serviceId`;
const PACKAGE_PAGE = `${CATALOG_PATHS.SERVICES}/package/:mode/:packageId`;
/**
 * The modal's address extends the page's, so the mode and the id have the same places in both.
 */
const SERVICE_MODAL = `${SERVICE_PAGE}/modal`;
const PACKAGE_MODAL = `${PACKAGE_PAGE}/modal`;
/**
 * `CATALOG_PATHS.NEW_CATEGORY` is written out separately but fits this pattern, with 'add' as the
 * mode and 'new' as the id. A change to one must be made in the other.
 */
const CATEGORY_MODAL = `${CATALOG_PATHS.SERVICES}/category/:mode/:categoryId/modal`;

export const SERVICE_MENU_PATHS = {
  LIST: CATALOG_PATHS.SERVICES,
  SERVICE: `${CATALOG_PATHS.SERVICES}/service`,
  SERVICE_PAGE,
  PACKAGE_PAGE,
  SERVICE_MODAL,
  PACKAGE_MODAL,
  CATEGORY_MODAL,
  MENU_ORDER: `${CATALOG_PATHS.SERVICES}/menu-order`,
  BOOKING_SEQUENCE: `${CATALOG_PATHS.SERVICES}/booking-sequence`,

  ADD_FORM_MODAL_KEY: 'add-form-modal',
  PREVIEW_FORM_MODAL_KEY: 'preview-form-modal',
  SELECT_ADD_ON_GROUP_KEY: 'select-add-on-group',

  // The three modal functions take the id first and the mode second, the reverse of the page
  // functions below. Both are strings, so the type checker won't notice a swap.
  serviceModal: (serviceId: string, mode: string) => fillPattern(SERVICE_MODAL, { serviceId, mode }),
  packageModal: (packageId: string, mode: string) => fillPattern(PACKAGE_MODAL, { packageId, mode }),
  categoryModal: (categoryId: string, mode: string) => fillPattern(CATEGORY_MODAL, { categoryId, mode }),
  // A null, missing or empty id becomes 'new': `servicePage('add')` gives
  // '/catalogue/services/service/add/new'. The test is `||` and not `??`, so that an empty string
  // is covered too.
  servicePage: (mode: string, id?: string | null) =>
    fillPattern(SERVICE_PAGE, { mode, serviceId: id || 'new' }),
  packagePage: (mode: string, id?: string | null) =>
    fillPattern(PACKAGE_PAGE, { mode, packageId: id || 'new' }),
} as const;
