import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { getOrderErrorCode, useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';

export function useCancelDraftOrder() {
  const { handleError } = useCheckoutErrorHandler('checkout');

  /** Never rejects. False when the draft is still there; the person has been told. */
  async function cancelOrder(orderId: string | null | undefined): Promise<boolean> {
    if (!orderId) return true;
    const { order, error } = await checkoutMutations.cancelOrder({ orderId });
    // Only the answer may have been lost.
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
