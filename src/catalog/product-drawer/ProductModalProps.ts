/*
 * Gives a routed modal the product that the drawer loaded.
 */
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';

export interface ProductModalProps {
  product: InventoryProduct;
}
