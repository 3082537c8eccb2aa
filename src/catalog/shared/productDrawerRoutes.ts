/*
 * Holds the route patterns of the product drawer and its subpages, and opens the drawer, or goes
 * back to it, for one product.
 */
import { productDrawerUrl } from '#src/catalog/paths.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';

const DRAWER = '/product/:id';

/**
 * These keep the `:id` placeholder, so they are for matching and not for navigating.
 */
export const PRODUCT_DRAWER_ROUTES = {
  DRAWER,
  DETAILS: `${DRAWER}/details`,
  STOCK_ORDERS: `${DRAWER}/stock-orders`,
  SALES_HISTORY: `${DRAWER}/sales-history`,
  STOCK_HISTORY: `${DRAWER}/stock-history`,
} as const;

export const openProductDrawer = (productId: string, userState?: unknown) =>
  navigateTo(productDrawerUrl(productId), { userState });

export const backToProductDrawer = (productId: string) => navigateBack(productDrawerUrl(productId));
