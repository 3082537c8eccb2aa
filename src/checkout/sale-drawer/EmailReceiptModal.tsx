/*
 * Asks for an email address and sends the sale's receipt to it. The field starts with the
 * customer's confirmed address if there is one, and the address is validated on each render. A
 * valid one is sent through the idempotency key wrapper, after which the dialog closes.
 */
import { useState } from 'react';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { __ } from '#src/checkout/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { EmailField } from '#src/design-system/fields/EmailField.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { sendReceipt } from './receipts.ts';
import { emailValidator } from './saleFormParts.tsx';
import { type DrawerSale, useAfterSaleChange } from './useSale.ts';

function EmailReceipt({ sale, closeModal }: { sale: DrawerSale } & RoutedModalProps) {
  const afterChange = useAfterSaleChange(sale);
  const withKey = useIdempotencyKey<string>(() => false);
  const [email, setEmail] = useState(sale.customer?.confirmedEmail ?? '');
  const [isTried, setIsTried] = useState(false);
  const error = emailValidator(email);

  async function send() {
    // Set before the check, so that a first attempt with an invalid address brings up the error
    // that was held back while typing. The early return then keeps the dialog open and sends
    // nothing.
    setIsTried(true);
    if (error) return;
    // The key wrapper and the request get the same trimmed address, so added spaces around it
    // don't make it a different input.
    await withOutcome(
      withKey(email.trim(), (key) => sendReceipt(sale.id, email.trim(), key)),
      {
        done: __('Receipt sent'),
        failed: __('The receipt couldn’t be sent. Please try again.'),
      },
    );
    afterChange();
    closeModal();
  }

  return (
    <CheckoutDialog title={__('Email receipt')} submitLabel={__('Send')} onSubmit={send} onClose={closeModal}>
      <EmailField
        label={__('Email address')}
        value={email}
        error={isTried ? error : undefined}
        onChange={({ target }) => setEmail(target.value)}
      />
    </CheckoutDialog>
  );
}

export const EmailReceiptModal = createModalRoute(EmailReceipt, 'send-to-email');
