import { amountAnnouncement } from '#src/checkout/new-sale/paymentOutcome.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SumRow } from './TotalsRow.tsx';

const withoutSign = (amount: string) => amount.replace('-', '');

export const AmountToPayRow = ({ amountToPay }: { amountToPay: string }) => (
  <SumRow label={__('Amount to pay')} amount={withoutSign(amountToPay)} />
);

/** The amount to pay in one line. If it is negative, it is the change to give back. */
export function AmountToPayText({ order }: { order: CheckoutOrder }) {
  const amount = order.leftToPay;
  const values = {
    dotCharacter: DotCharacter.trim(),
    amountToPayIncludingCurrencySymbol: useOrderMoney().format(withoutSign(amount)),
  };
  return (
    <Text as="output" aria-live={amountAnnouncement(order)} font="header-xs-semibold" overflow="ellipsis">
      {Number(amount) < 0
        ? __('Change %{dotCharacter} %{amountToPayIncludingCurrencySymbol}', values)
        : __('To pay %{dotCharacter} %{amountToPayIncludingCurrencySymbol}', values)}
    </Text>
  );
}
