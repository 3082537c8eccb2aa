/*
 * Chooses the drawing for the chart's type and gives it the measured width, the height and the
 * formatted texts. Unless a table stands beside it, the same values also go into a visually hidden
 * table. Drawing and table share one set of texts, so amounts are worded by the same formatter in
 * both.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import type { ChartType } from '#src/reports/wire.ts';
import { BarChart, StackedChart } from './BarChart.tsx';
import type { ChartDrawingProps } from './chartDrawing.ts';
import { useFigureTexts } from './figureTexts.ts';
import { LineChart } from './LineChart.tsx';
import { PieChart } from './PieChart.tsx';
import { useChartPlace } from './useChartPlace.ts';

export const CHART_HEIGHT = 260;

/**
 * The Record type demands an entry for each chart type, so a new type fails to compile until it
 * has a drawing.
 */
const CHART_TYPE_COMPONENTS: Record<ChartType, (props: ChartDrawingProps) => React.ReactNode> = {
  bar: BarChart,
  line: LineChart,
  stacked: StackedChart,
  pie: PieChart,
};

/**
 * The zero minimum lets the place become narrower than its drawing in a flex or grid parent, so
 * the chart can shrink again.
 */
const place = css({ position: 'relative', minWidth: '0' });

interface ChartProps extends Pick<ChartDrawingProps, 'chart' | 'breakdown' | 'label' | 'colorsConfig'> {
  currencyCode?: string | null;
  height?: number;
  /** The page has a table with the same values, so screen readers don't need another one. */
  isTableBeside?: boolean;
}

/** Any chart that the reporting service describes, as wide as its place. */
export function Chart({ currencyCode, height = CHART_HEIGHT, isTableBeside, ...drawing }: ChartProps) {
  const { chart, label } = drawing;
  const Drawing = CHART_TYPE_COMPONENTS[chart.type];
  const texts = useFigureTexts(currencyCode);
  const { placeRef, width, isRtl } = useChartPlace();
  // Nothing is drawn while the width is 0. The minimum height holds the space meanwhile, so the
  // page doesn't jump, and the hidden table doesn't wait for the width.
  return (
    <div ref={placeRef} className={place} style={{ minHeight: height }}>
      {width > 0 && <Drawing {...drawing} texts={texts} width={width} height={height} isRtl={isRtl} />}
      {!isTableBeside && <ChartTable chart={chart} label={label} texts={texts} />}
    </div>
  );
}

/** The chart's values for screen readers. */
const ChartTable = ({ chart, label, texts }: Pick<ChartDrawingProps, 'chart' | 'label' | 'texts'>) => (
  <VisuallyHidden as="div">
    <table aria-label={label}>
      <thead>
        <tr>
          <th scope="col">{label}</th>
          {chart.series.map(({ name }) => (
            <th key={name} scope="col">
              {name}
            </th>
          ))}
        </tr>
      </thead>
      <tbody>
        {chart.columns.map(({ name, tooltipLabel, values }, index) => (
          <tr key={index}>
            <th scope="row">{tooltipLabel ?? name}</th>
            {chart.series.map((series, place) => {
              // Values belong to series by position, not by name; a column without a value for a
              // series gets an empty cell, which keeps the later cells under their headers.
              const value = values[place]?.value;
              return <td key={series.name}>{value ? texts.textOf(value) : ''}</td>;
            })}
          </tr>
        ))}
      </tbody>
    </table>
  </VisuallyHidden>
);
