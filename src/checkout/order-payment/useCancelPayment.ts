import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { __ } from '#src/checkout/texts.ts';

export function useCancelPayment() {
  const { handleError } = useCheckoutErrorHandler('checkout');
  async function cancelPayment(orderId: string, transactionId: string): Promise<void> {
    const result = await checkoutMutations.cancelPayment({ orderId, transactionId });
    handleError(result, {
      sentryMessage: 'Failed to cancel the payment',
      defaultToast: __('Failed to cancel the payment'),
    });
    if (result.error) throw result.error;
  }
  return { cancelPayment };
}
