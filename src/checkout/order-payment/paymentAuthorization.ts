// Confirms a payment by its id and the code that was sent to the client. Payments of an order have their own mutation.
import { __ } from '#src/checkout/texts.ts';
import { defaultErrorText } from '#src/core/json-api/errorTexts.ts';
import { type FieldRule, mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { toastService } from '#src/core/notices/toastService.ts';

/**
 * A function, so that the texts are looked up at each call and not once when the module loads. The
 * first two rules match an error's code, the last one its detail.
 */
export const PAYMENT_AUTHORIZATION_ERRORS = (): FieldRule[] => [
  { code: 'expired', message: __('Text message code you entered is expired.') },
  { code: 'invalid', message: __('Text message code you entered is invalid.') },
  {
    detail: 'pending_quorvel_payment_exists',
    message: __(
      'Payment for this sale is currently being processed. In order to pay using another method you need to cancel the pending payment.',
    ),
  },
];

/** For `pointOfSalesApi.createPaymentAuthorization`. */
export const buildPaymentAuthorizationRequest = ({
  authorizationCode,
  paymentId,
}: Record<'authorizationCode' | 'paymentId', string>) => ({
  data: {
    type: 'payment-authorization-create-requests',
    attributes: { authorizationCode },
    relationships: { payment: { data: { type: 'payments', id: paymentId } } },
  },
});

/**
 * Takes the fallback text first and returns the actual handler, so the result can be passed
 * straight to a catch.
 */
export const handlePaymentAuthorizationError =
  (globalMessage = defaultErrorText()) =>
  (error: unknown) => {
    // The rules name no form field, and a toast has none to mark, so only the general message is
    // taken.
    const { _error } = mapApiErrorsToFormErrors(error, {
      fields: PAYMENT_AUTHORIZATION_ERRORS(),
      globalMessage,
    });
    // The toast has a text even when the mapping gives none.
    toastService.addErrorToast(_error ?? globalMessage);
  };
