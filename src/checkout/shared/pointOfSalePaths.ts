import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { settings } from '#src/core/startup/settings.ts';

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
  /** What a checkout leaves in the query. */
  CHECKOUT_PARAMS: [CHECKOUT_PATHS.ORDER_ID_PARAM, CHECKOUT_PATHS.SALE_ID_PARAM],
} as const;

export const membershipDetailsPath = (paidPlanId: string) =>
  fillPattern(POINT_OF_SALE_PATHS.MEMBERSHIP_DETAILS, { paidPlanId });
export const invoiceUrlBuilder = (saleId: string) => drawerUrl(SALE, { saleId });
export const orderDrawerUrl = (orderId: string) => drawerUrl(ORDER, { orderId });
export const orderPaymentUrl = (
  orderId: string,
  method: 'qr' | 'text-message' | 'card-on-file' | 'terminal',
) => drawerUrl(ORDER_PAYMENT, { orderId, method });

/** Nothing where the page's settings name no host for it. */
export const getCardAuthorizationFormUrl = () =>
  settings.PUBLIC_ASSETS_URL && `${settings.PUBLIC_ASSETS_URL}/card_transaction_authorization_form.pdf`;

/** For patterns that hold an id like "ppi:ab-12". Only a colon at the start of a segment names a parameter. */
export const generatePathKeepingPrefixedIds = (pattern: string, params: Parameters<typeof fillPattern>[1]) =>
  fillPattern(pattern.replaceAll('*', ''), params);
