/*
 * Draws the stat cards that hold a chart: one compares named values as horizontal bars, the other
 * shows columns over time. Both hand their head props to StatBox, which draws the title and
 * figure, and put the breakdown and the chart below it as children. Below the breakdown they
 * choose in the same order: a skeleton while loading, then the chart, then a hint that there is no
 * data. Loading has to be asked first, because data that has not arrived looks the same as an
 * empty result.
 */
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { Chart } from '#src/reports/charts/Chart.tsx';
import { CHART_COLORS, chartColors } from '#src/reports/charts/chartColors.ts';
import { ChartSeriesLegend } from '#src/reports/charts/ChartSeriesLegend.tsx';
import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import { ChartBarsIcon } from '#src/design-icons/ChartBarsIcon.tsx';
import { __ } from '#src/reports/texts.ts';
import type { ChartColumn, FigureFormat, WidgetChart } from '#src/reports/wire.ts';
import { BreakdownItems, StatBox, type StatBoxProps } from './StatBox.tsx';
import type { StatBreakdownItem } from './statPayload.ts';

/**
 * The skeleton and the time chart share this height, so the card doesn't jump when the data
 * arrives.
 */
const CHART_HEIGHT = 220;
/**
 * The limit is inclusive: 31 columns are still bars, 32 become a line.
 */
const MOST_BARS = 31;
const COLOURS = chartColors({ COLOR1: CHART_COLORS.THIS_PERIOD, COLOR2: CHART_COLORS.PREVIOUS_PERIOD });

/**
 * The minimum height equals CHART_HEIGHT, so an empty card is no lower than one with a time chart.
 */
const nothing = css({
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  gap: '50',
  minHeight: '[220px]',
});
const list = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '150',
  alignContent: 'start',
});
const line = css({ display: 'flex', justifyContent: 'space-between', gap: '100' });
const track = css({
  height: '[8px]',
  marginBlockStart: '50',
  borderRadius: 'rounded',
  background: 'background.neutralFaded',
});
const bar = css({ height: 'fullHeight', borderRadius: 'rounded' });

const ChartNoData = () => (
  <div className={nothing}>
    <ChartBarsIcon size="xl" color="ghost" />
    <Text font="body-s-semibold">{__('No data')}</Text>
    <Text color="neutralFaded">{__('Try selecting different dates or filters')}</Text>
  </div>
);

/** Names have room above their bars, on a phone as well. */
function HorizontalBars({
  data,
  valueFormat = 'CURRENCY',
}: Pick<HorizontalBarCardProps, 'data' | 'valueFormat'>) {
  const { textOf } = useFigureTexts();
  // The extra 0 keeps the maximum at 0 for an empty list, where Math.max alone gives -Infinity,
  // and for values that are all negative. The widths below divide by it only if it is above 0.
  // Values of 200, 50 and -10 give bars of 100%, 25% and 0%.
  const highest = Math.max(...data.map(({ value }) => value), 0);
  return (
    <ul className={list}>
      {data.map(({ name, value }) => (
        <li key={name}>
          <span className={line}>
            <Text as="span" overflow="ellipsis">
              {name}
            </Text>
            <Text as="bdi" font="body-s-semibold">
              {textOf({ value, format: valueFormat })}
            </Text>
          </span>
          <div className={track} aria-hidden>
            <div
              className={bar}
              style={{
                width: `${highest > 0 ? (Math.max(value, 0) / highest) * 100 : 0}%`,
                background: CHART_COLORS.THIS_PERIOD,
              }}
            />
          </div>
        </li>
      ))}
    </ul>
  );
}

interface ChartStatCardProps extends StatBoxProps {
  breakdownItems?: readonly (StatBreakdownItem | null)[];
}

interface HorizontalBarCardProps extends ChartStatCardProps {
  /**
   * The names serve as React keys, so they have to differ within one list.
   */
  data: readonly { name: string; value: number }[];
  valueFormat?: FigureFormat;
}

/** Compares services or locations by number. */
export const HorizontalBarCard = ({
  data,
  valueFormat,
  breakdownItems = [],
  ...head
}: HorizontalBarCardProps) => (
  <StatBox {...head}>
    {breakdownItems.length > 0 && <BreakdownItems items={breakdownItems} />}
    {head.loading ? (
      <Skeleton height={CHART_HEIGHT} />
    ) : data.length ? (
      <HorizontalBars data={data} valueFormat={valueFormat} />
    ) : (
      <ChartNoData />
    )}
  </StatBox>
);

interface TimeCardProps extends ChartStatCardProps {
  data: readonly ChartColumn[];
  showLegend?: boolean;
  /** Draws the axes even without any data. */
  isAlwaysDrawn?: boolean;
}

/** A figure over time: as bars for up to a month, otherwise as a line. */
export function TimeCard({ data, breakdownItems = [], showLegend, isAlwaysDrawn, ...head }: TimeCardProps) {
  // The first column names the series for the whole chart, so its values must stand in the same
  // order as those of the later columns. Without data there are no names, and hence no series and
  // no legend.
  const names = data[0]?.values.map(({ name }) => name) ?? [];
  // The last series gets the colour of the current period and any before it that of the previous
  // one. With "Before" and "Sales", "Sales" is COLOR1; a single series is the last one too and
  // gets COLOR1.
  const chart: WidgetChart = {
    type: data.length > MOST_BARS ? 'line' : 'bar',
    series: names.map((name, index) => ({ name, color: index === names.length - 1 ? 'COLOR1' : 'COLOR2' })),
    columns: data,
  };
  return (
    <StatBox {...head}>
      {breakdownItems.length > 0 && <BreakdownItems items={breakdownItems} />}
      {head.loading ? (
        <Skeleton height={CHART_HEIGHT} />
      ) : data.length || isAlwaysDrawn ? (
        <>
          <Chart label={head.title} chart={chart} colorsConfig={COLOURS} height={CHART_HEIGHT} />
          {showLegend && names.length > 1 && (
            <ChartSeriesLegend series={chart.series} colorsConfig={COLOURS} />
          )}
        </>
      ) : (
        <ChartNoData />
      )}
    </StatBox>
  );
}
