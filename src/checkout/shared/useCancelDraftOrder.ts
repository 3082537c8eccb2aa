import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { getOrderErrorCode, useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';

export function useCancelDraftOrder() {
  const { handleError } = useCheckoutErrorHandler('checkout');

  /** Never rejects. Returns false if the draft still exists, after showing an error. */
  async function cancelOrder(orderId: string | null | undefined): Promise<boolean> {
    if (!orderId) return true;
    const { order, error } = await checkoutMutations.cancelOrder({ orderId });
    // The request may have worked without an answer.
    if (!error || order?.status === 'CANCELLED') return true;
    handleError(
      { error },
      {
        sentryMessage: 'Could not cancel draft sale',
        defaultToast:
          getOrderErrorCode(error) === 'REFUND_REFUSED'
            ? __('The bank refused the refund, so nothing has changed. Please try again later.')
            : __('Could not cancel draft sale'),
      },
    );
    return false;
  }
  return { cancelOrder };
}
