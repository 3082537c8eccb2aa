/*
 * Offers the amount input of a wallet form and checks its text against zero, the most the wallet
 * can give and the least allowed. Limits are compared as decimal text through the money helpers,
 * and each refusal is a translated message.
 */
import type { ReactNode } from 'react';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { formatMoney, formatMoneyToParts } from '#src/localisation/money/formatMoney.ts';
import { compareAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const Fields = FormBinding.of<{ amount: string }>();

/** The largest amount that can be moved: forints, for example, have no decimals. */
export const getMaximumAmount = (available: string, currencyCode: string | undefined) =>
  currencyCode === 'HUF' ? roundAmount(available, 0) : available;

interface WalletAmountFieldProps {
  /** The wallet's currency. */
  currencyCode: string;
  /** For taking money out: what the wallet can give. */
  maximum?: string;
  minimum?: string;
  helperText?: ReactNode;
}

/** The form's `amount`, as decimal text. */
export function WalletAmountField({ currencyCode, maximum, minimum, helperText }: WalletAmountFieldProps) {
  // Zero is formatted just to pick the currency's symbol out of the parts.
  const symbol = formatMoneyToParts(0, { currencyCode }).find(({ type }) => type === 'currency')?.value;
  function check(amount: string) {
    // Written as a negation so that text that isn't a number, which becomes NaN, is refused along
    // with empty text, zero and negatives.
    if (!(Number(amount) > 0)) return __('Enter an amount');
    // A maximum of "0" is non-empty text and so still applies. An amount equal to the maximum
    // passes.
    if (maximum && compareAmounts(amount, getMaximumAmount(maximum, currencyCode)) > 0)
      return __('There’s only %{settledAmount} in this wallet', {
        settledAmount: formatMoney(maximum, { currencyCode }),
      });
    // An amount equal to the minimum passes too.
    return minimum && compareAmounts(amount, minimum) < 0
      ? __('The minimum payout is %{amount}', { amount: formatMoney(minimum, { currencyCode }) })
      : undefined;
  }
  return (
    <Fields.AmountField
      name="amount"
      label={__('Amount')}
      currencySymbol={symbol}
      precision={placesOf(currencyCode)}
      allowEmpty
      onlyPositive
      validate={check}
      helperText={helperText}
    />
  );
}
