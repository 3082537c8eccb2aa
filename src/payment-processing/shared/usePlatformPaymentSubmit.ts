import { useRef } from 'react';
import type { BillingFormHandle, BillingFormRef } from '#src/settings/shared/BillingInfoForm.tsx';
import { usePaymentMethodSelection } from './PlatformPaymentMethodContext.tsx';
import {
  PaymentFormError,
  type PaymentMethodFormHandle,
  usePaymentFormSubmit,
} from './usePaymentFormSubmit.ts';

/** Saves what the form of billing details asks for. Rejects when the form has shown what is wrong. */
async function submitBillingForm({ current: form }: BillingFormRef) {
  if ((await form?.submitForm()) !== 'OK')
    throw new PaymentFormError('The billing details are not complete.');
}

/**
 * Pays the platform: saves the billing details where there are none, then pays by the payment form. Stands in a
 * `BillingPaymentMethodProvider`; both references belong to its `BillingAndPaymentForm`.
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
