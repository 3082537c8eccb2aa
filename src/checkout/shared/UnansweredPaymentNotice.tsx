/*
 * Warns that cards may already have been charged, with one sum for all payments that still carry
 * an `unansweredPhoneId`. The filter is exported so that other code can apply the same test, and
 * it is generic so that callers get their own payment type back.
 */
import { __ } from '#src/checkout/texts.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

export interface MaybeUnanswered {
  amount: string;
  unansweredPhoneId: string | null;
}

/** The payments for which a phone never said whether it charged the card, canceled ones included. */
export const unansweredPaymentsOf = <Payment extends Pick<MaybeUnanswered, 'unansweredPhoneId'>>(order: {
  transactions: readonly Payment[];
}) => order.transactions.filter(({ unansweredPhoneId }) => unansweredPhoneId);

export function UnansweredPaymentNotice({ order }: { order: { transactions: readonly MaybeUnanswered[] } }) {
  const { formatPrice } = usePriceFormatter();
  const payments = unansweredPaymentsOf(order);
  if (!payments.length) return null;
  // The amounts are strings, which a plain `+` would join. "12.50" and "5.00" become one price of
  // 17.5.
  const price = addAmounts(...payments.map(({ amount }) => amount));
  return (
    <Callout
      variant="warning"
      title={__('%{amount} may already have been charged', { amount: formatPrice({ price }) })}
      description={__(
        'Tap to Pay didn’t respond. Ask the client to check their account before you take the payment again.',
      )}
    />
  );
}
