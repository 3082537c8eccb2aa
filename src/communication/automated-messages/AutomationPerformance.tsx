/*
 * Shows the dashboard of automated messages with a date range filter above it. The chosen range
 * lives in a filters context: the exported component provides it, and the inner one reads it,
 * changes it and hands it to the widgets.
 */
import { __ } from '#src/communication/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DashboardDateRangeFilter } from '#src/reports/shared/DashboardDateRangeFilter.ts';
import { DashboardWidgets } from '#src/reports/shared/DashboardWidgets.ts';
import { DASHBOARD_ID } from '#src/reports/wire.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

const DEFAULTS = { dateFrom: '', dateTo: '', shortcut: 'month_to_date' };
/**
 * Created once for the module, because the provider and the hook must share one context instance.
 * Its value type is taken from DEFAULTS, so a new filter has to be added there.
 */
const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();

/** In milliseconds. */
const KEPT_FOR = 900_000;

// The chart, and three figures beside it.
const TEMPLATES = {
  desktopGridTemplate: ['0,0,1', '0,0,2', '0,0,3'],
  tabletGridTemplate: ['0,0', '1,2', '3,3'],
};

const section = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' });
const head = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '150',
});

// As high as the widgets will be, so that the messages below stay where they are.
const Waiting = () => (
  <Skeleton
    css={{
      borderRadius: 'l',
      minHeight: '[972px]',
      tablet: { minHeight: '[788px]' },
      laptop: { minHeight: '[520px]' },
    }}
  />
);

/**
 * Has to be rendered inside FiltersProvider, which is why it is separate from the exported
 * component: a component can't read a context that it provides itself. Picking a range resets both
 * dates along with the shortcut, so that dates from an earlier choice don't linger beside the new
 * one. The widgets are given a keeping time of 900,000 ms, which is 15 minutes.
 */
function Performance() {
  const { filterValues, setFilters } = useContext();
  return (
    <section className={section} aria-label={__('Performance')}>
      <div className={head}>
        <Text as="h2" font="header-s-semibold">
          {__('Performance')}
        </Text>
        <DashboardDateRangeFilter
          value={filterValues.shortcut}
          onChange={(shortcut) => setFilters({ shortcut, dateFrom: '', dateTo: '' })}
        />
      </div>
      <DashboardWidgets
        dashboardId={DASHBOARD_ID.AUTOMATION_PERFORMANCE}
        filters={filterValues}
        keptFor={KEPT_FOR}
        fallback={<Waiting />}
        {...TEMPLATES}
      />
    </section>
  );
}

/** How many messages went out automatically, and what came of them. */
export const AutomationPerformance = () => (
  <FiltersProvider ContextInstance={Context} prefix="automation-performance" defaultValues={DEFAULTS}>
    <Performance />
  </FiltersProvider>
);
