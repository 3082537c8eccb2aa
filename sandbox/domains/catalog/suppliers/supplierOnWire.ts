/*
 * Wraps a supplier, with its product count if given, for the answer.
 */
import { resource } from '#sandbox/http/jsonApi.ts';
import type { ProductSupplier } from '#sandbox/model/products.ts';

export const supplierResource = (supplier: ProductSupplier & { productsCount?: number }) =>
  resource('inventory-product-suppliers', supplier);
