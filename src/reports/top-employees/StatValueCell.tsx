/*
 * Shows one figure of a team member with an optional star and a badge for its change. The flags
 * choose the format, useFigureTexts writes the value, and percentChange turns the bare percentage
 * into what ComparisonBadge needs.
 */
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { CHART_COLORS } from '#src/reports/charts/chartColors.ts';
import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import { ComparisonBadge } from '#src/reports/widgets/ComparisonBadge.tsx';
import { percentChange } from '#src/reports/widgets/percentChange.ts';
import type { Stat } from './topEmployeeRows.ts';

const line = css({
  display: 'inline-flex',
  alignItems: 'center',
  gap: '75',
  fontVariantNumeric: 'tabular-nums',
});

interface StatValueCellProps {
  value: Stat['value'];
  /**
   * The change in per cent, not the earlier value itself.
   */
  compareValue?: number | null;
  addStar?: boolean;
  formatValueAsPrice?: boolean;
  formatValueAsPercentage?: boolean;
}

/** A figure in a row, and how it has changed. */
export function StatValueCell({
  value,
  compareValue,
  addStar = false,
  formatValueAsPrice,
  formatValueAsPercentage,
}: StatValueCellProps) {
  const { textOf } = useFigureTexts();
  // The first flag that is set wins: price, then percentage, then rating. A star added to a price
  // therefore leaves it written as a price.
  const format = formatValueAsPrice
    ? 'CURRENCY'
    : formatValueAsPercentage
      ? 'PERCENTAGE'
      : addStar
        ? 'RATING'
        : 'NUMBER';
  // Nothing to count gives a dash without star or badge, while a zero is shown as a figure. The
  // return has to stay below the hook, which must run on every render.
  if (value === null) return <Text color="neutralFaded">–</Text>;
  const diff = percentChange(compareValue);
  return (
    <span className={line}>
      <bdi>{textOf({ value, format })}</bdi>
      {addStar && <StarFilledIcon size="s" style={{ color: CHART_COLORS.REVIEWS }} />}
      {diff && <ComparisonBadge inline diff={diff} />}
    </span>
  );
}
