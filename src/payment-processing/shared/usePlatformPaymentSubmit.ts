import { useRef } from 'react';
import type { BillingFormHandle, BillingFormRef } from '#src/settings/shared/BillingInfoForm.tsx';
import { usePaymentMethodSelection } from './PlatformPaymentMethodContext.tsx';
import {
  PaymentFormError,
  type PaymentMethodFormHandle,
  usePaymentFormSubmit,
} from './usePaymentFormSubmit.ts';

/** Saves the form for billing details. Rejects if the form shows an error. */
async function submitBillingForm({ current: form }: BillingFormRef) {
  if ((await form?.submitForm()) !== 'OK')
    throw new PaymentFormError('The billing details are not complete.');
}

/**
 * Pays the platform: saves missing billing details first, then pays with the payment form. Needs a
 * `BillingPaymentMethodProvider` around it; both references belong to its `BillingAndPaymentForm`.
 */
export function usePlatformPaymentSubmit<Result>() {
  const billingInfoFormRef = useRef<BillingFormHandle>(null);
  const paymentMethodFormRef = useRef<PaymentMethodFormHandle<Result>>(null);
  const { ensureValidPaymentMethod } = usePaymentMethodSelection();
  const { submitPaymentForm } = usePaymentFormSubmit();

  async function submit(isBillingInformationSetUp: boolean) {
    // With a method that can't pay, the payment form says so before anything is saved.
    if (ensureValidPaymentMethod && !isBillingInformationSetUp) await submitBillingForm(billingInfoFormRef);
    return submitPaymentForm(paymentMethodFormRef);
  }
  return { billingInfoFormRef, paymentMethodFormRef, submit };
}
