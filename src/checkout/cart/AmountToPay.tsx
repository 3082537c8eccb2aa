/*
 * Shows what is left to pay, either as a sum row built from a ready amount or as one line of text
 * worked out from the order.
 */
import { amountAnnouncement } from '#src/checkout/new-sale/paymentOutcome.ts';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SumRow } from './TotalsRow.tsx';
import { useAmountToPay } from './useAmountToPay.ts';

/**
 * Drops the first minus sign, so an amount of '-5.00' is shown as '5.00'. The label stays the same
 * for either sign.
 */
export const AmountToPayRow = ({ amountToPay }: { amountToPay: string }) => (
  <SumRow label={__('Amount to pay')} amount={amountToPay.replace('-', '')} />
);

/** The amount to pay in one line, or the change to give back. */
export function AmountToPayText({ order }: { order: CheckoutOrder }) {
  const { amount, isChange } = useAmountToPay(order);
  // The object calls a hook, so it has to be built on each render, ahead of any condition.
  const values = {
    dotCharacter: DotCharacter.trim(),
    amountToPayIncludingCurrencySymbol: useOrderMoney().format(amount),
  };
  // The text is a live region, and amountAnnouncement picks from the order how a change is read
  // out.
  return (
    <Text as="output" aria-live={amountAnnouncement(order)} font="header-xs-semibold" overflow="ellipsis">
      {isChange
        ? __('Change %{dotCharacter} %{amountToPayIncludingCurrencySymbol}', values)
        : __('To pay %{dotCharacter} %{amountToPayIncludingCurrencySymbol}', values)}
    </Text>
  );
}
