/*
 * Draws an insights bar chart as SVG inside a `ChartStage`. The measured width gives each day an
 * equal step, and the values give a scale around a zero line; bars, value labels and hover spots
 * are placed from these two. `spots`, `values` and `indexAt` follow the order of `data`, so one
 * index fits them all. Colours for hovering reach the CSS through custom properties on each bar's
 * group.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import type { InlineStyle } from '#src/design-system/conventions/getHtmlProps.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { formatFixedDate } from '#src/localisation/dates/fixedPatterns.ts';
import { ChartStage } from '#src/reports/charts/ChartStage.tsx';
import { roundedTopBarPath } from '#src/reports/charts/roundedTopBarPath.ts';
import { useChartPlace } from '#src/reports/charts/useChartPlace.ts';
import type { InsightsBar, InsightsTheme, InsightsWidget } from '#src/reports/wire.ts';
import { barLabelPlace } from './barLabelPlace.ts';
import { INSIGHTS_THEMES, insightsBarColors } from './insightsThemes.ts';
import { useWidgetValueFormatter } from './useWidgetValueFormatter.ts';

export const INSIGHTS_CHART_HEIGHT = 224;
const AXIS = 40;
/**
 * Has to match the 38px that `tickBox` repeats for its width and height.
 */
const TICK = 38;
/** Above the highest bar, for its value. */
const TOP = 24;
const WIDEST = 28;
const LABEL_DISTANCE = 8;

const place = css({ position: 'relative', minWidth: '0' });
const columns = css({
  // Pointing at a bar highlights it by style alone, so nothing has to be redrawn.
  '&:has(g:hover) [data-bar]': { fill: '[var(--bar)]' },
  '&:has(g:hover) g:not(:hover) > [data-bar]': { opacity: '[var(--aside)]' },
  '& [data-bar]': { transition: 'opacity 0.25s ease-in-out' },
});
const valueText = css({
  fontSize: '[13px]',
  fontWeight: 600,
  dominantBaseline: 'central',
  fill: 'currentColor',
});
const box = css({ overflow: 'visible' });
const tickBox = css({
  display: 'grid',
  placeItems: 'center',
  width: '[38px]',
  height: '[38px]',
  borderRadius: 'm',
  textAlign: 'center',
  whiteSpace: 'pre-line',
  textStyle: 'body.xs.regular',
  lineHeight: '[1.25]',
});

/** A bar's label, if there is enough room. */
export function formatInsightsLabel(day: string, formatting: 'DAY' | 'MONTH' | 'YEAR') {
  if (formatting === 'YEAR') return formatFixedDate(day, 'year');
  return formatDate(day, { format: formatting === 'MONTH' ? 'month-short' : 'day-numeric-month-long' });
}

/** The day above its weekday. Where no short name is in use, such as in Arabic, a letter has to do. */
function tickLabel(day: string) {
  const short = formatDate(day, { format: 'weekday-short' });
  const isLong = short === formatDate(day, { format: 'weekday-long' });
  const weekday = isLong ? formatDate(day, { format: 'weekday-narrow' }) : short;
  // The line break shows because `tickBox` sets `pre-line`; otherwise it would collapse into a
  // space.
  return `${formatDate(day, { format: 'day-numeric' })}\n${weekday}`;
}

interface AxisTickProps {
  bar: InsightsBar;
  /**
   * The middle of the bar. The box starts half a `TICK` to the left of it.
   */
  x: number;
  y: number;
  theme: InsightsTheme;
}

function InsightsAxisTick({ bar, x, y, theme }: AxisTickProps) {
  const { backgroundColor, highlightedTextColor, color } = INSIGHTS_THEMES[theme].ticks;
  const look = bar.labelHighlighted
    ? { background: backgroundColor, color: highlightedTextColor, fontWeight: 600 }
    : { color };
  return (
    <foreignObject className={box} x={x - TICK / 2} y={y} width={TICK} height={TICK}>
      <div className={tickBox} style={look}>
        {tickLabel(bar.label)}
      </div>
    </foreignObject>
  );
}

interface InsightsBarChartProps {
  label: string;
  chart: NonNullable<InsightsWidget['chart']>;
  valueType: string;
  theme: InsightsTheme;
}

