/*
 * Connects the checkout to the rest of the app through side effects: importing this module
 * registers its data models, drawer routes, settings page, shared component and sales pages.
 * Nothing is exported, so it has to be imported for its effects. The screens are given as dynamic
 * imports, which keeps their code out of the initial load until a loader is called. Texts are
 * mostly passed as functions for a similar reason: they are looked up when needed and not during
 * the import.
 */
import '#src/checkout/sales-lists/registerSalesLists.ts';
import { SOLD_MODELS } from '#src/catalog/shared/soldModels.ts';
import { CheckoutAppointment } from '#src/checkout/items/CheckoutAppointment.ts';
import { SALE_MODELS } from '#src/checkout/sale-drawer/saleModels.ts';
import { hasSalesPage, registerSalesPage, SALES_MODULE } from '#src/checkout/sales-area/salesPages.ts';
import { STORE_MODELS } from '#src/checkout/shared/storeModels.ts';
import { registerPackageDrawerRoute } from '#src/checkout/sold-package/registerPackageDrawerRoute.ts';
import { CheckoutPaidPlanInstance } from '#src/clients/shared/CheckoutPaidPlanInstance.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { settings } from '#src/core/startup/settings.ts';
import { orm } from '#src/core/store/orm.ts';
import { ReportPayload } from '#src/reports/shared/ReportTable.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CHECKOUT_PATHS, GIFT_CARD_PATHS, POINT_OF_SALE_PATHS } from './paths.ts';
import { __ } from './texts.ts';

// The lists are spread because register takes each model as an argument of its own. A model added
// to one of those lists is therefore registered here without a change to this call.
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
  'checkout',
);

/**
 * The loaders are created once, at module level. Creating one while rendering would give React a
 * new component type each time, and the drawer would lose its state.
 */
const SaleDrawerLoader = loadableWithRetry(() => import('./sale-drawer/SaleDrawer.tsx'));
const OrderDrawerLoader = loadableWithRetry(() => import('./order/OrderDrawer.tsx'));
const OrderPaymentDrawerLoader = loadableWithRetry(() => import('./order-payment/OrderPaymentDrawer.tsx'));
const UpfrontPaymentsDrawerLoader = loadableWithRetry(
  () => import('./upfront-payments/UpfrontPaymentsDrawer.tsx'),
);
const GiftCardDrawerLoader = loadableWithRetry(() => import('./gift-card/GiftCardDrawer.tsx'));

// The path constants come from the same module that links can use, so a route and the links to it
// change together.
moduleRegistry.registerRoute(POINT_OF_SALE_PATHS.SALE, SaleDrawerLoader, 'drawer', 'sale');
moduleRegistry.registerRoute(POINT_OF_SALE_PATHS.ORDER, OrderDrawerLoader, 'drawer');
moduleRegistry.registerRoute(POINT_OF_SALE_PATHS.ORDER_PAYMENT, OrderPaymentDrawerLoader, 'drawer');
moduleRegistry.registerRoute(
  POINT_OF_SALE_PATHS.UPFRONT_PAYMENTS,
  UpfrontPaymentsDrawerLoader,
  'drawer',
  'checkout',
);
moduleRegistry.registerRoute(GIFT_CARD_PATHS.DRAWER, GiftCardDrawerLoader, 'drawer', 'giftCard');
registerPackageDrawerRoute();

registerSettingsPage({
  section: 'sales',
  permissions: ['point_of_sale_settings'],
  order: 40,
  path: SETTINGS_PATHS.TIPPING,
  // A function, because a text translated at import time would stay in the language that was
  // active then. The keywords below are wrapped for the same reason.
  name: () => __('Tipping'),
  keywords: () => [__('Tips'), __('Tip calculation')],
  view: lazyPage(() => import('./tipping/TippingPage.tsx')),
});

// Registered under a string, which the compiler can't trace to its users here. Renaming it means
// changing the places that look it up too.
moduleRegistry.registerComponent(
  'TipRequestRules',
  lazyPage(() => import('./tipping/TipRequestRules.tsx')),
);

// SALES_MODULE is spread first, so the keys written after it win if both define the same one.
moduleRegistry.registerFeature({
  ...SALES_MODULE,
  searchGroup: {
    label: SALES_MODULE.name,
    access: { keys: ['invoices', 'access_own_sales_invoices'], any: true },
    order: 20,
    // The search code is fetched only when this is called, not when the feature is registered.
    load: () => import('./sale-search/searchSales.tsx'),
  },
  RootView: lazyPage(() => import('./sales-area/SalesRoot.tsx')),
  hasPage: hasSalesPage,
});
registerSalesPage({
  path: POINT_OF_SALE_PATHS.ORDERS_LIST,
  name: () => __('Draft sales'),
  view: lazyPage(() => import('./orders-list/OrdersPage.tsx')),
  permissions: ['can_checkout_sales', 'invoices', 'access_own_sales_invoices'],
  order: 30,
});
