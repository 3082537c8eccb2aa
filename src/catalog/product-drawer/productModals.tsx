/*
 * Ties product dialogs to routes with named parameters and links them into one flow. A location
 * picked in ChooseLocation leads on either to a new sale or to the stock adjustment dialog,
 * depending on the purpose in the route. Callers that already know the location can skip the
 * choice and go to the sale or the adjustment directly.
 */
import { LocationChoice } from '#src/settings/shared/LocationChoice.tsx';
import { sumStockQuantities } from '#src/catalog/inventory/stockFigures.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { __ } from '#src/catalog/texts.ts';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { ProductModalProps } from './ProductModalProps.ts';

export const ImageGalleryModalRoute = createModalRoute<ProductModalProps>(
  loadableWithRetry(() => import('./FullscreenGalleryModal.tsx')),
  'image-gallery',
  'index',
);

export const StockAdjustmentModal = createModalRoute<ProductModalProps>(
  loadableWithRetry(() => import('./StockAdjustmentDialog.tsx')),
  'adjust-stock',
  'direction',
  'locationId',
  'adjustedProductId',
);

/**
 * Adds a history entry, unlike the sale opened from ChooseLocation, which redirects because a
 * dialog has to be replaced.
 */
export const startSale = (locationId: string, productId: string) =>
  navigateTo(newSaleUrl({ locationId, productId }));

function ChooseLocation({ product, match, closeModal }: ProductModalProps & RoutedModalProps) {
  // A purpose other than 'sell' and 'increase-stock' ends up as a decrease in choose.
  const { purpose } = match.params;
  // The next page replaces this dialog in the history, so that Back leads to the product.
  function choose(locationId: string) {
    if (purpose === 'sell') return redirectTo(newSaleUrl({ locationId, productId: product.id }));
    closeModal({ redirect: true });
    // The values follow the order in which StockAdjustmentModal names its parameters:
    // 'increase-stock' at location A gives 'increase', A and the product's id.
    StockAdjustmentModal.redirectTo([
      purpose === 'increase-stock' ? 'increase' : 'decrease',
      locationId,
      product.id,
    ]);
  }
  // Unlimited stock has no meaningful figure, so those locations are listed without a description.
  const describe = (id: string) =>
    product.unlimitedStock
      ? undefined
      : __('In stock: %{quantity}', { quantity: formatNumber(sumStockQuantities(product.quantities, id)) });
  return (
    <Modal isOpen mobileHeight="hug" title={__('Select location')} onClose={() => closeModal()}>
      <Modal.Header description={product.name} />
      <Modal.Body>
        <Modal.Body.Section css={{ paddingBlockEnd: '300' }}>
          <LocationChoice locations={useStockLocations()} describe={describe} onChoose={choose} />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

export const LocationChoiceModal = createModalRoute<ProductModalProps>(
  ChooseLocation,
  'choose-location',
  'purpose',
  'chosenProductId',
);
