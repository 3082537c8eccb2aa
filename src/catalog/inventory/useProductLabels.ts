/*
 * Requests the brands, categories and suppliers, and returns them through store selectors. What
 * the requests return isn't used here, so the lists are whatever the store holds at each render.
 */
import { useSelector } from 'react-redux';
import { handleInventoryError, inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { useStoreRead } from '#src/core/hooks/useStoreRead.ts';
import {
  productBrandSelectors,
  productCategorySelectors,
  productSupplierSelectors,
} from './inventorySelectors.ts';

/** The brands, categories and suppliers to choose from. */
export function useProductLabels(isNeeded = true) {
  useStoreRead(async () => {
    if (!isNeeded) return;
    // The three requests run at once. The first failure reaches the handler, and the others still
    // run to their end.
    await Promise.all([
      inventoryApi.readInventoryBrandList(),
      inventoryApi.readInventoryCategoryList(),
      inventoryApi.readInventoryProductSupplierList(),
    ]).catch(handleInventoryError);
  }, isNeeded);
  // The selectors run even if `isNeeded` is false, since hooks must be called at each render.
  return {
    productBrands: useSelector(productBrandSelectors.getInventoryProductBrands),
    productCategories: useSelector(productCategorySelectors.getInventoryProductCategories),
    productSuppliers: useSelector(productSupplierSelectors.getInventoryProductSupplierList),
  };
}
