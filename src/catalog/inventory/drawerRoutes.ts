/*
 * Derives the path patterns of the drawers' tabs from PRODUCT_DRAWER_PATHS and provides the
 * functions that open a drawer or go back to it. Tab patterns extend the pattern of their drawer,
 * so a change to the base carries over to them.
 */
import {
  PRODUCT_DRAWER_PATHS,
  stockOrderDrawerUrl,
  storeOrderDrawerUrl,
  supplierDrawerUrl,
} from '#src/catalog/paths.ts';
import { navigateBack, navigateTo } from '#src/core/routing/navigation.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

type Place = Pick<Location, 'pathname' | 'search'>;

export const { STOCK_ORDER: STOCK_ORDER_DRAWER, SUPPLIER: SUPPLIER_DRAWER } = PRODUCT_DRAWER_PATHS;

const orderPaths = (DRAWER: string) => ({ DRAWER, DETAILS: `${DRAWER}/details`, FEED: `${DRAWER}/feed` });

export const STOCK_ORDER_DRAWER_PATHS = orderPaths(STOCK_ORDER_DRAWER);
export const STORE_ORDER_DRAWER_PATHS = orderPaths(PRODUCT_DRAWER_PATHS.STORE_ORDER);
export const SUPPLIER_DRAWER_PATHS = {
  DRAWER: SUPPLIER_DRAWER,
  DETAILS: `${SUPPLIER_DRAWER}/details`,
  PURCHASE_ORDERS: `${SUPPLIER_DRAWER}/purchase-orders`,
  PRODUCTS: `${SUPPLIER_DRAWER}/products`,
};

/**
 * The path stays a pattern, while navigationPath has the values filled in. The gallery's FEED
 * writes such a pair by hand: "/product/:id/Sales" and "/product/1/Sales".
 */
export const tabAt = (path: string, values: Record<string, string>) => ({
  path,
  navigationPath: fillPattern(path, values),
});

export const navigateBackToStockOrderDrawer = (place: Place, orderId: string) =>
  navigateBack(stockOrderDrawerUrl(place, orderId));

export const navigateToSupplierDrawer = (place: Place, supplierId: string) =>
  navigateTo(supplierDrawerUrl(place, supplierId));
export const navigateBackToSupplierDrawer = (place: Place, supplierId: string) =>
  navigateBack(supplierDrawerUrl(place, supplierId));

/**
 * Unlike the drawers above, this one needs no place, as its address is built from the order's id
 * alone.
 */
export const navigateToStoreOrderDrawer = (orderId: string) => navigateTo(storeOrderDrawerUrl(orderId));
export const navigateBackToStoreOrderDrawer = (orderId: string) => navigateBack(storeOrderDrawerUrl(orderId));
