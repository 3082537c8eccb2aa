/*
 * Lays out a plane, draws its tick texts, grid lines and column labels, and lets the caller draw
 * the marks. The tick texts decide where the plane begins, but their width is known only once they
 * are rendered. So the first pass uses a fixed width, then an effect measures the texts and the
 * plane is laid out again. Grid, marks, tooltip spots and pointer lookup read the same
 * PlaneLayout, which keeps them aligned in both reading directions.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { useClientLayoutEffect } from '#src/design-system/hooks/useClientLayoutEffect.ts';
import type { ChartColumn, Figure } from '#src/reports/wire.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ChartStage } from './ChartStage.tsx';
import type { ChartDrawingProps } from './chartDrawing.ts';
import {
  columnsPerLabel,
  firstAndLastTicks,
  layOutPlane,
  numberIn,
  type PlaneLayout,
} from './planeLayout.ts';
import { useYAxisWidth } from './useYAxisWidth.ts';
import { XAxisTick } from './XAxisTick.tsx';

const AXIS = { margin: 12, firstWidth: 44, labelTop: 13 };
const yLabel = css({
  textStyle: 'body.xs.regular',
  fill: 'foreground.neutralFaded',
  unicodeBidi: 'plaintext',
});
const gridLine = css({ stroke: 'border.neutralFaded', strokeDasharray: '3 3' });
const zeroLine = css({ stroke: 'border.neutral' });

interface PlaneChartProps extends ChartDrawingProps {
  /**
   * Makes the axis reach the sums of a column's positive and negative values, not just its largest
   * single value.
   */
  isStacked?: boolean;
  /** A line has a name at each end when there is no room for all. */
  isLine?: boolean;
  /**
   * Runs while rendering, after the grid lines, so the marks lie on top of them.
   */
  drawMarks: (plane: PlaneLayout) => ReactNode;
}

/** The axes of a chart. The caller draws what is between them. */
export function PlaneChart({
  chart: { columns, series },
  label,
  colorsConfig,
  texts,
  width,
  height,
  isRtl,
  isStacked,
  isLine = false,
  drawMarks,
}: PlaneChartProps) {
  const isMobile = useIsMobile();
  const {
    yAxisWidth = AXIS.firstWidth,
    updateYAxisWidth,
    setChartRef,
  } = useYAxisWidth({
    yAxisTickMargin: AXIS.margin,
  });
  const plane = layOutPlane(columns, { width, height, yAxisWidth, isRtl, isStacked });
  // The whole axis is written in one format, that of the first figure found.
  const { format = 'NUMBER' } = formatOf(columns) ?? {};
  const ticks = plane.ticks.map((value) => ({ value, text: texts.shortTextOf({ value, format }) }));
  // The ticks array is new on every render, so the effect depends on the joined texts and measures
  // again only when they change.
  const tickTexts = ticks.map(({ text }) => text).join(' ');
  useClientLayoutEffect(updateYAxisWidth, [tickTexts, updateYAxisWidth]);

  const spots = columns.map(({ name, tooltipLabel, total, values }, index) => ({
    title: tooltipLabel ?? name,
    lines: [
      ...(total ? [{ name: total.label, text: texts.textOf(total.value) }] : []),
      ...values.flatMap(({ value, diff }, place) => {
        // Values and series are paired by place, so a column must not have more values than there
        // are series.
        const { name: itsName, color } = series[place]!;
        return value ? [{ name: itsName, color: colorsConfig[color], text: texts.textOf(value), diff }] : [];
      }),
    ],
    x: plane.middleOf(index),
    y: Math.min(...values.map(({ value }) => plane.y(numberIn(value)))),
    mark: isLine
      ? { left: plane.middleOf(index), width: 1 }
      : { left: plane.leftOf(index), width: plane.step },
  }));
  // Counts columns from the side where reading starts. With a plane from 50 to 350 and a step of
  // 100, x = 260 gives column 2. From right to left the plane runs from 0 to 300, and the same x
  // gives column 0. Past the last column the result is -1, and over the tick texts it is negative.
  function indexAt(x: number) {
    const index = Math.floor((isRtl ? plane.right - x : x - plane.left) / plane.step);
    return index < columns.length ? index : -1;
  }

  return (
    <div ref={setChartRef}>
      <ChartStage label={label} width={width} height={height} spots={spots} indexAt={indexAt}>
        <g data-chart-axis="y">
          {ticks.map(({ value, text }) => (
            <text key={value} className={yLabel} x={isRtl ? width : 0} y={plane.y(value)} dy="0.35em">
              {text}
            </text>
          ))}
        </g>
        {ticks.map(({ value }) => (
          <line
            key={value}
            className={value === 0 ? zeroLine : gridLine}
            x1={plane.left}
            x2={plane.right}
            y1={plane.y(value)}
            y2={plane.y(value)}
          />
        ))}
        {drawMarks(plane)}
        <XAxis columns={columns} plane={plane} isLine={isLine} isMobile={isMobile} isRtl={isRtl} />
      </ChartStage>
    </div>
  );
}

function formatOf(columns: readonly ChartColumn[]): Figure | undefined {
  return (
    columns.flatMap(({ values }) => values.map(({ value }) => value)).find((value) => value) ?? undefined
  );
}

interface XAxisProps {
  columns: readonly ChartColumn[];
  plane: PlaneLayout;
  isLine: boolean;
  isMobile: boolean;
  isRtl: boolean;
}

function XAxis({ columns, plane, isLine, isMobile, isRtl }: XAxisProps) {
  const width = plane.right - plane.left;
  const every = columnsPerLabel(
    columns.map(({ name }) => name),
    plane.step,
  );
  const shared = { y: plane.bottom + AXIS.labelTop, width, isMobile };
  // Two labels each get half of the axis, centred at a quarter and three quarters: 75 and 225 for
  // a width of 300. From right to left the first name takes the right half.
  if (isLine && every > 1)
    return firstAndLastTicks('name', columns).map((value, index) => (
      <XAxisTick
        key={index}
        {...shared}
        x={plane.left + (width * (Boolean(index) === isRtl ? 1 : 3)) / 4}
        payload={{ value }}
        visibleTicksCount={2}
        align={index ? 'end' : 'start'}
      />
    ));
  // A label's slot is as wide as the columns it stands for: 12 columns with every = 3 give labels
  // at 0, 3, 6 and 9, each three steps wide.
  return columns.map(
    ({ name }, index) =>
      index % every === 0 && (
        <XAxisTick
          key={index}
          {...shared}
          x={plane.middleOf(index)}
          payload={{ value: name }}
          visibleTicksCount={columns.length / every}
        />
      ),
  );
}
