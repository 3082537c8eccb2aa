import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import {
  buildDrawerPath,
  CHECKOUT_STATE_PREFIX,
  DRAWER_SEGMENT,
  drawerUrl,
} from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { settings } from '#src/core/startup/settings.ts';

const NEW_SALE = '/new-sale';
const PAYMENT_METHOD = '/payment-method';
const SPLIT_PAYMENT = '/split-payment';
const TIPS = '/tips';

/** The steps of a new sale. */
export const CHECKOUT_PATHS = {
  DRAWER: DRAWER_SEGMENT,
  NEW_SALE,
  PAYMENT_METHOD,
  SPLIT_PAYMENT,
  SELECT: '/select',
  TIPS,
  ADD_OTHER: '/add-other',
  SELECT_CLIENT: '/select-client',
  ADD_TERMINAL: '/add-terminal',
  NEW_SALE_DRAWER: `${DRAWER_SEGMENT}${NEW_SALE}`,
  PAYMENT_METHOD_DRAWER: `${DRAWER_SEGMENT}${NEW_SALE}${PAYMENT_METHOD}`,
  TIPS_DRAWER: `${DRAWER_SEGMENT}${NEW_SALE}${TIPS}`,
  NEW_SALE_ROUTE: `${NEW_SALE}/:tabId?`,
  SPLIT_PAYMENT_ROUTE: `${NEW_SALE}${PAYMENT_METHOD}${SPLIT_PAYMENT}`,
  PACKAGE_CATEGORY: '/package-category',
  PACKAGE_DETAILS: '/package-details',
  PRODUCT_CATEGORY: '/product-category',
  SERVICE_CATEGORY: '/service-category',
  ORDER_ID_PARAM: 'checkout-order-id',
  SALE_ID_PARAM: 'checkout-sale-id',
  CART_PARAM: 'checkout-cart',
} as const;

export const CHECKOUT_TAB_IDS = [
  'all',
  'appointments',
  'gift-cards',
  'memberships',
  'packages',
  'products',
  'quick-sale',
  'services',
  'vouchers',
] as const;
export type CheckoutTabId = (typeof CHECKOUT_TAB_IDS)[number];

export const checkoutTabPath = (id: CheckoutTabId) => `/${id}`;

export const buildNewSaleDrawerUrl = (subPath = '/', parameters: readonly string[] = []) =>
  buildDrawerPath(DRAWER_SEGMENT, `${NEW_SALE}${subPath}`, parameters)();

interface PackagePlace {
  packageId: string;
  hasMultipleCategories: boolean;
  categoryId?: string | null;
}

export function buildPackageDetailsUrl({ packageId, hasMultipleCategories, categoryId }: PackagePlace) {
  const category = hasMultipleCategories
    ? `${CHECKOUT_PATHS.PACKAGE_CATEGORY}/${encodeURIComponent(categoryId ?? '')}`
    : '';
  const id = encodeURIComponent(packageId);
  return buildNewSaleDrawerUrl(
    `${checkoutTabPath('packages')}${category}${CHECKOUT_PATHS.PACKAGE_DETAILS}/add-package`,
    [id, id],
  );
}

export const buildPaymentMethodUrl = () => buildNewSaleDrawerUrl(PAYMENT_METHOD);
export const buildSplitPaymentUrl = () => buildNewSaleDrawerUrl(`${PAYMENT_METHOD}${SPLIT_PAYMENT}`);
export const buildSplitPaymentSelectUrl = () =>
  buildNewSaleDrawerUrl(`${PAYMENT_METHOD}${SPLIT_PAYMENT}${CHECKOUT_PATHS.SELECT}`);

/** If there is an order's id, the sale's id isn't added. */
export function withCheckoutIds(
  url: string,
  { orderId, saleId }: { orderId?: string | null; saleId?: string | null },
) {
  const [, path, query] = /^([^?]*)\??(.*)$/s.exec(url)!;
  const params = new URLSearchParams(query);
  const [name, id] = orderId
    ? [CHECKOUT_PATHS.ORDER_ID_PARAM, orderId]
    : [CHECKOUT_PATHS.SALE_ID_PARAM, saleId];
  if (!id || params.get(name) === id) return url;
  params.set(name, id);
  return `${path}?${params}`;
}

export const buildOrderPaymentUrl = (orderId: string) =>
  withCheckoutIds(buildPaymentMethodUrl(), { orderId });
export const buildSalePaymentUrl = (saleId: string) => withCheckoutIds(buildPaymentMethodUrl(), { saleId });

/** The initial content of a new sale. */
export interface CheckoutOpening {
  appointmentIds?: readonly string[];
  customerId?: string | null;
  locationId?: string | null;
  /** A product to put into the cart, with a quantity of one. */
  productId?: string | null;
  /** A membership to put into the client's cart. */
  membershipId?: string | null;
  /** Where to go after the payment, instead of the sale. */
  onSuccessfulPaymentRedirectUrlOverride?: string | null;
}

