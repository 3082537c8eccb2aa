/*
 * Shows a modal with recently counted products, from which one can be picked to count again. The
 * ids come in as a prop and are matched with the product records in the Redux store, so the caller
 * hands over no product data. Picking a row closes the modal and gives the whole product to the
 * caller, who decides what follows. Without products, a hint takes the place of the list.
 */
import { useSelector } from 'react-redux';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { ProductRowList } from '#src/catalog/inventory/ProductRowList.tsx';
import { useRowsOf } from '#src/catalog/inventory/useListPage.ts';
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface ActivityLogProps {
  recentlyCountedItems: readonly string[];
  onAction: (product: InventoryProduct) => void;
}

function ActivityLog({ recentlyCountedItems, onAction, closeModal }: ActivityLogProps & RoutedModalProps) {
  const products = useRowsOf(
    recentlyCountedItems,
    useSelector(productSelectors.getInventoryListProductsDict),
  );
  function choose(product: InventoryProduct) {
    // The close is asked for before onAction runs, and with a redirect, which closing through the
    // modal itself doesn't ask for.
    closeModal({ redirect: true });
    onAction(product);
  }
  return (
    <Modal isOpen mobileHeight="full" title={__('Select a product to count')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          {products.length ? (
            <ProductRowList
              products={products}
              itemActionIcon={EditIcon}
              itemActionLabel={__('Count again')}
              onItemAction={choose}
            />
          ) : (
            <Text color="neutralFaded">{__('Products you count will appear here.')}</Text>
          )}
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

/**
 * The route wrapper supplies closeModal, so callers pass only the ActivityLogProps.
 */
export const MobileActivityLog = createModalRoute<ActivityLogProps>(ActivityLog, 'activity-log');
