/*
 * Declares the catalog's pages as data, each with its path, name, lazily loaded view and
 * permissions, and decides which of them are offered. `isOffered` holds back the vouchers page
 * while its flag is off and lets the other pages through.
 */
import { isFlagOn } from '#src/core/flags/useFlag.ts';
import type { AreaPage } from '#src/settings/shared/AreaFrame.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CATALOG_PATHS } from './paths.ts';
import { __ } from './texts.ts';

/** The catalog's pages, in the order of its navigation. */
export const CATALOG_PAGES: readonly AreaPage[] = [
  {
    path: CATALOG_PATHS.SERVICES,
    // A function, so the text is looked up when the name is needed and not once when this module
    // loads.
    name: () => __('Service menu'),
    keywords: () => [__('Prices')],
    view: lazyPage(() => import('./services/ServiceMenuPage.tsx')),
    permissions: ['services'],
  },
  {
    path: CATALOG_PATHS.PACKAGES,
    name: () => __('Packages'),
    view: lazyPage(() => import('./package-list/PackagesPage.tsx')),
    permissions: ['can_manage_packages'],
  },
  {
    path: CATALOG_PATHS.MEMBERSHIPS,
    name: () => __('Memberships'),
    view: lazyPage(() => import('./memberships/MembershipsPage.tsx')),
    permissions: ['paid_plans'],
  },
  {
    path: CATALOG_PATHS.VOUCHERS,
    name: () => __('Vouchers'),
    view: lazyPage(() => import('./vouchers/VouchersPage.tsx')),
    permissions: ['vouchers', 'manage_vouchers'],
  },
  {
    path: CATALOG_PATHS.PRODUCTS,
    name: () => __('Products'),
    view: lazyPage(() => import('./products/ProductsPage.tsx')),
    permissions: ['products'],
  },
  {
    path: CATALOG_PATHS.STOCKTAKES,
    name: () => __('Stocktakes'),
    view: lazyPage(() => import('./stocktakes/StocktakesPage.tsx')),
    permissions: ['products'],
  },
  {
    path: CATALOG_PATHS.STOCK_ORDERS,
    name: () => __('Stock orders'),
    view: lazyPage(() => import('./stock-orders/StockOrdersPage.tsx')),
    permissions: ['products'],
  },
  {
    path: CATALOG_PATHS.SUPPLIERS,
    name: () => __('Suppliers'),
    view: lazyPage(() => import('./suppliers/SuppliersPage.tsx')),
    permissions: ['products'],
  },
];

/** A business sells either vouchers or gift cards. */
export const VOUCHERS_FLAG = 'KRENDAL_VOUCHERS_ENABLED';

/**
 * The default is read anew at each call without a second argument; a component that follows the
 * flag passes its own value. Don't hand this function straight to `filter`, which would pass the
 * index as `hasVouchers`.
 */
export const isOffered = ({ path }: AreaPage, hasVouchers = isFlagOn(VOUCHERS_FLAG)) =>
  hasVouchers || path !== CATALOG_PATHS.VOUCHERS;
