import './offerOnCalendar.ts';
import './sales-lists/registerSalesLists.ts';
import { GIFT_CARD_PATHS } from '#src/core/paths/giftCardPaths.ts';
import { SETTINGS_PATHS } from '#src/core/paths/settingsPaths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { settings } from '#src/core/startup/settings.ts';
import { orm } from '#src/core/store/orm.ts';
import { ReportPayload } from '#src/reports/shared/ReportTable.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CheckoutAppointment } from './items/CheckoutAppointment.ts';
import { CheckoutPaidPlanInstance } from './shared/CheckoutPaidPlanInstance.ts';
import { CHECKOUT_PATHS } from './shared/checkoutPaths.ts';
import { POINT_OF_SALE_PATHS } from './shared/pointOfSalePaths.ts';
import { hasSalesPage, registerSalesPage, SALES_MODULE } from './shared/salesPages.ts';
import { __ } from './texts.ts';
import { SALE_MODELS } from './shared/Sale.ts';
import { STORE_MODELS } from './shared/storeModels.ts';
import { SOLD_MODELS } from './shared/soldModels.ts';
import { registerPackageDrawerRoute } from './sold-package/registerPackageDrawerRoute.ts';

orm.register(
  CheckoutAppointment,
  CheckoutPaidPlanInstance,
  ...SALE_MODELS,
  ...SOLD_MODELS,
  ...STORE_MODELS,
  ReportPayload,
);

moduleRegistry.registerEnvs({ PAYMENTS_API_URL: settings.PAYMENTS_API_URL });

moduleRegistry.registerRoute(
  CHECKOUT_PATHS.NEW_SALE,
  loadableWithRetry(() => import('./new-sale/CheckoutPackageRoot.tsx'), { isOpenedNext: true }),
  'drawer',
  'wide',
);

const SaleDrawerLoader = loadableWithRetry(() => import('./sale-drawer/SaleDrawer.tsx'));
const OrderDrawerLoader = loadableWithRetry(() => import('./order/OrderDrawer.tsx'));
const OrderPaymentDrawerLoader = loadableWithRetry(() => import('./order-payment/OrderPaymentDrawer.tsx'));
const UpfrontPaymentsDrawerLoader = loadableWithRetry(
  () => import('./upfront-payments/UpfrontPaymentsDrawer.tsx'),
);
const GiftCardDrawerLoader = loadableWithRetry(() => import('./gift-card/GiftCardDrawer.tsx'));

moduleRegistry.registerRoute(POINT_OF_SALE_PATHS.SALE, SaleDrawerLoader, 'drawer');
moduleRegistry.registerRoute(POINT_OF_SALE_PATHS.ORDER, OrderDrawerLoader, 'drawer');
moduleRegistry.registerRoute(POINT_OF_SALE_PATHS.ORDER_PAYMENT, OrderPaymentDrawerLoader, 'drawer');
moduleRegistry.registerRoute(
  POINT_OF_SALE_PATHS.UPFRONT_PAYMENTS,
  UpfrontPaymentsDrawerLoader,
  'drawer',
  'wide',
);
moduleRegistry.registerRoute(GIFT_CARD_PATHS.DRAWER, GiftCardDrawerLoader, 'drawer');
registerPackageDrawerRoute();

registerSettingsPage({
  section: 'sales',
  permissions: ['point_of_sale_settings'],
  order: 40,
  path: SETTINGS_PATHS.TIPPING,
  name: () => __('Tipping'),
  keywords: () => [__('Tips'), __('Tip calculation')],
  view: lazyPage(() => import('./tipping/TippingPage.tsx')),
});

moduleRegistry.registerFeature({
  ...SALES_MODULE,
  RootView: lazyPage(() => import('./sales-area/SalesRoot.tsx')),
  hasPage: hasSalesPage,
  Modals: loadableWithRetry(() => import('./sales-area/SalesModals.tsx')),
  modalWords: [POINT_OF_SALE_PATHS.MANUAL_CARD_ENTRY_MODAL],
});
registerSalesPage({
  path: POINT_OF_SALE_PATHS.ORDERS_LIST,
  name: () => __('Draft sales'),
  view: lazyPage(() => import('./orders-list/OrdersPage.tsx')),
  permissions: ['can_checkout_sales', 'invoices', 'access_own_sales_invoices'],
  order: 30,
});
