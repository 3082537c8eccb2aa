/*
 * Draws the cards that show sales and ratings over a period. The widgets read the dashboard's data
 * from the context, have statPayload turn it into chart columns, and add the total or the rating
 * as the card's figure. OverTimeCard then picks the form: one or two points become horizontal
 * bars, while any other number, none included, goes to TimeCard. The context hook throws outside a
 * StatDashboardProvider, so the widgets must stand inside one.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { ChartColumn, FigureFormat } from '#src/reports/wire.ts';
import { HorizontalBarCard, TimeCard } from './ChartStatCard.tsx';
import type { StatBoxProps } from './StatBox.tsx';
import { useStatDashboardContext } from './StatDashboardContext.tsx';
import { toRatingOverTime, toSalesOverTime } from './statPayload.ts';
import { useStatWidget } from './useStatWidget.ts';

/** One or two days are too few for a line. */
const isBarChart = (points: readonly unknown[]) => points.length > 0 && points.length < 3;

interface OverTimeCardProps extends StatBoxProps {
  isBarChart: boolean;
  points: readonly ChartColumn[];
  valueFormat: FigureFormat;
}

function OverTimeCard({ isBarChart: hasBars, points, valueFormat, ...head }: OverTimeCardProps) {
  if (!hasBars) return <TimeCard {...head} data={points} showLegend />;
  const data = points.flatMap(({ name, tooltipLabel, values }) => {
    // The last value is the current period's, since toSalesOverTime puts "Before" ahead of
    // "Sales". Horizontal bars therefore leave the comparison out.
    const figure = values.at(-1)?.value;
    // This tests the figure object, not its number: a day with sales of 0 keeps its bar, while a
    // day without a rating is null and drops out.
    return figure ? { name: tooltipLabel ?? name, value: Number(figure.value) } : [];
  });
  return <HorizontalBarCard {...head} data={data} valueFormat={valueFormat} />;
}

/** The page's total, and how it developed over the days. */
function useSalesOverTime() {
  const { data, loading, hideCompareTo } = useStatDashboardContext();
  const providerMoment = useSelector(providerSelectors.providerMoment);
  // Without a total both stay undefined, and StatBox then shows 0 and not a dash.
  const { value, diff } = data?.total_sales_statbox?.total ?? {};
  const sales = toSalesOverTime({ data, loading, hideCompareTo, isBarChart, providerMoment });
  return { sales, figure: { stat: value, compareValue: diff, formatStatAsCurrency: true } };
}

export function SalesOverTimeWidget() {
  const { sales, figure } = useSalesOverTime();
  return (
    <OverTimeCard
      {...useStatWidget('sales_over_time')}
      {...figure}
      isBarChart={sales?.isBarChart ?? false}
      points={sales?.points ?? []}
      valueFormat="CURRENCY"
    />
  );
}

/** This chart is drawn even without any sales. */
export function OnlineSalesOverTimeWidget() {
  // Only the points are used here, not the isBarChart verdict, so one or two days stay a time
  // chart as well.
  const { sales, figure } = useSalesOverTime();
  const head = useStatWidget('online_sales_over_time');
  return <TimeCard {...head} {...figure} data={sales?.points ?? []} isAlwaysDrawn showLegend />;
}

export function RatingOverTimeWidget() {
  const { data } = useStatDashboardContext();
  const providerMoment = useSelector(providerSelectors.providerMoment);
  // Empty if no day has a rating; isBarChart is then false, and TimeCard shows its hint.
  const points = toRatingOverTime(data, providerMoment);
  const { value, diff } = data?.statboxes?.rating ?? {};
  return (
    <OverTimeCard
      {...useStatWidget('rating_over_time')}
      addStar
      stat={value}
      compareValue={diff}
      isBarChart={isBarChart(points)}
      points={points}
      valueFormat="RATING"
    />
  );
}
