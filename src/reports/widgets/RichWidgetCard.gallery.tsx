/*
 * Shows the widget cards in their various states, with made-up figures. Each key of the default
 * export names an example, and its value is a component that draws it. `sales` and `channels`
 * build whole widget descriptions, which the examples spread into a card, while `figure` draws a
 * small card with nothing but a value and its change. The examples share one `colorsConfig`, so
 * the colour names in the data must be among its keys.
 */
import { useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { CHART_COLORS, chartColors } from '#src/reports/charts/chartColors.ts';
import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import type {
  ChartColumn,
  ChartType,
  Figure,
  FigureChange,
  RichWidget,
  WidgetChart,
} from '#src/reports/wire.ts';
import { DashboardWidget } from './DashboardWidget.tsx';
import { ErrorDashboardWidget } from './ErrorDashboardWidget.tsx';
import { RichWidgetCard } from './RichWidgetCard.tsx';

const colorsConfig = chartColors({
  COLOR1: CHART_COLORS.THIS_PERIOD,
  COLOR2: CHART_COLORS.PREVIOUS_PERIOD,
  COLOR3: CHART_COLORS.SOCIAL,
  COLOR4: CHART_COLORS.MARKETING,
  GREY: CHART_COLORS.WALK_IN,
});
/**
 * The inner `min` keeps a column from overflowing a container narrower than 300px: at 250px the
 * column's minimum is 250px, not 300px.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(300px, 100%), 1fr))',
  gap: '200',
});

const money = (value: number): Figure => ({ value, format: 'CURRENCY' });
/**
 * The sentiment is given apart from the number, since a fall may be good news. It doesn't follow
 * the sign: -12.5 is positive unless the caller says otherwise.
 */
const percent = (value: number, sentiment: FigureChange['sentiment'] = 'POSITIVE'): FigureChange => ({
  value: { value, format: 'PERCENTAGE' },
  sentiment,
});

const DAYS = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'];
/**
 * Both lists go by the index of `DAYS`. The nulls are the days of this week that are still to
 * come.
 */
const [LAST_WEEK, THIS_WEEK] = [
  [2560, 3020, 3560, 3050, 4430, 5760, 1900],
  [2930, 3710, 3300, 4160, null, null, null],
];
/**
 * Each column lists its values in the order of the series, last week first. A day to come has a
 * null value rather than an amount of 0, so Friday has only last week's 4,430 to show.
 */
const weeks: Pick<WidgetChart, 'series' | 'columns'> = {
  series: [
    { name: 'Last week', color: 'COLOR2' },
    { name: 'This week', color: 'COLOR1' },
  ],
  columns: DAYS.map((name, day) => ({
    name,
    values: [
      { name: 'Last week', value: money(LAST_WEEK[day]!) },
      { name: 'This week', value: THIS_WEEK[day] ? money(THIS_WEEK[day]) : null, diff: percent(14.5) },
    ],
  })),
};

/**
 * The main value is the sum of this week's four days: 2,930 + 3,710 + 3,300 + 4,160 = 14,100. It's
 * fixed, so it stays the same when another chart is passed in.
 */
const sales = (type: ChartType, chart = weeks): RichWidget => ({
  id: `sales-${type}`,
  title: 'Total sales',
  tooltip: 'All that was sold, with taxes and tips',
  mainValue: {
    value: money(14100),
    comparison: { diff: percent(15.5), label: 'vs Monday to Thursday last week' },
  },
  chart: { type, ...chart },
});

/**
 * Name, colour, amount and share in per cent. The amounts add up to the 14,133 that
 * `channelColumn` uses for its total, and the shares to 100, so a changed amount means changing
 * those as well.
 */
const CHANNELS = [
  ['Book now link', 'COLOR1', 5655, 40],
  ['Marketplace', 'COLOR2', 3390, 24],
  ['Social', 'COLOR3', 2118, 15],
  ['Marketing', 'COLOR4', 1554, 11],
  ['Walk-in', 'GREY', 1416, 10],
] as const;
/**
 * `part` is the fraction of the week that the column stands for. The total and each channel are
 * scaled alike, so the stack always adds up to its total.
 */
const channelColumn = (name: string, part: number): ChartColumn => ({
  name,
  total: { value: money(14133 * part), label: 'Total' },
  values: CHANNELS.map(([channel, , amount]) => ({ name: channel, value: money(amount * part) })),
});
/**
 * A pie gets a single column with the whole week. Other charts get seven, whose parts run from
 * 2/35 on Monday to 8/35 on Sunday. As 2 + 3 + … + 8 = 35, the days add up to the week; Monday's
 * total is 14,133 × 2 / 35 = 807.60.
 */
const channels = (type: ChartType): RichWidget => ({
  id: `channels-${type}`,
  title: 'Booking channels',
  chart: {
    type,
    series: CHANNELS.map(([name, color]) => ({ name, color })),
    columns:
      type === 'pie'
        ? [channelColumn('This week', 1)]
        : DAYS.map((day, index) => channelColumn(day, (index + 2) / 35)),
  },
  breakdown: CHANNELS.map(([label, , amount, share]) => ({
    label,
    mainValue: money(amount),
    supportingValue: { value: share, format: 'PERCENTAGE' },
  })),
});

/**
 * Has amounts on both sides of zero, a zero, and a 1 that is tiny next to 510, to show how bars
 * cope with each.
 */
const refunds: typeof weeks = {
  series: [{ name: 'Sales', color: 'COLOR1' }],
  columns: [420, -180, 0, 1, 260, -35, 510].map((amount, day) => ({
    name: DAYS[day]!,
    values: [{ name: 'Sales', value: money(amount) }],
  })),
};

/**
 * Ninety columns, far more than there is room to label. The values are a wave of up to 900 on a
 * line that rises by 12 a day from 1,800, so they look uneven but are the same each time. The
 * no-break space keeps "Day" and its number on one line.
 */
const quarter: typeof weeks = {
  series: [{ name: 'Sales', color: 'COLOR1' }],
  columns: Array.from({ length: 90 }, (_, day) => ({
    name: `Day\u00a0${day + 1}`,
    values: [{ name: 'Sales', value: money(Math.round(1800 + 900 * Math.sin(day / 1.1) + day * 12)) }],
  })),
};

const figure = (id: string, title: string, value: Figure, diff: FigureChange, label = 'vs last week') => (
  <RichWidgetCard
    id={id}
    title={title}
    colorsConfig={colorsConfig}
    mainValue={{ value, comparison: { diff, label } }}
  />
);

/**
 * Holds the chosen period in state, as the filter only shows the value that it's given. The choice
 * changes the button's text; the figures stay as they are.
 */
function Filtered() {
  const [value, setValue] = useState('week');
  return (
    <RichWidgetCard {...sales('bar')} colorsConfig={colorsConfig} showLegend inlineCompareBadge>
      <RichWidgetCard.Filter
        id="period"
        value={value}
        options={[
          { value: 'week', label: 'This week' },
          { value: 'month', label: 'This month' },
        ]}
        onChange={(_, chosen) => setValue(chosen)}
      />
    </RichWidgetCard>
  );
}

function ShortAmounts() {
  const { textOf, shortTextOf } = useFigureTexts('EUR');
  // A million, thousands, an amount below a thousand and a negative one, each as its full and its
  // short text.
  return [1_234_567.5, 12_300, 950, -4_500].map((amount) => (
    <Text key={amount}>
      {textOf(money(amount))} · {shortTextOf(money(amount))}
    </Text>
  ));
}

export default {
  Bars: () => <DashboardWidget {...sales('bar')} colorsConfig={colorsConfig} showLegend inlineCompareBadge />,
  'Bars below zero': () => <DashboardWidget {...sales('bar', refunds)} colorsConfig={colorsConfig} />,
  Line: () => <DashboardWidget {...sales('line', quarter)} colorsConfig={colorsConfig} inlineCompareBadge />,
  'Two lines': () => <DashboardWidget {...sales('line')} colorsConfig={colorsConfig} showLegend />,
  'Stacked, breakdown beside': () => (
    <DashboardWidget {...channels('stacked')} colorsConfig={colorsConfig} showLegend />
  ),
  'Pie, breakdown below': () => (
    <div style={{ maxWidth: 400 }}>
      <DashboardWidget {...channels('pie')} colorsConfig={colorsConfig} breakdownAlignment="BOTTOM" />
    </div>
  ),
  // One change for each sentiment: fewer cancellations are good, lower occupancy is bad, and a
  // rating's change of 0.0001 is as good as none.
  Changes: () => (
    <div className={row}>
      {figure('cancelled', 'Cancellations', { value: 21, format: 'NUMBER' }, percent(-12.5))}
      {figure('occupancy', 'Occupancy', { value: 78, format: 'PERCENTAGE' }, percent(-3, 'NEGATIVE'))}
      {figure('rating', 'Average rating', { value: 4.9, format: 'RATING' }, percent(0.0001, 'NEUTRAL'))}
    </div>
  ),
  'With a filter': Filtered,
  'Short amounts': ShortAmounts,
  Loading: () => (
    <div className={row}>
      <RichWidgetCard.Skeleton withValue withCompareBadge withFilter withChart />
      <RichWidgetCard.Skeleton withDescription breakdownItemsCount={5} />
    </div>
  ),
  'No results': () => (
    <DashboardWidget
      id="empty"
      title="Rewards redeemed"
      tooltip="What clients got for their points"
      colorsConfig={colorsConfig}
    />
  ),
  // Retrying fetches nothing: it gives a promise that resolves after half a second.
  Failed: () => (
    <ErrorDashboardWidget onRetry={() => new Promise<void>((resolve) => setTimeout(resolve, 500))} />
  ),
};
