import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { getOrderErrorCode, useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { cancelAsking } from './cancelAsking.tsx';
import { UnansweredPaymentNotice } from './UnansweredPaymentNotice.tsx';
import { __ } from '#src/checkout/texts.ts';

export function useCancelDraftOrder() {
  const { handleError } = useCheckoutErrorHandler('checkout');

  /**
   * Never rejects. Returns false if the draft still exists, after showing an error. `isConfirmed` says that the person
   * has seen the warning about a card that may have been charged.
   */
  async function cancelOrder(orderId: string | null | undefined, isConfirmed = false): Promise<boolean> {
    if (!orderId) return true;
    const result = await cancelAsking(
      (isConfirmedNow) =>
        checkoutMutations.cancelOrder({ orderId, isConfirmed: isConfirmed || isConfirmedNow }),
      (refused) => ({
        title: __('Cancel draft sale?'),
        details: refused.order && <UnansweredPaymentNotice order={refused.order} />,
        ctaLabel: __('Confirm'),
        cancelLabel: __('Go back'),
      }),
    );
    if (!result) return false;
    const { order, error } = result;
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
