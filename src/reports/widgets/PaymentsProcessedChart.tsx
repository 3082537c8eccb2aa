/*
 * Turns monthly payment summaries into a stacked chart, with payments on a terminal against those
 * typed in or made online. An error comes before any data, and absent summaries show a skeleton.
 * An empty list is neither: it's drawn as six months of zeros. The summaries are reshaped into a
 * `RichWidget`, so the shared card draws them like any other widget.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import type { WalletPaymentsSummary } from '#src/payment-processing/wire.ts';
import { CHART_COLORS, chartColors } from '#src/reports/charts/chartColors.ts';
import { __ } from '#src/reports/texts.ts';
import type { Figure, RichWidget } from '#src/reports/wire.ts';
import { ErrorDashboardWidget } from './ErrorDashboardWidget.tsx';
import { RichWidgetCard } from './RichWidgetCard.tsx';

/** For a business that hasn't taken any payments yet. */
export const EMPTY_PAYMENTS_PROCESSED_SERIES = [1, 2, 3, 4, 5, 6].map((month) => ({
  month,
  cardTerminalPayments: 0,
  onlinePayments: 0,
}));

/**
 * The keys have to match the colour names that the series in `toWidget` use.
 */
const COLOURS = chartColors({
  COLOR1: CHART_COLORS.SALES_REVENUE,
  COLOR2: CHART_COLORS.PREVIOUS_PERIOD,
});

const money = (value: number | string): Figure => ({ value, format: 'CURRENCY' });

function toWidget(summaries: readonly WalletPaymentsSummary[]): RichWidget {
  // A day is needed for formatting, so a month "2026-03" becomes "2026-03-01". The fixed "0" in
  // the placeholder's days works because its months have one digit.
  const months = summaries.length
    ? summaries.map((one) => ({ ...one, day: `${one.month}-01` }))
    : EMPTY_PAYMENTS_PROCESSED_SERIES.map((one) => ({ ...one, day: `2026-0${one.month}-01` }));
  // Each name is used both for a series and for its value in every column, so the two always
  // agree.
  const byTerminal = __('On a terminal');
  const typedOrOnline = __('Entered manually or online');
  // One total for each month, in the columns' order: a column finds its own by index, and the main
  // value adds them all up.
  const totals = months.map((month) => addAmounts(month.cardTerminalPayments, month.onlinePayments));
  return {
    id: 'payments-processed',
    title: __('Payments processed'),
    description: __('In the last six months, minus refunds'),
    mainValue: { value: money(addAmounts(...totals)) },
    chart: {
      type: 'stacked',
      series: [
        { name: byTerminal, color: 'COLOR1' },
        { name: typedOrOnline, color: 'COLOR2' },
      ],
      columns: months.map(({ day, cardTerminalPayments, onlinePayments }, index) => ({
        name: formatDate(day, { format: 'month-short' }),
        tooltipLabel: formatDate(day, { format: 'monthYearDate' }),
        total: { value: money(totals[index]!), label: __('Total') },
        values: [
          { name: byTerminal, value: money(cardTerminalPayments) },
          { name: typedOrOnline, value: money(onlinePayments) },
        ],
      })),
    },
  };
}

interface PaymentsProcessedChartProps {
  walletPaymentsSummaries?: readonly WalletPaymentsSummary[];
  chartError?: unknown;
  onRetry: () => unknown;
}

/** Shown on the page of the card payments. */
export default function PaymentsProcessedChart({
  walletPaymentsSummaries,
  chartError,
  onRetry,
}: PaymentsProcessedChartProps) {
  // Checked first, so an error replaces the chart even if summaries are there too.
  if (chartError) return <ErrorDashboardWidget onRetry={onRetry} />;
  if (!walletPaymentsSummaries) return <RichWidgetCard.Skeleton withValue withDescription withChart />;
  return <RichWidgetCard {...toWidget(walletPaymentsSummaries)} colorsConfig={COLOURS} showLegend />;
}
