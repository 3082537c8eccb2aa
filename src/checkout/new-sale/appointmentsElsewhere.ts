// An appointment that was in this cart until another desk sold it, took a part of the money or canceled it.
import { getOrderAmountDue } from '#src/checkout/payment-method/paymentAmounts.ts';
import { __ } from '#src/checkout/texts.ts';
import type { CheckoutOrderFragment } from '#src/core/graphql/types.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

type AppointmentElsewhere = CheckoutOrderFragment['appointmentsElsewhere'][number];

/**
 * Picks one sentence by testing in order: called off, paid for, partly paid, draft.
 */
export function describeElsewhere(
  { name, isOff, order }: AppointmentElsewhere,
  format: (amount: string) => string,
): string {
  if (isOff) return __('%{name} was canceled or marked as a no-show.', { name });
  // A missing order counts as paid for, just like one that already has a sale.
  if (!order || order.saleId) return __('%{name} has already been paid for.', { name });
  // A payment that is still being processed isn't counted as paid.
  const taken = order.transactions.filter(({ status }) => status === 'COMPLETED');
  const paid = addAmounts(...taken.map(({ amount }) => amount));
  const left = format(getOrderAmountDue(order));
  // Compared as a number, because a zero written as text, such as "0.00", would count as true.
  return Number(paid)
    ? __('%{paid} has since been paid toward %{name}. %{left} left to pay.', {
        name,
        left,
        paid: format(paid),
      })
    : __('There is now a draft sale for %{name}. %{left} left to pay.', { name, left });
}
