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
            defined: ({ values }) => Boolean(values[place]?.value),
            x: (_, index) => middleOf(index),
            y: ({ values }) => y(numberIn(values[place]?.value)),
          });
          return (
            <path
              key={name}
              d={path(chart.columns) ?? undefined}
              fill="none"
              stroke={colorsConfig[color]}
              strokeWidth={2}
              // A line of one day is a dot.
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          );
        })
      }
    />
  );
}
