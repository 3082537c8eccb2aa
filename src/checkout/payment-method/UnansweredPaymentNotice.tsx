/*
 * Warns that a Tap to Pay charge may have gone through although no answer came. All open amounts
 * of the order are added up, so 20 and 15 give one warning about 35.
 */
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import { __ } from '#src/checkout/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { addAmounts } from '#src/localisation/money/money.ts';
import { useUnansweredAmounts } from '#src/payment-processing/shared/useTapToPayPayment.ts';

/** Shown when the phone never reported whether it charged the card and the payment was canceled. */
export function UnansweredPaymentNotice({ orderId }: { orderId: string }) {
  const amounts = useUnansweredAmounts(orderId);
  const { format } = useOrderMoney();
  // An empty list means no charge is in doubt, so no warning about a zero amount appears.
  if (!amounts.length) return null;
  return (
    <Callout
      variant="warning"
      title={__('%{amount} may have been charged already', { amount: format(addAmounts(...amounts)) })}
      description={__(
        'Tap to Pay didn’t respond. Ask the client to check their account before you take the payment again.',
      )}
    />
  );
}
