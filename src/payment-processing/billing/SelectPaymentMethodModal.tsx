/*
 * Lets the business choose or add the payment method for its platform bills, in a modal with its
 * own route. SelectPaymentMethod takes the outer context's setter and then wraps Choice in a
 * draft, so what is picked in the form reaches the page only after it has been submitted. Choice
 * submits the form through a ref, passes the saved method on and closes. Unpaid invoices are
 * summed above the form as a notice of what will be charged.
 */
import { useRef } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { useFeeMonths } from '#src/payment-processing/fees/merchantStatements.ts';
import {
  PaymentMethodDraft,
  usePaymentMethodSelection,
} from '#src/payment-processing/shared/PlatformPaymentMethodContext.tsx';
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

/** What is charged as soon as there is a payment method. */
function OpenInvoices() {
  const open = useFeeMonths({}).months.filter(({ isUnpaid }) => isUnpaid);
  // The first unpaid month decides whether there is a notice at all, and it is also what
  // formatMoney gets along with the sum.
  const [first] = open;
  if (!first) return null;
  // A month counts with what is still due, or with its total if due is null or undefined. A month
  // with 10 due and one with no due but a total of 30 give 40, while a due of 0 stays 0.
  const amount = formatMoney(addAmounts(...open.map(({ due, total }) => due ?? total)), first);
  return (
    <Callout
      css={{ marginBottom: '300' }}
      variant="accentFaded"
      description={__('Your unpaid invoices will be charged right away: %{amount}', { amount })}
    />
  );
}

/** Chooses how the business pays from now on. Only open invoices are charged at once. Needs a `BillingPaymentMethodProvider` around it. */
function SelectPaymentMethod(props: SelectPaymentMethodModalProps & RoutedModalProps) {
  // Taken here, outside the draft, because the same hook called in Choice reads the draft instead.
  const { handlePaymentMethodSelection: showOnPage } = usePaymentMethodSelection();
  return (
    <PaymentMethodDraft>
      <Choice {...props} onSaved={showOnPage} />
    </PaymentMethodDraft>
  );
}

interface ChoiceProps extends SelectPaymentMethodModalProps, RoutedModalProps {
  onSaved: (method: PlatformPaymentMethod) => void;
}

function Choice({ onSelectMethod, onSaved, closeModal }: ChoiceProps) {
  const { partnerPaymentMethodsOnFile: onFile, isLoading } = usePaymentMethodSelection();
  const form = useRef<PaymentMethodFormHandle<PlatformPaymentMethod>>(null);
  const { submitPaymentForm } = usePaymentFormSubmit();

  // The order matters: the page is updated first, then the caller's own callback is awaited, and
  // only then does the modal close. If a step fails, the modal stays open; form errors end here
  // and others are thrown on.
  async function apply() {
    try {
      const method = await submitPaymentForm(form);
      onSaved(method);
      await onSelectMethod?.(method);
      closeModal();
    } catch (error) {
      // The form says what is wrong.
      if (!(error instanceof PaymentFormError)) throw error;
    }
  }
  // While the methods are loading, onFile may be undefined, so the title says "Select" until the
  // list is known to be empty. Apply stays disabled for that time.
  return (
    <Modal
      isOpen
      title={onFile?.length === 0 ? __('Add payment method') : __('Select payment method')}
      mobileHeight="full"
      qaType="payment-methods-modal"
      onClose={() => closeModal()}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section>
          <OpenInvoices />
          <PlatformPaymentMethodForm
            paymentMethodFormRef={form}
            // Nothing is bought now, so that every balance is enough.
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
