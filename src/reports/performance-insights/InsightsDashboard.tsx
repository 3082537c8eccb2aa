/*
 * Builds the insights dashboard from two queries: one gives the layout of sections, rows and
 * columns, the other the figures. A place in the layout refers to its figures by `index`, a
 * position in the `widgets` list, so that list must keep its order and must not be filtered.
 * `draw` joins the two and picks a component by the place's type. The filters are shared with the
 * controls and also go into the links to full reports.
 */
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useLastUpdatedText } from '#src/reports/dashboards/useLastUpdatedText.ts';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { widgetInterlinkWithContext } from '#src/reports/widgets/interlinks.ts';
import { DASHBOARD_WIDGET_TYPE, type InsightsWidget } from '#src/reports/wire.ts';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { type DashboardLayout, hasDashboardFailed, toDashboardLayout } from './dashboardLayout.ts';
import { useInsightsFilters } from './insightsFilters.ts';
import { InsightsWidgetError, InsightsWidgetSkeleton } from './insightsStates.tsx';
import { themeNamed } from './insightsThemes.ts';
import { INSIGHTS_WIDGETS } from './InsightsWidgets.tsx';
import { performanceDashboard, performanceDashboardLayout } from './performance.graphql.ts';

const SOURCE = 'performance_insights_drawer';
/**
 * One constant for the time without an answer, so the fallback keeps its identity from one render
 * to the next.
 */
const EMPTY: readonly InsightsWidget[] = [];

const section = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });
const row = css({ display: 'flex', flexWrap: 'wrap', gap: '150' });
const column = css({
  display: 'flex',
  flex: '[1 1 0]',
  flexDirection: 'column',
  gap: '150',
  // At least as wide as a tile.
  minWidth: '[200px]',
  tablet: { minWidth: '[150px]' },
});

type Section = DashboardLayout['sections'][0];
/**
 * Derived from the layout type, so it follows changes to `toDashboardLayout`'s result.
 */
type Place = Section['rows'][0]['columns'][0]['widgets'][0];

const header = css({ display: 'flex', alignItems: 'flex-end', justifyContent: 'space-between', gap: '150' });

interface InsightsSectionHeaderProps extends Pick<Section, 'title' | 'subTitle'> {
  linkTo?: string;
}

const InsightsSectionHeader = ({ title, subTitle, linkTo }: InsightsSectionHeaderProps) => (
  <div className={header}>
    <div>
      {title && (
        <Text as="h2" font="header-xs-semibold">
          {title}
        </Text>
      )}
      {subTitle && <Text color="neutralFaded">{subTitle}</Text>}
    </div>
    {linkTo && (
      <LinkButton linkTo={linkTo} aria-label={title && __('View %{name}', { name: title })}>
        {__('View')}
      </LinkButton>
    )}
  </div>
);

/** Requests layout and figures at the same time: placeholders appear as soon as the layout is there. */
export function InsightsDashboard() {
  const { selectedDatePeriod, selectedLocationIds, isUseCurrentEmployee } = useInsightsFilters();
  const businessDay = useBusinessDay();
  const layout = useReportingQuery(performanceDashboardLayout, {});
  const answer = useReportingQuery(performanceDashboard, {
    period: selectedDatePeriod,
    locationIds: selectedLocationIds,
    useCurrentEmployee: isUseCurrentEmployee,
  });
  // Before the first answer these fall back to empty lists, so the hooks below can run in each
  // render. They have to stay above the early returns.
  const { widgets = EMPTY, changedBy = [], lastUpdatedAt } = answer.data?.performanceDashboard ?? {};
  useTableChanges(changedBy, answer.reload);
  const { lastUpdatedText } = useLastUpdatedText(lastUpdatedAt);
  const figures = widgets as readonly InsightsWidget[];

  // The layout is requested again only if it is missing, the figures in either case.
  const retry = () => Promise.all([layout.data ? undefined : layout.retry(), answer.retry()]);
  const dashboard = layout.data && toDashboardLayout(layout.data.performanceDashboardLayout);
  // An error counts only while there is nothing to show for that query. If figures are already
  // there, a later error does not replace them with the failure screen.
  const hasFailed = (!answer.data && answer.error) || (!dashboard && layout.error);
  if (hasFailed || (dashboard && answer.data && hasDashboardFailed(dashboard, figures)))
    return <ErrorDashboardWidget onRetry={retry} />;

  // Without a layout the number and kinds of widgets are unknown, so a single bar chart
  // placeholder stands in for them.
  if (!dashboard)
    return <InsightsWidgetSkeleton widgetType={DASHBOARD_WIDGET_TYPE.BAR_CHART_WIDGET} theme="PRIMARY_1" />;

  function linkOf({ id, interlink }: InsightsWidget) {
    if (!interlink) return undefined;
    const context = {
      interlink,
      source: SOURCE,
      datePeriod: selectedDatePeriod,
      locationIds: selectedLocationIds,
      widgetId: id,
    };
    // An empty address becomes `undefined`, so no link is drawn for it.
    return widgetInterlinkWithContext(context, businessDay).url || undefined;
  }
  /** Tiles have no room for a link beside their title, so one link for all of them leads to the first tile's report. */
  function linkOfTiles({ rows }: Section) {
    // Flattens rows and columns in reading order, so the first place is the one at the start of
    // the first row.
    const places = rows.flatMap(({ columns }) => columns.flatMap(({ widgets: inside }) => inside));
    const [first] = places.map(({ index }) => figures[index]);
    // One other widget among the tiles is enough to drop the section's link, since that widget can
    // carry its own. For a section without places this is true as well, but `first` is then
    // undefined and no link results.
    const areTiles = places.every(({ widgetType }) => widgetType === DASHBOARD_WIDGET_TYPE.TILE_WIDGET);
    return areTiles && first ? linkOf(first) : undefined;
  }

  function draw({ id, index, widgetType, theme: name }: Place) {
    const theme = themeNamed(name);
    // Undefined while the figures are on their way, or if the list is shorter than the layout
    // expects.
    const widget = figures[index];
    const View = INSIGHTS_WIDGETS[widgetType];
    // This check has to come before the one for a missing widget; the other way round, places
    // would stay blank instead of showing placeholders.
    if (!answer.data) return <InsightsWidgetSkeleton key={id} widgetType={widgetType} theme={theme} />;
    // A kind that `INSIGHTS_WIDGETS` does not know is skipped, so a new one in the layout does not
    // break the rest.
    if (!widget || !View) return null;
    // Compared with `undefined`, so a message without text still counts as an error.
    if (widget.errorMessage !== undefined)
      // The others stay while all are read again.
      return <InsightsWidgetError key={id} widgetType={widgetType} onRetry={answer.reload} />;
    return <View key={id} id={id} widget={widget} theme={theme} linkTo={linkOf(widget)} />;
  }

  return (
    <>
      {dashboard.sections.map((one) => (
        <section key={one.title ?? one.rows[0]?.id} className={section}>
          <InsightsSectionHeader {...one} linkTo={linkOfTiles(one)} />
          {one.rows.map(({ id, columns }) => (
            <div key={id} className={row}>
              {columns.map((place) => (
                <div key={place.id} className={column}>
                  {place.widgets.map(draw)}
                </div>
              ))}
            </div>
          ))}
        </section>
      ))}
      {lastUpdatedText && (
        <Text font="body-xs-regular" color="neutralFaded">
          {lastUpdatedText}
        </Text>
      )}
    </>
  );
}
