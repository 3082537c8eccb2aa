/*
 * Sums up a stocktake in four labelled figures: how much has been counted, how much is unmatched,
 * and the difference in quantity and in cost. The statistics may be undefined, as before the first
 * response; the labels then stand with placeholders, so the layout is already in place when the
 * values arrive.
 */
import { formatSignedNumber } from '#src/catalog/inventory/stockFigures.ts';
import { __ } from '#src/catalog/texts.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import type { StocktakeStatistics } from '#src/catalog/wire.ts';

/**
 * Two by two at first, four in a row from the tablet size.
 */
const bar = css({
  display: 'grid',
  gap: '150',
  gridTemplateColumns: '1fr 1fr',
  paddingBlock: '150',
  paddingInline: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  tablet: { gridTemplateColumns: 'repeat(4, 1fr)' },
});

export function StocktakeTotals({ statistics: totals }: { statistics: StocktakeStatistics | undefined }) {
  const { formatPrice } = usePriceFormatter();
  // Each entry is key, label and value. Undefined totals leave the value undefined, which brings
  // up the skeleton; a total of 0 is formatted first, and text such as "0" is truthy, so it shows.
  const figures = [
    [
      'counted',
      __('Counted'),
      totals &&
        __('%{counted} of %{total}', {
          counted: formatNumber(totals.counted),
          total: formatNumber(totals.total),
        }),
    ],
    ['unmatched', __('Unmatched'), totals && formatNumber(totals.unmatched)],
    ['difference', __('Difference'), totals && formatSignedNumber(totals.quantityDifference)],
    ['cost', __('Cost difference'), totals && formatPrice({ price: totals.costDifference })],
  ] as const;
  return (
    <dl className={bar}>
      {figures.map(([key, label, value]) => (
        <div key={key}>
          <Text as="dt" font="body-xs-regular" color="neutralFaded">
            {label}
          </Text>
          <Text as="dd" font="header-xs-semibold" qaType={`total-${key}`}>
            {value ? <bdi>{value}</bdi> : <Skeleton width={64} height={24} />}
          </Text>
        </div>
      ))}
    </dl>
  );
}
