/*
 * Renders one figure of a report table, either alone or above the figure of the comparison period.
 * The caller's format function turns both values into text by the same column type, and
 * percentChange supplies the sentiment that colours the change.
 */
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { Table } from '#src/design-system/table/Table.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import type { ReportColumnType, ReportValue } from '#src/reports/wire.ts';
import { percentChange } from '#src/reports/widgets/percentChange.ts';
import type { useReportFormats } from './useReportFormats.ts';

const lines = css({ display: 'grid', minWidth: '0', fontVariantNumeric: 'tabular-nums' });
/**
 * NEUTRAL adds no colour, so such a change keeps the faded one of the base.
 */
const change = recipe({
  base: { display: 'inline', color: 'foreground.neutralFaded' },
  variants: {
    sentiment: {
      POSITIVE: { color: 'foreground.positive' },
      NEGATIVE: { color: 'foreground.danger' },
      NEUTRAL: {},
    },
  },
});

/**
 * Adds the plus that number formatting leaves out and swaps the hyphen for a real minus sign, so
 * 12 gets "+" in front and −12 gets "−". Zero has no sign.
 */
const signed = (percentage: number) =>
  `${percentage > 0 ? '+' : ''}${formatPercentage({ percentage, places: 0 }).replace('-', '−')}`;

interface ReportFigureProps {
  value: ReportValue;
  type: ReportColumnType;
  format: ReturnType<typeof useReportFormats>;
  isTotal?: boolean;
  /** The figure of the period for comparison, shown below the value with the change in per cent. */
  beside?: { value: ReportValue; change: number | null };
}

/**
 * Without "beside" the result is just the text cell, as for a column of names or a report with no
 * comparison.
 */
export function ReportFigure({ value, type, format, isTotal, beside }: ReportFigureProps) {
  const text = <Table.TextCell value={format(value, type)} variant={isTotal ? 'strong' : 'default'} />;
  if (!beside) return text;
  const percentage = beside.change;
  // More of what is negative, such as refunds, is worse.
  const { sentiment = 'NEUTRAL' } = percentChange(percentage, Number(beside.value) < 0) ?? {};
  // Each "bdi" keeps its figure's own direction, so signs and currency symbols stay in place in
  // right-to-left text. A null change still shows the earlier value, only without a percentage.
  return (
    <div className={lines}>
      {text}
      <Text as="span" font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
        <bdi>{format(beside.value, type)}</bdi>
        {percentage !== null && (
          <>
            {' '}
            <bdi className={change({ sentiment })}>{signed(percentage)}</bdi>
          </>
        )}
      </Text>
    </div>
  );
}