const OPENING_PARAMS = {
  appointmentIds: 'checkout-appointment-ids',
  customerId: 'checkout-client-id',
  locationId: 'checkout-location-id',
  productId: 'checkout-product-id',
  membershipId: 'checkout-membership-id',
  onSuccessfulPaymentRedirectUrlOverride: 'checkout-redirect-url',
} as const;

/** An address without the parameters that a checkout adds to the query. */
export function withoutCheckoutParams(url: string) {
  const [, path, query] = /^([^?]*)\??(.*)$/s.exec(url)!;
  const kept = [...new URLSearchParams(query)].filter(([name]) => !name.startsWith(CHECKOUT_STATE_PREFIX));
  return kept.length ? `${path}?${new URLSearchParams(kept)}` : path!;
}

/** The address of a new sale over the current page. */
export const newSaleUrl = (opening: CheckoutOpening = {}) =>
  buildAppUrl(withoutCheckoutParams(buildNewSaleDrawerUrl()).replace(/\/(?=\?|$)/, ''), {
    queryParams: Object.fromEntries(
      Object.entries(OPENING_PARAMS).map(([key, name]) => [
        name,
        String(opening[key as keyof CheckoutOpening] ?? ''),
      ]),
    ),
  });

export function readCheckoutOpening(search: string): CheckoutOpening {
  const params = new URLSearchParams(search);
  return {
    appointmentIds: params.get(OPENING_PARAMS.appointmentIds)?.split(','),
    customerId: params.get(OPENING_PARAMS.customerId),
    productId: params.get(OPENING_PARAMS.productId),
    membershipId: params.get(OPENING_PARAMS.membershipId),
    // Over the calendar, the sale takes place at the location that the calendar shows.
    locationId: params.get(OPENING_PARAMS.locationId) ?? params.get('location_id'),
    onSuccessfulPaymentRedirectUrlOverride: params.get(OPENING_PARAMS.onSuccessfulPaymentRedirectUrlOverride),
  };
}

export const isSelectClientPath = (path: string) => path.includes(CHECKOUT_PATHS.SELECT_CLIENT);

const SALE = '/sale/:saleId';
const ORDER = '/order/:orderId';
const ORDER_PAYMENT = '/order-payment/:orderId/:method';

/** The drawers of sales and orders, and the pages of the sales area. */
export const POINT_OF_SALE_PATHS = {
  SALE,
  ORDER,
  ORDER_PAYMENT,
  UPFRONT_PAYMENTS: '/upfront-payments/:orderId',
  SALES_LIST: '/sales/list',
  TRANSACTIONS_LIST: '/sales/transactions',
  MANUAL_CARD_ENTRY_MODAL: 'manual-card-entry',
  ORDERS_LIST: '/sales/orders',
  APPOINTMENTS_LIST: '/sales/appointments',
  GIFT_CARDS_LIST: '/sales/gift-cards',
  VOUCHERS_LIST: '/sales/vouchers',
  PACKAGES_LIST: '/sales/packages',
  STORE_ORDERS_LIST: '/sales/store-orders',
  MEMBERSHIPS_OVERVIEW: '/sales/paid-plans',
  MEMBERSHIP_DETAILS: '/sales/paid-plans/details/:paidPlanId',
  /** The query parameters that a checkout adds. */
  CHECKOUT_PARAMS: [CHECKOUT_PATHS.ORDER_ID_PARAM, CHECKOUT_PATHS.SALE_ID_PARAM],
} as const;

export const membershipDetailsPath = (paidPlanId: string) =>
  fillPattern(POINT_OF_SALE_PATHS.MEMBERSHIP_DETAILS, { paidPlanId });
export const invoiceUrlBuilder = (saleId: string) => drawerUrl(SALE, { saleId });
export const orderDrawerUrl = (orderId: string) => drawerUrl(ORDER, { orderId });
export const orderPaymentUrl = (
  orderId: string,
  method: 'qr' | 'text-message' | 'card-on-file' | 'terminal' | 'tap-to-pay',
) => drawerUrl(ORDER_PAYMENT, { orderId, method });

/** Empty if the page's settings contain no host for the form. */
export const getCardAuthorizationFormUrl = () =>
  settings.PUBLIC_ASSETS_URL && `${settings.PUBLIC_ASSETS_URL}/card_transaction_authorization_form.pdf`;

/** For patterns with ids like "ppi:ab-12": a colon counts as a parameter only at the start of a segment. */
export const generatePathKeepingPrefixedIds = (pattern: string, params: Parameters<typeof fillPattern>[1]) =>
  fillPattern(pattern.replaceAll('*', ''), params);

const GIFT_CARD = '/gift-card/:giftCardId';

export const GIFT_CARD_PATHS = {
  LIST: '/setup/sales/gift-cards',
  /** Appended to the address of another page. */
  LINK_GENERATOR_SUMMARY: 'marketing/buttons-and-links/link-generator/gift-cards/summary',
  DRAWER_ROOT: '/gift-card',
  DRAWER: GIFT_CARD,
  DRAWER_DETAILS: `${GIFT_CARD}/details`,
  DRAWER_ACTIVITY: `${GIFT_CARD}/activity`,
} as const;

export const giftCardDrawerUrl = (giftCardId: string) => drawerUrl(GIFT_CARD, { giftCardId });