/** One bar for each day, with the selected day highlighted. Future days already have their places. */
export function InsightsBarChart({
  label,
  chart: { data, labelFormat },
  valueType,
  theme,
}: InsightsBarChartProps) {
  // The outer element is rendered even while the width is 0, because it holds the ref; its minimum
  // height keeps the place free until the chart can be drawn.
  const { placeRef, width, isRtl } = useChartPlace();
  const format = useWidgetValueFormatter();
  const values = data.map(({ value }) => Number(value));
  // Including 0 keeps the zero line inside the chart when the values are all of one sign, and
  // gives 0 instead of -Infinity for an empty list.
  const highest = Math.max(0, ...values);
  // Refunds lead below the line.
  const lowest = Math.min(0, ...values);
  // Leaves 160 of the 224 for the bars, or 136 with a negative value, as the lower end then needs
  // a margin of 24 too.
  const room = INSIGHTS_CHART_HEIGHT - AXIS - TOP - (lowest < 0 ? TOP : 0);
  // A signed height on one scale for both directions. With values from -100 to 300 and a room of
  // 136, 300 becomes 102 and -100 becomes -34. Both ends are equal only when they are 0, which
  // would mean dividing by 0.
  const heightOf = (value: number) => (highest === lowest ? 0 : (value / (highest - lowest)) * room);
  // Counted from the top, since y grows downwards in SVG. In the same example it is 24 + 102 =
  // 126, so the lowest bar ends at 160 and leaves 24 before the ticks' strip at 184.
  const zero = TOP + heightOf(highest);

  const step = width / Math.max(data.length, 1);
  // For seven days in a width of 350 the step is 50. 60% of it would be 30, so the bar stops at
  // 28.
  const barWidth = Math.min(WIDEST, step * 0.6);
  const middleOf = (index: number) => (isRtl ? width - (index + 0.5) * step : (index + 0.5) * step);
  const spots = data.map((bar, index) => ({
    title: formatInsightsLabel(bar.label, labelFormat.formatting),
    lines: [
      {
        name: label,
        color: insightsBarColors(theme, bar).marker,
        text: format({ value: bar.value, type: valueType }),
      },
    ],
    x: middleOf(index),
    y: zero - heightOf(values[index]!),
  }));
  // Turns a position back into a day, mirrored like `middleOf`. The far edge itself would give 350
  // / 50 = 7, one past the last of seven days, hence the upper limit.
  const indexAt = (x: number) => Math.min(data.length - 1, Math.floor((isRtl ? width - x : x) / step));

  return (
    <div ref={placeRef} className={place} style={{ minHeight: INSIGHTS_CHART_HEIGHT }}>
      {width > 0 && (
        <ChartStage
          label={label}
          width={width}
          spots={spots}
          indexAt={indexAt}
          height={INSIGHTS_CHART_HEIGHT}
        >
          <g className={columns}>
            {data.map((bar, index) => {
              const value = values[index]!;
              // A negative bar is first drawn upwards with this size, then mirrored at the zero
              // line by the matrix, which turns y into 2 * zero - y. With zero at 126, a bar from
              // 92 to 126 lands between 126 and 160, its rounded end pointing down.
              const size = Math.abs(heightOf(value));
              const x = middleOf(index);
              const aside = insightsBarColors(theme, bar, { isAnyHovered: true });
              // The rules in `columns` read these two: while a group is pointed at, the bars take
              // `--bar` as their fill, and those of the other groups fade to `--aside`.
              const look: InlineStyle = { '--bar': aside.fill, '--aside': aside.opacity };
              const { shift, anchor } = barLabelPlace({ index, count: data.length, barWidth, isRtl });
              // The transparent rectangle lets the full height of the step react to the pointer,
              // so even a bar without height can be pointed at. A negative bar has its value above
              // the zero line, because its height counts as 0 there.
              return (
                <g key={bar.label} style={look}>
                  <rect x={x - step / 2} width={step} height={INSIGHTS_CHART_HEIGHT} fill="transparent" />
                  <path
                    data-bar
                    d={roundedTopBarPath({
                      x: x - barWidth / 2,
                      y: zero - size,
                      width: barWidth,
                      height: size,
                      isTopBar: true,
                    })}
                    transform={value < 0 ? `matrix(1 0 0 -1 0 ${2 * zero})` : undefined}
                    fill={insightsBarColors(theme, bar).fill}
                  />
                  {bar.valueHighlighted && (
                    <text
                      className={valueText}
                      x={x + shift}
                      y={zero - Math.max(heightOf(value), 0) - LABEL_DISTANCE}
                      textAnchor={anchor}
                    >
                      {format({ value: bar.value, type: valueType }, { roundToFinancialUnit: true })}
                    </text>
                  )}
                  <InsightsAxisTick
                    bar={bar}
                    x={x}
                    theme={theme}
                    y={INSIGHTS_CHART_HEIGHT - AXIS + (AXIS - TICK) / 2}
                  />
                </g>
              );
            })}
          </g>
        </ChartStage>
      )}
    </div>
  );
}
