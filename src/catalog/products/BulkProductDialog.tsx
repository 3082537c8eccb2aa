/*
 * Updates or deletes many products in one request. For an update, a form collects choices and
 * toChanges reduces them to the fields that were really changed; for a deletion, a confirmation is
 * enough. Both end in send, which adds the operation that describes the selection, asks again if
 * needed, and reports the number the server returns. Afterwards the inventory is announced as
 * changed and the dialog closes.
 */
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { useProductLabels } from '#src/catalog/inventory/useProductLabels.ts';
import { ChoiceSelect } from '#src/catalog/section-form/formParts.tsx';
import { handleInventoryError, inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import type { ProductLabel } from '#src/catalog/shared/InventoryProduct.ts';
import { __, n__ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { isDismissal } from '#src/shared-ui/confirm/confirm.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { sendAsking } from '#src/shared-ui/dependents/sendAsking.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { BulkProductOperation } from './toBulkProductOperation.ts';
import { WITHOUT_LABEL } from '#src/catalog/wire.ts';

export interface BulkDialogProps {
  action: 'update' | 'delete';
  operation: BulkProductOperation;
  /**
   * Called after success and also when the selection turned out to be outdated, but not after a
   * dismissal or another error.
   */
  onDone: () => void;
  onClose: () => void;
}

/**
 * An empty text means "don't change" and must equal the value of the keep option in ChangeFields.
 * The keys are the names of the form's fields.
 */
const UNCHANGED = { brand: '', category: '', supplier: '', salesEnabled: '' };
type Choices = typeof UNCHANGED;

/**
 * Leaving a key out keeps the label, while null removes it. A brand "b1", WITHOUT_LABEL as
 * category, no supplier and "off" give { brand: { id: 'b1' }, category: null, salesEnabled: false
 * }. The text "off" is truthy, so switching sales off is sent too.
 */
const toChanges = ({ salesEnabled, ...labels }: Choices) => ({
  ...Object.fromEntries(
    Object.entries(labels).flatMap(([kind, id]) =>
      id ? [[kind, id === WITHOUT_LABEL ? null : { id }]] : [],
    ),
  ),
  ...(salesEnabled && { salesEnabled: salesEnabled === 'on' }),
});

/** Says how many products are affected. If the server finds a different number, it does nothing. */
export default function BulkProductDialog({ action, operation, onDone, onClose }: BulkDialogProps) {
  const withKey = useIdempotencyKey<object>(() => false);

  // The content includes isConfirmed, so a confirmed attempt differs from the unconfirmed one
  // before it. The key is added to the request and is not part of the content.
  const run = (content: object) =>
    withKey(content, (idempotencyKey) =>
      inventoryApi.createInventoryBulkOperation<{ meta: { count: number } }>(
        inventoryRequest('inventory-bulk-operation-request', { ...content, idempotencyKey }),
      ),
    );

  // A deletion passes no changes, and that absence also selects the wording of the success
  // message.
  async function send(changes?: object) {
    const content = { action, ...operation, changes };
    try {
      const { body } = await sendAsking((isConfirmed) => run({ ...content, isConfirmed }), {
        title: __('Delete anyway?'),
        ctaLabel: __('Delete'),
        variant: 'destructive',
      });
      const { count } = body.meta;
      toastService.addSuccessToast(
        changes
          ? n__('%{count} product updated', '%{count} products updated', count)
          : n__('%{count} product deleted', '%{count} products deleted', count),
      );
    } catch (error) {
      // Declining the question closes the dialog without announcing a change, as nothing was done.
      if (isDismissal(error)) return onClose();
      // After any other error the dialog stays open with its choices, so the user can try again.
      if (!hasApiErrorCode(error, 'selection_changed')) return handleInventoryError(error);
      toastService.addErrorToast(
        __(
          'We didn’t change anything because the product list was updated in the meantime. Select the products again.',
        ),
      );
    }
    // An outdated selection arrives here as well as a success: the list has to be loaded anew and
    // the products selected again.
    tellInventoryChanged();
    onClose();
    onDone();
  }

  // The title shows the count from the selection, while the success message uses the server's.
  // Confirming calls send without arguments, so nothing the button passes can be taken for
  // changes.
  if (action === 'delete')
    return (
      <ConfirmationModal
        isOpen
        title={n__('Delete %{count} product?', 'Delete %{count} products?', operation.count)}
        description={__('Past sales stay in your records. This can’t be undone.')}
        confirmButtonText={__('Delete')}
        confirmButtonVariant="destructive"
        onConfirm={() => send()}
        onClose={onClose}
      />
    );
  // If every choice is still empty, an error for the whole form is set and no request is made.
  return (
    <FormBinding
      initialValues={UNCHANGED}
      onSubmit={(choices, { setErrors }) =>
        Object.values(choices).some(Boolean)
          ? send(toChanges(choices))
          : setErrors({ _error: __('Change at least one field.') })
      }
    >
      <FormDialog
        title={n__('Edit %{count} product', 'Edit %{count} products', operation.count)}
        onClose={onClose}
      >
        <ChangeFields />
      </FormDialog>
    </FormBinding>
  );
}

function ChangeFields() {
  const { productBrands, productCategories, productSuppliers } = useProductLabels();
  const keep = ['', __('Don’t change')] as const;
  // Keeping and removing are separate options: the first sends nothing for the field, the second
  // sends null.
  const optionsOf = (labels: readonly ProductLabel[], none: string) => [
    keep,
    [WITHOUT_LABEL, none] as const,
    ...labels.map(({ id, name }) => [id, name] as const),
  ];
  return (
    <>
      <ChoiceSelect<Choices>
        name="brand"
        label={__('Brand')}
        options={optionsOf(productBrands, __('No brand'))}
      />
      <ChoiceSelect<Choices>
        name="category"
        label={__('Category')}
        options={optionsOf(productCategories, __('No category'))}
      />
      <ChoiceSelect<Choices>
        name="supplier"
        label={__('Supplier')}
        options={optionsOf(productSuppliers, __('No supplier'))}
      />
      <ChoiceSelect<Choices>
        name="salesEnabled"
        label={__('Retail sales')}
        options={[keep, ['on', __('Enabled')], ['off', __('Disabled')]]}
      />
    </>
  );
}
