import type { RefObject } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { PAYMENT_FORM_ERRORS } from '#src/payment-processing/payment-form/paymentFormErrors.ts';

/** What a `PlatformPaymentMethodForm` puts into its reference. */
export interface PaymentMethodFormHandle<Result> {
  submit: () => Promise<Result>;
}

export type PaymentMethodFormRef<Result = unknown> = RefObject<PaymentMethodFormHandle<Result> | null>;

/** There is nothing to pay with yet, and the form says why. Nothing was bought. */
export class PaymentFormError extends Error {
  override name = 'PaymentFormError';
}

/**
 * Pays with the form: saves a new card first, then calls the form's `onSuccess` and returns its result. A
 * `PaymentFormError` has already been shown; any other error comes from `onSuccess`.
 */
export function usePaymentFormSubmit() {
  async function submitPaymentForm<Result>({ current: form }: PaymentMethodFormRef<Result>) {
    if (form) return form.submit();
    toastService.addErrorToast(PAYMENT_FORM_ERRORS.FORM_UNAVAILABLE());
    throw new PaymentFormError('There is no payment form.');
  }
  return { submitPaymentForm };
}
