/*
 * Puts a dashboard's widgets into the grid, with an error card in the place of each one that is
 * missing. Null entries have to stay in the list, because a widget's position decides its place in
 * the template.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { ChartColorsConfig } from '#src/reports/charts/chartColors.ts';
import { DashboardWidget } from '#src/reports/widgets/DashboardWidget.tsx';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { RichWidgetCard } from '#src/reports/widgets/RichWidgetCard.tsx';
import type { DashboardAnswer } from './dashboardClient.ts';
import { DashboardGrid } from './DashboardGrid.tsx';
import type { GridTemplate } from './dashboardGridHelpers.ts';
import { prefixBreakdownLabels } from './prefixBreakdownLabels.ts';

/** The own filters of widgets, by the widgets' ids. */
export type WidgetFiltersConfig = Record<string, Parameters<typeof RichWidgetCard.Filter>[0]>;

interface WidgetsGridProps {
  dashboardId: string;
  colorsConfig: ChartColorsConfig;
  widgets: DashboardAnswer['sections'][0]['widgets'];
  desktopGridTemplate: GridTemplate;
  tabletGridTemplate: GridTemplate;
  widgetFiltersConfig?: WidgetFiltersConfig;
  onRetry: () => unknown;
}

/** A widget that has failed has its own way to try again; when all have, there is one for them together. */
export function WidgetsGrid({
  dashboardId,
  colorsConfig,
  widgets,
  widgetFiltersConfig,
  onRetry,
  ...templates
}: WidgetsGridProps) {
  const currencyCode = useSelector(providerSelectors.getCurrencyCode);
  // An empty list passes this test as well, so it also leads to the single error card.
  if (widgets.every((widget) => !widget)) return <ErrorDashboardWidget onRetry={onRetry} />;
  return (
    <DashboardGrid {...templates}>
      {widgets.map((widget, index) => {
        // A missing widget has no id, so its position serves as the key.
        if (!widget) return <ErrorDashboardWidget key={index} onRetry={onRetry} />;
        // The helper works on lists; given one widget, its first result belongs to that widget.
        const [shown] = prefixBreakdownLabels([widget], dashboardId, currencyCode);
        const filter = widgetFiltersConfig?.[widget.id];
        // The legend is left out as soon as the breakdown has an entry. A filter from the caller
        // appears only in the widget whose id it is listed under.
        return (
          <DashboardWidget
            key={widget.id}
            {...shown!}
            colorsConfig={colorsConfig}
            showLegend={!widget.breakdown?.length}
          >
            {filter && <RichWidgetCard.Filter {...filter} />}
          </DashboardWidget>
        );
      })}
    </DashboardGrid>
  );
}
