import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { markInventoryProductSupplierAsDeleted } from '#src/catalog/inventory/inventorySelectors.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { __, p__ } from '#src/catalog/texts.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface DeleteSupplierProps {
  /** Navigates away, instead of closing the modal. */
  onDelete?: () => void;
}

function failureText(failure: unknown) {
  const globalMessage = __('Supplier couldn’t be deleted, please try again later');
  const message = __(
    'This supplier has pending orders and cannot be deleted until these orders are finalized',
  );
  const fields = [{ field: 'orders', detail: 'pending_orders', message }];
  return mapApiErrorsToFormErrors(failure, { fields }).orders ? message : globalMessage;
}

function DeleteSupplier({ match, closeModal, onDelete }: DeleteSupplierProps & RoutedModalProps) {
  const { id = '' } = match.params;

  async function remove() {
    try {
      await inventoryApi.deleteInventoryProductSupplier(id);
    } catch (failure) {
      toastService.addErrorToast(failureText(failure));
      return;
    }
    toastService.addSuccessToast(__('Supplier deleted'));
    markInventoryProductSupplierAsDeleted(id);
    tellInventoryChanged();
    (onDelete ?? closeModal)();
  }

  return (
    <Modal isOpen compactHeader mobileHeight="hug" title={__('Delete Supplier')} onClose={() => closeModal()}>
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <Text>{__('Are you sure you want to delete this supplier?')}</Text>
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Button variant="secondary" isFull onAction={() => closeModal()}>
          {p__('Cancel and close modal', 'Cancel')}
        </Button>
        <Button variant="destructive" isFull qaType="save-button" onAction={remove}>
          {__('Delete')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

export const DeleteSupplierModal = createModalRoute<DeleteSupplierProps>(
  DeleteSupplier,
  'delete-supplier',
  'id',
);
