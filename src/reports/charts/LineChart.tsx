/*
 * Draws each series as a path inside the plane that PlaneChart lays out. PlaneChart calls
 * drawMarks with its positions, so the points line up with its grid and labels. A series finds its
 * figures by its place in chart.series, so each column's values must keep that order.
 */
import { line } from '@visx/shape';
import type { ChartColumn } from '#src/reports/wire.ts';
import type { ChartDrawingProps } from './chartDrawing.ts';
import { PlaneChart } from './PlaneChart.tsx';
import { numberIn } from './planeLayout.ts';

/** A line for each series. It ends where there are no values yet. */
export function LineChart(props: ChartDrawingProps) {
  const { chart, colorsConfig } = props;
  return (
    <PlaneChart
      {...props}
      isLine
      drawMarks={({ y, middleOf }) =>
        chart.series.map(({ name, color }, place) => {
          const path = line<ChartColumn>({
            // Tests for the figure object and not its amount, so 0 is drawn while a missing figure
            // breaks the path.
            defined: ({ values }) => Boolean(values[place]?.value),
            x: (_, index) => middleOf(index),
            y: ({ values }) => y(numberIn(values[place]?.value)),
          });
          // Indexes outside the columns count as empty. With figures in columns 0, 2 and 3, only
          // column 0 gets a circle.
          const hasValue = (index: number) => Boolean(chart.columns[index]?.values[place]?.value);
          return (
            <g key={name}>
              <path
                d={path(chart.columns) ?? undefined}
                fill="none"
                stroke={colorsConfig[color]}
                strokeWidth={2}
                strokeLinecap="round"
                strokeLinejoin="round"
              />
              {chart.columns.map(
                ({ values }, index) =>
                  // A line of one day is a dot.
                  hasValue(index) &&
                  !hasValue(index - 1) &&
                  !hasValue(index + 1) && (
                    <circle
                      key={index}
                      cx={middleOf(index)}
                      cy={y(numberIn(values[place]?.value))}
                      r={3}
                      fill={colorsConfig[color]}
                    />
                  ),
              )}
            </g>
          );
        })
      }
    />
  );
}
