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
 * Pays by the form: puts a new card on file first, then calls the form's `onSuccess` and gives its result.
 * A `PaymentFormError` has been shown; every other failure is that of `onSuccess`.
 */
export function usePaymentFormSubmit() {
  async function submitPaymentForm<Result>({ current: form }: PaymentMethodFormRef<Result>) {
    if (form) return form.submit();
    toastService.addErrorToast(PAYMENT_FORM_ERRORS.FORM_UNAVAILABLE());
    throw new PaymentFormError('There is no payment form.');
  }
  return { submitPaymentForm };
}
