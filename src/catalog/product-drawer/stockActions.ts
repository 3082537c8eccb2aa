/*
 * Builds the click handlers for adjusting stock and for selling a product. Both check first
 * whether the action is possible and show a toast if not. Then they skip the location dialog when
 * there is exactly one location.
 */
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { LocationChoiceModal, StockAdjustmentModal } from './productModals.tsx';
import type { StockDirection } from '#src/catalog/wire.ts';

type Locations = readonly { id: string }[];

/**
 * Gives undefined for no location as well as for several, so both cases open the location dialog.
 */
const onlyOf = (locations: Locations) => (locations.length === 1 ? locations[0]!.id : undefined);

export const createAdjustStockAction =
  (product: InventoryProduct, locations: Locations, direction: StockDirection) => () => {
    if (product.unlimitedStock)
      return toastService.addWarningToast(
        __('Stock amount cannot be adjusted for products with unlimited stock'),
      );
    const locationId = onlyOf(locations);
    // The direction 'increase' travels as 'increase-stock' through the location dialog, which
    // turns it back into 'increase' for StockAdjustmentModal.
    if (locationId) StockAdjustmentModal.navigateTo([direction, locationId, product.id]);
    else LocationChoiceModal.navigateTo([`${direction}-stock`, product.id]);
  };

export const createSellProductAction =
  (
    maySell: boolean,
    salesEnabled: boolean,
    locations: Locations,
    productId: string,
    startSale: (locationId: string, productId: string) => void,
  ) =>
  () => {
    if (!maySell) return toastService.addPermissionToast();
    if (!salesEnabled) return toastService.addWarningToast(__('Sales are disabled for this product'));
    const locationId = onlyOf(locations);
    if (locationId) startSale(locationId, productId);
    else LocationChoiceModal.navigateTo(['sell', productId]);
  };
