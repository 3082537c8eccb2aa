/*
 * Lists the names of a chart's series, each after a dot in its colour. A series holds only a
 * colour key, so the legend needs the same colorsConfig as the drawing to match it.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { WidgetChart } from '#src/reports/wire.ts';
import type { ChartColorsConfig } from './chartColors.ts';
import { LegendDot } from './LegendDot.tsx';

const row = css({ display: 'flex', flexWrap: 'wrap', columnGap: '200', rowGap: '50' });
/**
 * Items don't shrink but move to the next row whole.
 */
const item = css({ display: 'flex', flex: 'none', alignItems: 'center', gap: '75', maxWidth: 'fullWidth' });

interface ChartSeriesLegendProps extends Pick<WidgetChart, 'series'> {
  colorsConfig: ChartColorsConfig;
}

export const ChartSeriesLegend = ({ series, colorsConfig }: ChartSeriesLegendProps) => (
  <div className={row}>
    {series.map(({ name, color }) => (
      <span key={name} className={item}>
        <LegendDot color={colorsConfig[color]} />
        <Text as="span" color="neutralFaded">
          {name}
        </Text>
      </span>
    ))}
  </div>
);
