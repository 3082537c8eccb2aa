/*
 * Asks for confirmation before received stock is booked, then sends the receipt. Two modal routes
 * share one dialog: one for a complete delivery, and one that also asks what to do about missing
 * items. The flow ends through onDone after a success and also when the server says the order was
 * already received or closed. After another failure the dialog stays open with the error, so the
 * person can try again.
 */
import { useEffect, useState } from 'react';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { type Receipt, receiveStockOrder } from '#src/catalog/stock-orders/stockOrdersApi.ts';
import { __, n__, p__ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { hasApiErrorCode } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { offlineText } from '#src/core/rest/offline.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface ReceiveProps {
  order: InventoryOrder;
  /**
   * Read once, when the dialog mounts. Later changes to this prop affect neither the text nor what
   * is sent.
   */
  items: Receipt['items'];
  /** The order has been received, here or by somebody else: the flow ends. */
  onDone: () => void;
}

/**
 * Asked only for a partial delivery. For a whole one the value stays 'wait' and is ignored.
 */
interface Choice {
  rest: 'wait' | 'close';
}

const Fields = FormBinding.of<Choice>();

function Receive({
  order,
  onDone,
  closeModal,
  isWhole,
  ...given
}: ReceiveProps & RoutedModalProps & { isWhole: boolean }) {
  // The answer closes these lines, but the dialog is still open and must keep showing them.
  const [items] = useState(given.items);
  // The server accepts each line only once, so a retry can't change what was already received.
  const withKey = useIdempotencyKey<Receipt>(() => false);
  // After a reload the fields behind this dialog are empty.
  useEffect(() => {
    // The items are fixed at mount, so this reacts to a list that was empty from the start and not
    // to lines that close after a successful receipt.
    if (!items.length) closeModal({ redirect: true });
  }, [items, closeModal]);

  async function receive({ rest }: Choice, { setErrors }: FormHelpers<Choice>) {
    // A whole delivery completes the order whatever the form holds. A partial one completes it
    // only with 'close'; with 'wait' the remaining lines stay open.
    const receipt = { items, completes: isWhole || rest === 'close' };
    try {
      await withOutcome(
        withKey(receipt, (key) => receiveStockOrder(order.id, receipt, key)),
        { done: __('Stock received') },
      );
    } catch (failure) {
      // These two codes mean that trying again is pointless, because the order has moved on. Other
      // failures return here, before onDone, and leave the choice in place for a retry.
      if (!hasApiErrorCode(failure, 'already_received') && !hasApiErrorCode(failure, 'order_closed'))
        return setErrors({ _error: offlineText(failure) ?? __('The stock couldn’t be updated. Try again.') });
      toastService.addWarningToast(
        __('This order has changed in the meantime. Check what has been received.'),
      );
    }
    // Reached after a success and after the warning above, since in both cases there is nothing
    // left to receive here.
    onDone();
  }

  // Counts pieces, not lines: quantities of 5 and 3 give 8 items. The number also selects singular
  // or plural.
  const count = items.reduce((sum, { receivedQuantity }) => sum + receivedQuantity, 0);
  // Waiting is preselected, so an order with missing items is completed only by a deliberate
  // choice.
  return (
    <FormBinding<Choice> initialValues={{ rest: 'wait' }} onSubmit={receive}>
      <Modal
        isOpen
        mobileHeight="hug"
        title={isWhole ? __('Receive and complete') : __('Receive order')}
        onClose={() => closeModal()}
      >
        <Modal.Header
          description={n__(
            '%{count} item will be added to stock at %{location}.',
            '%{count} items will be added to stock at %{location}.',
            count,
            { location: order.location.name },
          )}
        />
        <Modal.Body>
          <Modal.Body.Section>
            <FormBinding.Form css={{ display: 'grid', gap: '200' }}>
              <FormBinding.FormError />
              {!isWhole && (
                <Fields.RadioMultipleField
                  name="rest"
                  label={__('What would you like to do about the missing items?')}
                  options={[
                    { value: 'wait', label: __('Keep the order open until they arrive') },
                    { value: 'close', label: __('Complete the order without them') },
                  ]}
                />
              )}
            </FormBinding.Form>
          </Modal.Body.Section>
        </Modal.Body>
        <Modal.Footer align="end">
          <Button variant="secondary" onAction={() => closeModal()}>
            {p__('Cancel and close modal', 'Cancel')}
          </Button>
          <FormSubmitButton>{__('Receive')}</FormSubmitButton>
        </Modal.Footer>
      </Modal>
    </FormBinding>
  );
}

/**
 * The flow opens this one when allItemsReceived is true.
 */
export const ReceiveAllModal = createModalRoute<ReceiveProps>(
  (props) => <Receive {...props} isWhole />,
  'receive-all',
);
/**
 * Opened when at least one item was entered but the delivery isn't complete.
 */
export const ReceivePartModal = createModalRoute<ReceiveProps>(
  (props) => <Receive {...props} isWhole={false} />,
  'receive-part',
);
