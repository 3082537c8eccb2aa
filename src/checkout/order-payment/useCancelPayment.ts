import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';

const ENDED = ['CANCELLED', 'FAILED'];

export function useCancelPayment() {
  const { handleError } = useCheckoutErrorHandler('checkout');

  /** If the client was quicker, the order says so and the drawer follows it. */
  async function cancelPayment(orderId: string, transactionId: string): Promise<void> {
    const result = await checkoutMutations.cancelPayment({ orderId, transactionId });
    const status = result.order?.transactions.find(({ id }) => id === transactionId)?.status;
    if (status === 'COMPLETED') return toastService.addInfoToast(__('The client had already paid.'));
    if (status && ENDED.includes(status)) return undefined;
    handleError(result, {
      sentryMessage: 'Failed to cancel the payment',
      defaultToast: __('Failed to cancel the payment'),
    });
    if (result.error) throw result.error;
    return undefined;
  }
  return { cancelPayment };
}
