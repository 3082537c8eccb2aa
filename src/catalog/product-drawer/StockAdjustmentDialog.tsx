/*
 * Adds stock to a product at one location or removes it, as the route's parameters say. The form
 * takes a positive quantity, and the sign is applied when the request and the preview are built.
 * Each request carries the stock quantity the user was shown, so the server can refuse it if the
 * stock has moved. A refusal updates that quantity and keeps the dialog open; a success informs
 * the other inventory views and closes it.
 */
import { useState } from 'react';
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { validateQuantity } from '#src/catalog/inventory/quantityRules.ts';
import { sumStockQuantities } from '#src/catalog/inventory/stockFigures.ts';
import { useLocationNames } from '#src/catalog/inventory/useStockLocations.ts';
import { ChoiceSelect, MoneyField } from '#src/catalog/section-form/formParts.tsx';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { getApiErrorMeta } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { ProductModalProps } from './ProductModalProps.ts';
import { getStockReasonLabels } from './stockReasons.ts';
import { STOCK_CORRECTION_REASONS } from '#src/catalog/wire.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';

interface Correction {
  quantity: string;
  reason: string;
  costPrice: string;
}

const Fields = FormBinding.of<Correction>();

export default function StockAdjustmentDialog({
  product,
  match,
  closeModal,
}: ProductModalProps & RoutedModalProps) {
  const { direction, locationId = '' } = match.params;
  const isIncrease = direction === 'increase';
  // The two directions have separate lists of reasons. Every reason listed needs an entry in the
  // labels, and the first one is preselected.
  const reasons = STOCK_CORRECTION_REASONS[isIncrease ? 'increase' : 'decrease'];
  const labels = getStockReasonLabels();
  const location = useLocationNames()(locationId);
  // The server refuses a correction if the stock has changed since it was shown, so a retry can't apply it twice.
  const [seenQuantity, setSeenQuantity] = useState(() => sumStockQuantities(product.quantities, locationId));
  const withKey = useIdempotencyKey<object>(() => false);
  // Turns the typed text into a signed change: "3" is 3 when adding and -3 when removing. An
  // emptied field counts as 0, so the preview then shows the stock unchanged.
  const changeOf = (quantity: string) => Number(quantity) * (isIncrease ? 1 : -1);

  async function save({ quantity, reason, costPrice }: Correction, { setErrors }: FormHelpers<Correction>) {
    // Built anew on each save, so a second attempt picks up the updated `seenQuantity`. The cost
    // price is sent only when adding stock and only if filled in; otherwise the spread adds no key
    // at all.
    const content = {
      productId: product.id,
      locationId,
      seenQuantity,
      reason,
      quantity: changeOf(quantity),
      ...(isIncrease && costPrice && { costPrice }),
    };
    try {
      const write = withKey(content, (idempotencyKey) =>
        inventoryApi.createInventoryStockCorrection(
          inventoryRequest('inventory-stock-correction-request', { ...content, idempotencyKey }),
        ),
      );
      // Only the success text is given here, because the catch below shows failures inside the
      // form.
      await withOutcome(write, { done: __('Stock updated') });
    } catch (failure) {
      // Only a `stock_changed` error yields a value here. Say the dialog opened at 10 and a sale
      // has left 8: the state becomes 8, the preview for removing 3 changes from 7 to 5, and the
      // next save sends 8 as the seen quantity. Other failures leave the quantity alone.
      const now = getApiErrorMeta<{ quantity: number }>(failure, 'stock_changed');
      if (now) setSeenQuantity(now.quantity);
      return setErrors({
        _error: now
          ? __('The stock has changed to %{quantity} in the meantime. Check your entry, then save again.', {
              quantity: formatNumber(now.quantity),
            })
          : __('The stock couldn’t be updated. Try again.'),
      });
    }
    // Reached only after a successful write, since the catch returns. The drawer listens for this
    // and reads the product again.
    tellInventoryChanged();
    closeModal();
  }

  return (
    <FormBinding<Correction>
      initialValues={{ quantity: '1', reason: reasons[0], costPrice: product.costPrice }}
      validate={({ quantity }) => ({ quantity: validateQuantity(quantity || '0', 1) })}
      onSubmit={save}
    >
      {({ values }) => (
        <FormDialog
          title={isIncrease ? __('Add stock') : __('Remove stock')}
          description={`${product.name}${DotCharacter}${location}`}
          submitLabel={__('Save')}
          onClose={() => closeModal()}
        >
          <Fields.AmountField
            name="quantity"
            label={__('Quantity')}
            precision={0}
            onlyPositive
            allowEmpty
            inputMode="numeric"
            autoFocus
          />
          {isIncrease && <MoneyField<Correction> name="costPrice" label={__('Supply price')} />}
          <ChoiceSelect<Correction>
            name="reason"
            label={__('Reason')}
            options={reasons.map((reason) => [reason, labels[reason]])}
          />
          <Text color="neutralFaded">
            {__('In stock: %{now} now, %{after} after this change', {
              now: formatNumber(seenQuantity),
              after: formatNumber(seenQuantity + changeOf(values.quantity)),
            })}
          </Text>
        </FormDialog>
      )}
    </FormBinding>
  );
}
