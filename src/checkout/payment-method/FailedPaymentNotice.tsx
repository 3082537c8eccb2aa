/*
 * Shows the failed payment that `useCheckoutPayments` holds, and renders nothing while there is
 * none. Either a reason or a retry button appears, not both.
 */
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { describeIntendedTransaction } from './describeIntendedTransaction.ts';
import { useCheckoutPayments } from './useCheckoutPayments.tsx';

/** When a payment fails, the screen for its amount has already closed, so the amount can be tried again here. */
export function FailedPaymentNotice() {
  const { failedPayment, addCustomAmount } = useCheckoutPayments();
  const { format } = useOrderMoney();
  if (!failedPayment) return null;
  // `payment` is the complete request, including its method and whether it clears planned
  // payments, so trying again repeats it unchanged. With a `reason`, the text explains the failure
  // and no retry is offered.
  const { payment, reason } = failedPayment;
  return (
    <Callout
      role="alert"
      variant="error"
      title={__('Payment of %{amount} by %{method} wasn’t added', {
        amount: format(payment.amount),
        method: describeIntendedTransaction(payment),
      })}
      description={reason}
      suffix={
        !reason && (
          <Button variant="secondary" size="s" onAction={() => addCustomAmount(payment)}>
            {__('Try again')}
          </Button>
        )
      }
    />
  );
}
