/*
 * Puts a refunded deposit into one translated sentence with its amount formatted, and leaves the
 * payer out when the name is null, undefined or empty.
 */
import { __ } from '#src/appointments/texts.ts';
import { useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';

interface RefundedDepositProps {
  amount: string | number;
  /** The person who paid it. */
  name: string | null | undefined;
}

export function RefundedDeposit({ amount: paid, name }: RefundedDepositProps) {
  const amount = useFormatAmount()(paid);
  return name
    ? __('Deposit of %{amount} refunded to %{name}', { amount, name })
    : __('Deposit of %{amount} refunded', { amount });
}
