/*
 * Gallery examples of the chart legend and tooltip; the legend is built from the keys of
 * `LEGEND_COLORS`, so a new colour appears without a change here.
 */
import { LEGEND_COLORS, ChartLegend, ChartTooltip } from './ChartLegend.tsx';

export default {
  Legend: () => (
    <ChartLegend>
      {Object.keys(LEGEND_COLORS).map((color) => (
        <ChartLegend.Item key={color} color={color}>
          {color}
        </ChartLegend.Item>
      ))}
    </ChartLegend>
  ),
  Tooltip: () => (
    <ChartTooltip>
      Thursday, March 19
      <ChartLegend.Item color="purple">Sales £1,240</ChartLegend.Item>
    </ChartTooltip>
  ),
};
