/*
 * Takes a tip typed either as money or as a percentage and hands it to `onSubmit` as a money
 * amount in both cases. Only the typed text and its unit are kept in state; `amount` is derived
 * from them on each render, and the button label, the check on submit and the change of unit all
 * read it.
 */
import { useEffect, useRef, useState } from 'react';
import { amountPercentText, percentAmountText } from '#src/checkout/shared/tipAmounts.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { NumberFieldWithSegmentedControl } from '#src/design-system/number-fields/NumberFieldWithSegmentedControl.tsx';
import {
  type NumberWithUnit,
  useSegmentedDecimalInput,
} from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { formatFaceValue, formatMoneyToParts } from '#src/localisation/money/formatMoney.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { submitting } from '#src/shared-ui/forms/submitting.ts';

const form = css({ display: 'flex', flexDirection: 'column', gap: '200' });

interface CustomTipFormProps {
  currency: string;
  tipBaseAmount?: number | null;
  isLoading?: boolean;
  onSubmit: (amount: number) => void;
}

/** A tip as an amount, or as a share of the order. */
export function CustomTipForm({ currency, tipBaseAmount, isLoading, onSubmit }: CustomTipFormProps) {
  const { places } = usePriceFormatter();
  const [typed, setTyped] = useState({ type: 'FIXED', number: '' });
  const [isRefused, setRefused] = useState(false);
  const inputRef = useRef<HTMLInputElement>(null);
  // The form replaces the tile that had the focus.
  useEffect(() => inputRef.current?.focus(), []);
  // Text in both units, and possibly empty, so it goes through `Number` before it is compared.
  const amount =
    typed.type === 'FIXED' ? typed.number : percentAmountText(tipBaseAmount, typed.number, places);

  // Changing the unit keeps the same tip.
  function change(next: NumberWithUnit) {
    setRefused(false);
    // Plain typing is stored as it comes. So is a change of unit while the amount is empty or 0,
    // since there is no tip to convert.
    if (next.type === typed.type || !Number(amount)) return setTyped(next);
    const number = next.type === 'FIXED' ? amount : amountPercentText(tipBaseAmount, amount);
    // Money is rounded to the places of the currency, a percentage to 2. With a base of 80, a
    // fixed 12 turns into 15 percent, and changing back gives 12 again.
    setTyped({ type: next.type, number: roundAmount(number, next.type === 'FIXED' ? places : 2) });
  }
  function submit() {
    // The negated `>` refuses NaN as well as 0 and negative numbers. While `isLoading` is set, a
    // valid submit is ignored, so pressing Enter again does not send the tip twice.
    if (!(Number(amount) > 0)) setRefused(true);
    else if (!isLoading) onSubmit(Number(amount));
  }

  // Zero is formatted only to pick the currency symbol out of the parts; the number itself is not
  // used.
  const symbol = formatMoneyToParts(0, { currencyCode: currency }).find(
    ({ type }) => type === 'currency',
  )?.value;
  // A percentage needs a base above 0. For null, undefined and 0 the comparison is false, which
  // leaves the fixed amount as the only unit.
  const options = [
    { value: 'FIXED', label: symbol ?? __('Amount') },
    ...(Number(tipBaseAmount) > 0 ? [{ value: 'PERCENTAGE', label: '%' }] : []),
  ];
  const input = useSegmentedDecimalInput({
    inputRef,
    options,
    value: typed,
    onChange: change,
    onlyPositive: true,
    allowEmpty: true,
  });
  return (
    <form className={form} onSubmit={submitting(submit)} noValidate>
      <NumberFieldWithSegmentedControl
        {...input}
        label={__('Custom tip')}
        error={isRefused ? __('Enter a tip above 0') : undefined}
      />
      <Button type="submit" isFull isPending={isLoading}>
        {Number(amount) > 0
          ? __('Add %{amount} tip', { amount: formatFaceValue(amount, currency) })
          : __('Add tip')}
      </Button>
    </form>
  );
}
