/*
 * Registers the sales lists as a side effect of being imported, so it must run before the
 * navigation asks for its pages. Each entry couples an address with a lazily loaded view, the
 * permissions of which one is enough, and a position.
 */
import { hasHadVouchers } from '#src/accounts/access/CatalogContext.tsx';
import { POINT_OF_SALE_PATHS as PATHS } from '#src/checkout/paths.ts';
import { registerSalesPage } from '#src/checkout/sales-area/salesPages.ts';
import { __ } from '#src/checkout/texts.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

/**
 * Only a type, so it doesn't load the pages.
 */
type Pages = typeof import('./listPages.tsx');

/**
 * Turns a named export into the default one that lazy loading expects. `keyof` makes a misspelled
 * page name a type error.
 */
const list = (name: keyof Pages) =>
  lazyPage(async () => ({ default: (await import('./listPages.tsx'))[name] }));

registerSalesPage({
  path: PATHS.SALES_LIST,
  // Names are functions, so they are translated when read and not on import.
  name: () => __('Sales'),
  keywords: () => [__('Refunds')],
  view: list('SalesListPage'),
  permissions: ['invoices', 'access_own_sales_invoices'],
  order: 10,
});
registerSalesPage({
  path: PATHS.TRANSACTIONS_LIST,
  name: () => __('Transactions'),
  view: list('TransactionsListPage'),
  permissions: ['daily_sales'],
  order: 20,
});
// Position 30 is free; only the relative order counts.
registerSalesPage({
  path: PATHS.APPOINTMENTS_LIST,
  name: () => __('Appointments'),
  view: list('AppointmentsListPage'),
  permissions: ['booking_sales'],
  order: 40,
});
registerSalesPage({
  path: PATHS.GIFT_CARDS_LIST,
  name: () => __('Gift cards sold'),
  view: list('GiftCardsListPage'),
  permissions: ['display_voucher_list'],
  order: 50,
});
// Needs the same permission as gift cards, but is also hidden when `hasHadVouchers` returns false.
registerSalesPage({
  path: PATHS.VOUCHERS_LIST,
  name: () => __('Vouchers sold'),
  view: list('VouchersListPage'),
  permissions: ['display_voucher_list'],
  visible: hasHadVouchers,
  order: 60,
});
registerSalesPage({
  path: PATHS.MEMBERSHIPS_OVERVIEW,
  name: () => __('Memberships sold'),
  view: lazyPage(() => import('#src/checkout/sold-memberships/SoldMembershipsRoutes.tsx')),
  permissions: ['paid_plan_sales'],
  order: 70,
});
registerSalesPage({
  path: PATHS.PACKAGES_LIST,
  name: () => __('Packages sold'),
  view: list('PackagesListPage'),
  permissions: ['can_view_packages_sold_report'],
  order: 80,
});
registerSalesPage({
  path: PATHS.STORE_ORDERS_LIST,
  name: () => __('Store orders'),
  view: list('StoreOrdersListPage'),
  permissions: ['pannock_orders'],
  order: 90,
});
