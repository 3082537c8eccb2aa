/*
 * Draws the columns of a chart as bars, either side by side or stacked. Both charts hand a
 * drawMarks function to PlaneChart, which supplies the plane with its scale and column positions.
 * Bars get their ends as data values and turn them into pixels themselves, while x and width are
 * already pixels.
 */
import type { ChartDrawingProps } from './chartDrawing.ts';
import { PlaneChart } from './PlaneChart.tsx';
import { numberIn, type PlaneLayout } from './planeLayout.ts';
import { roundedTopBarPath } from './roundedTopBarPath.ts';

const WIDEST = 28;
/** The share of a column's width that its bars take. */
const SHARE = 0.75;

interface BarProps {
  plane: PlaneLayout;
  x: number;
  width: number;
  from: number;
  to: number;
  color: string;
  isTopBar?: boolean;
}

/** One below the axis is the mirror image of one above it. */
function Bar({ plane: { y, zero }, x, width, from, to, color, isTopBar = true }: BarProps) {
  const isBelow = to < from;
  // With zero at 200 and the value at 240, the path starts at 160 with a height of 40; the matrix
  // turns each y into 400 - y, so it covers 200 to 240 and the rounded end points down.
  const end = isBelow ? 2 * zero - y(to) : y(to);
  return (
    <path
      d={roundedTopBarPath({ x, y: end, width, height: Math.abs(y(to) - y(from)), isTopBar })}
      transform={isBelow ? `matrix(1 0 0 -1 0 ${2 * zero})` : undefined}
      fill={color}
    />
  );
}

/** The series of a column stand side by side. */
export function BarChart(props: ChartDrawingProps) {
  const { chart, colorsConfig, isRtl } = props;
  const { columns, series } = chart;

  function drawMarks(plane: PlaneLayout) {
    const gap = plane.step > 60 ? 4 : 1;
    // A step of 100 with two series leaves 100 * 0.75 / 2 - 4 = 33.5, which is capped at 28. The
    // group is then 60 wide and starts 30 left of the column's middle.
    const room = (plane.step * SHARE) / series.length - gap;
    const width = Math.min(WIDEST, Math.max(1, room));
    const whole = series.length * (width + gap) - gap;
    return columns.flatMap(({ values }, index) =>
      series.map(({ name, color }, place) => {
        const value = numberIn(values[place]?.value);
        // Right to left, the first series gets the rightmost place.
        const order = isRtl ? series.length - 1 - place : place;
        const x = plane.middleOf(index) - whole / 2 + order * (width + gap);
        return (
          value !== 0 && (
            <Bar
              key={`${index} ${name}`}
              plane={plane}
              x={x}
              width={width}
              from={0}
              to={value}
              color={colorsConfig[color]}
            />
          )
        );
      }),
    );
  }
  return <PlaneChart {...props} drawMarks={drawMarks} />;
}

/** The series of a column are stacked; negative values are below the axis. */
export function StackedChart(props: ChartDrawingProps) {
  const { chart, colorsConfig } = props;

  function drawMarks(plane: PlaneLayout) {
    const width = Math.min(WIDEST, Math.max(1, plane.step * SHARE));
    return chart.columns.flatMap(({ values }, index) => {
      const numbers = chart.series.map((_, place) => numberIn(values[place]?.value));
      // Only the outermost bar on each side of the axis gets the top shape. A side without bars
      // gives -1, which equals no place.
      const tops = [numbers.findLastIndex((one) => one > 0), numbers.findLastIndex((one) => one < 0)];
      // Each side has its own running total: 5, -2 and 3 become bars from 0 to 5, 0 to -2 and 5 to
      // 8.
      const reached = { up: 0, down: 0 };
      return numbers.map((value, place) => {
        const way = value > 0 ? 'up' : 'down';
        const from = reached[way];
        reached[way] += value;
        const { name, color } = chart.series[place]!;
        return (
          value !== 0 && (
            <Bar
              key={`${index} ${name}`}
              plane={plane}
              width={width}
              from={from}
              x={plane.middleOf(index) - width / 2}
              to={from + value}
              color={colorsConfig[color]}
              isTopBar={tops.includes(place)}
            />
          )
        );
      });
    });
  }
  return <PlaneChart {...props} isStacked drawMarks={drawMarks} />;
}
