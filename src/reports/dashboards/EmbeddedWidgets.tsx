/*
 * Reads and shows the widgets of an embedded dashboard without a header. `useEmbeddedQuestion`
 * turns the page's filters into a request, `useDashboard` reads it, and `EmbeddedWidgetsView`
 * draws the result as an error, placeholders or widgets. Question and view are exported
 * separately, so a caller can do the reading itself and use the same answer elsewhere too.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { ChartColorsConfig } from '#src/reports/charts/chartColors.ts';
import { formatMomentLabel } from '#src/reports/report/dateLabels.ts';
import { __ } from '#src/reports/texts.ts';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { RichWidgetCard } from '#src/reports/widgets/RichWidgetCard.tsx';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { embeddedColorsOf } from './dashboardColors.ts';
import { DashboardGrid } from './DashboardGrid.tsx';
import type { GridTemplate } from './dashboardGridHelpers.ts';
import { useDashboard } from './useDashboard.ts';
import { type WidgetFiltersConfig, WidgetsGrid } from './WidgetsGrid.tsx';

const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '400' });

/** Stands for the time of placeholder figures. */
const NO_TIME = 'mocked';

/** Used until the service has said which places there are. */
const USUAL_TEMPLATE: GridTemplate = ['0,0', '1,2', '3,4'];

/** The question for the service: days by a shortcut or by dates, and records by the ids of the filters. */
interface WidgetsFilters {
  shortcut?: string;
  dateFrom?: string;
  dateTo?: string;
  /**
   * The index signature lets any filter id stand beside the three date fields, which is why those
   * names can't be used for record filters.
   */
  [filterId: string]: string | undefined;
}

interface EmbeddedWidgetsProps {
  dashboardId: string;
  filters: WidgetsFilters;
  /** By default the template that the service sends. */
  desktopGridTemplate?: GridTemplate;
  tabletGridTemplate?: GridTemplate;
  widgetFiltersConfig?: WidgetFiltersConfig;
  colorsConfig?: ChartColorsConfig;
  /** In milliseconds: for pages that people return to, figures of this age aren't read again. */
  keptFor?: number;
}

/** The service's question for an embedded dashboard's filters. */
export function useEmbeddedQuestion(
  id: string,
  { shortcut: asked, dateFrom: from, dateTo: to, ...records }: WidgetsFilters,
) {
  // The dates and the shortcut sent are those that `useDateRange` returns, not the ones passed in.
  const range = useDateRange({ dateShortcut: asked, dateFrom: from, dateTo: to });
  const { dateFrom, dateTo, dateShortcut: shortcut } = range;
  // Empty and undefined values are dropped, so such a filter doesn't restrict the question. From
  // `{ a: '7', b: '' }` only `{ id: 'a', value: '7' }` remains.
  const filters = Object.entries(records).flatMap(([filter, value]) => (value ? { id: filter, value } : []));
  return { id, dateRange: { dateFrom, dateTo, shortcut }, filters, compareTo: null };
}

/**
 * The view takes a finished `read` in place of the filters and the age limit, which matter only
 * for reading.
 */
interface WidgetsViewProps extends Omit<EmbeddedWidgetsProps, 'filters' | 'keptFor'> {
  read: ReturnType<typeof useDashboard>;
}

export function EmbeddedWidgetsView({
  dashboardId,
  read: { data, error, reload, retry },
  desktopGridTemplate,
  tabletGridTemplate,
  colorsConfig = embeddedColorsOf(dashboardId),
  widgetFiltersConfig,
}: WidgetsViewProps) {
  const moment = useSelector(providerSelectors.providerMoment);
  // Only the first section is shown here; there are no tabs for others.
  const section = data?.sections[0];
  // A template from the caller wins over the service's, and the usual one fills in until either is
  // known. Placeholders and widgets use the same result, so a caller's template keeps the layout
  // steady while loading.
  const templates = {
    desktopGridTemplate: desktopGridTemplate ?? section?.desktopGridTemplate ?? USUAL_TEMPLATE,
    tabletGridTemplate: tabletGridTemplate ?? section?.tabletGridTemplate ?? USUAL_TEMPLATE,
  };
  // An error replaces the widgets only when there is no data; figures already present stay
  // visible.
  if (error && !data) return <ErrorDashboardWidget onRetry={retry} />;
  // The grid passes in its number of places, so there is one placeholder for each. The usual
  // template has places 0 to 4, which gives five cards, the first with a chart.
  if (!data || !section)
    return (
      <div className={column}>
        <DashboardGrid {...templates}>
          {(itemsCount) =>
            Array.from({ length: itemsCount }, (_, index) => (
              <RichWidgetCard.Skeleton key={index} withValue withCompareBadge withChart={index === 0} />
            ))
          }
        </DashboardGrid>
        <Text.Skeleton font="body-s-medium" width={125} />
      </div>
    );
  // The time comes without a zone, so `Z` is added to have it read as UTC. Nothing is shown for a
  // missing time or for the marker of placeholder figures.
  return (
    <div className={column}>
      <WidgetsGrid
        dashboardId={dashboardId}
        colorsConfig={colorsConfig}
        widgetFiltersConfig={widgetFiltersConfig}
        {...templates}
        widgets={section.widgets}
        onRetry={reload}
      />
      {data.lastUpdatedAt && data.lastUpdatedAt !== NO_TIME && (
        <Text font="body-s-medium" color="neutralFaded">
          {__('Last updated %{timeFormatted}', {
            timeFormatted: formatMomentLabel(moment(`${data.lastUpdatedAt}Z`)),
          })}
        </Text>
      )}
    </div>
  );
}

/** The widgets of a dashboard inside another area's page, which has the filters. */
export default function EmbeddedWidgets({ dashboardId, filters, keptFor, ...rest }: EmbeddedWidgetsProps) {
  // `keptFor` goes to the reading alone, and the remaining props pass on to the view.
  const read = useDashboard(useEmbeddedQuestion(dashboardId, filters), { keptFor });
  return <EmbeddedWidgetsView dashboardId={dashboardId} read={read} {...rest} />;
}
