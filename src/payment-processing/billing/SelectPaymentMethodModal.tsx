import { useRef, useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { usePaymentMethodSelection } from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
import { PlatformPaymentMethodForm } from '#src/payment-processing/shared/PlatformPaymentMethodForm.tsx';
import {
  PaymentFormError,
  type PaymentMethodFormHandle,
  usePaymentFormSubmit,
} from '#src/payment-processing/shared/usePaymentFormSubmit.ts';
import { __ } from '#src/payment-processing/texts.ts';
import type { PlatformPaymentMethod } from '#src/payment-processing/wire.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface SelectPaymentMethodModalProps {
  /** Called once the choice is saved. A new card is on file by then. */
  onSelectMethod?: (method: PlatformPaymentMethod) => unknown;
}

/** Chooses how the business pays from now on. Nothing is charged. Needs a `BillingPaymentMethodProvider` around it. */
function SelectPaymentMethod({
  onSelectMethod,
  closeModal,
}: SelectPaymentMethodModalProps & RoutedModalProps) {
  const selection = usePaymentMethodSelection();
  const { partnerPaymentMethodsOnFile: onFile, isLoading } = selection;
  const [before] = useState(selection.chosenPaymentMethod);
  const form = useRef<PaymentMethodFormHandle<PlatformPaymentMethod>>(null);
  const { submitPaymentForm } = usePaymentFormSubmit();

  function dismiss() {
    selection.handlePaymentMethodSelection(before);
    closeModal();
  }
  async function apply() {
    try {
      const method = await submitPaymentForm(form);
      await onSelectMethod?.(method);
      closeModal();
    } catch (error) {
      // The form says what is wrong.
      if (!(error instanceof PaymentFormError)) throw error;
    }
  }
  return (
    <Modal
      isOpen
      title={onFile?.length === 0 ? __('Add payment method') : __('Select payment method')}
      mobileHeight="full"
      qaType="payment-methods-modal"
      onClose={dismiss}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <PlatformPaymentMethodForm
            paymentMethodFormRef={form}
            // Nothing is charged now, so that every balance is enough.
            amount="0"
            onSuccess={({ paymentMethod }) => paymentMethod}
          />
        </Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer>
        <Button isFull isDisabled={isLoading} onAction={apply}>
          {__('Apply')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

export const SelectPaymentMethodModal = createModalRoute<SelectPaymentMethodModalProps>(
  SelectPaymentMethod,
  'select-payment-method',
);
