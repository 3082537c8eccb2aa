/*
 * Adapts `TipPicker` to a sheet of fixed percentages plus a custom tip. The hook turns each
 * percentage into an amount with its formatted texts, and the component passes the other props
 * through unchanged.
 */
import { __ } from '#src/checkout/texts.ts';
import { type TipOption, TipPicker, type TipPickerProps } from '#src/checkout/tips/TipPicker.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { percentOf } from './tipAmounts.ts';

/** "No tip" and one option for each percentage. If the amount is 0, there are no percentages. */
function useTipSheetOptions(percentages: readonly number[], baseAmount?: number | null): TipOption[] {
  const { formatPrice, places } = usePriceFormatter();
  // Only a known amount of 0 or less drops the percentages. A missing one keeps them, and
  // `percentOf` counts it as 0.
  const offered = typeof baseAmount === 'number' && baseAmount <= 0 ? [] : percentages;
  const options = offered.map((percentage) => {
    const value = percentOf(baseAmount, percentage, places);
    return { title: formatPercentage({ percentage }), subtitle: formatPrice({ price: value }), value };
  });
  return [{ title: __('No tip'), value: 0 }, ...options];
}

interface TipSelectionSheetProps extends Pick<
  TipPickerProps,
  'isOpen' | 'isLoading' | 'tipBaseAmount' | 'onClose'
> {
  currency?: string | null;
  /** The percentages on offer. */
  tipsValues: readonly number[];
  leftToPay: number | string;
  selectTip: TipPickerProps['onTipSelect'];
}

export function TipSelectionSheet({
  currency,
  tipsValues,
  leftToPay,
  selectTip,
  ...rest
}: TipSelectionSheetProps) {
  const { formatPrice } = usePriceFormatter();
  const tips = useTipSheetOptions(tipsValues, rest.tipBaseAmount);
  return (
    <TipPicker
      {...rest}
      isCustomTipEnabled
      currency={currency ?? ''}
      formattedLeftToPay={formatPrice({ price: leftToPay })}
      tips={tips}
      onTipSelect={selectTip}
    />
  );
}
