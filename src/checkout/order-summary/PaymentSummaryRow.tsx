/*
 * Draws one row with a label at the start and a formatted amount at the end, leaving it to
 * SummaryLabel to decide how the label looks and whether it can be pressed. The default colour is
 * set here, so the label and the amount share it.
 */
import type { ReactNode } from 'react';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SummaryLabel, type SummaryLabelProps } from './SummaryLabel.tsx';
import { SUMMARY_TRANSITION } from './summaryValues.ts';

const row = css({ display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: '200' });
/**
 * A flex item won't shrink below its content by default. The zero minimum lets a long label give
 * way and end in an ellipsis beside the amount, which doesn't wrap.
 */
const name = css({ display: 'flex', alignItems: 'center', gap: '50', minWidth: '0' });

interface PaymentSummaryRowProps extends Pick<
  SummaryLabelProps,
  'label' | 'font' | 'color' | 'onAction' | 'qaType'
> {
  /** Null leaves the line out. */
  amount: number | string | null;
  suffix?: ReactNode;
}

/** One line of a summary: a name at the start, an amount at the end. */
export function PaymentSummaryRow({
  amount,
  suffix,
  qaType,
  color = 'neutralFaded',
  ...label
}: PaymentSummaryRowProps) {
  const { formatPrice } = usePriceFormatter();
  // Null alone removes the row, so 0 or '0.00' is still drawn. The check comes after the hook
  // because hooks must run on every render.
  if (amount === null) return null;
  return (
    <div className={row} style={SUMMARY_TRANSITION} data-qa={qaType}>
      <div className={name}>
        <SummaryLabel {...label} color={color} overflow="ellipsis" qaType={qaType && `${qaType}-label`} />
        {suffix}
      </div>
      <Text font={label.font} color={color} noWrap tabularDigits>
        {formatPrice({ price: amount })}
      </Text>
    </div>
  );
}
