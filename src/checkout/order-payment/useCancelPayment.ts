/*
 * Cancels one payment of an order, asking the person first when the refusal calls for it, and then
 * judges the outcome by the payment's status in the returned order. Only when that status shows no
 * end is the result handled as a failure.
 */
import { checkoutMutations } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutErrorHandler } from '#src/checkout/data/useCheckoutErrorHandler.ts';
import { cancelAsking, paymentQuestion } from '#src/checkout/shared/cancelAsking.tsx';
import { __ } from '#src/checkout/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';

const ENDED = ['CANCELLED', 'FAILED'];

export function useCancelPayment() {
  const { handleError } = useCheckoutErrorHandler('checkout');
  const { formatPrice } = usePriceFormatter();

  /** If the client was quicker, the order says so and the drawer follows it. */
  async function cancelPayment(orderId: string, transactionId: string): Promise<void> {
    // An order can hold several payments, so the one being cancelled is found by its id. It is
    // undefined when the answer has no order.
    const transactionIn = ({ order }: Awaited<ReturnType<typeof checkoutMutations.cancelPayment>>) =>
      order?.transactions.find(({ id }) => id === transactionId);
    const result = await cancelAsking(
      (isConfirmed) => checkoutMutations.cancelPayment({ orderId, transactionId, isConfirmed }),
      (refused) => paymentQuestion(formatPrice({ price: transactionIn(refused)?.amount ?? '' })),
    );
    if (!result) return undefined;
    // The status is read before the error: a payment that has ended needs no error message, even
    // if the request reported one.
    const status = transactionIn(result)?.status;
    if (status === 'COMPLETED') return toastService.addInfoToast(__('The client had already paid.'));
    if (status && ENDED.includes(status)) return undefined;
    handleError(result, {
      sentryMessage: 'Failed to cancel the payment',
      defaultToast: __('Failed to cancel the payment'),
    });
    // Thrown after the toast, so that a caller can tell the failure from success without showing
    // it again.
    if (result.error) throw result.error;
    return undefined;
  }
  return { cancelPayment };
}
