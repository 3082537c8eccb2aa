import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { settings } from '#src/core/startup/settings.ts';
import { CHECKOUT_PATHS } from './checkoutPaths.ts';

const SALE = '/sale/:saleId';
const ORDER = '/order/:orderId';
const ORDER_PAYMENT = '/order-payment/:orderId/:method';

/** The drawers of sales and orders. */
export const POINT_OF_SALE_PATHS = {
  SALE,
  ORDER,
  ORDER_PAYMENT,
  UPFRONT_PAYMENTS: '/upfront-payments/:orderId',
  ORDERS_LIST: '/sales/orders',
  /** What a checkout leaves in the query. */
  CHECKOUT_PARAMS: [CHECKOUT_PATHS.ORDER_ID_PARAM, CHECKOUT_PATHS.SALE_ID_PARAM],
} as const;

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
