/*
 * Sample views of the insights widgets for a gallery: each kind in three themes, then the loading
 * and failed states. One sample widget serves all kinds, and the kinds come from
 * `DASHBOARD_WIDGET_TYPE`, so a new one joins the samples by itself.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { DASHBOARD_WIDGET_TYPE, type InsightsTheme, type InsightsWidget } from '#src/reports/wire.ts';
import { InsightsWidgetError, InsightsWidgetSkeleton } from './insightsStates.tsx';
import { INSIGHTS_WIDGETS } from './InsightsWidgets.tsx';

const TYPES = Object.values(DASHBOARD_WIDGET_TYPE);
const column = css({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: '200',
  maxWidth: '[420px]',
});

const money = (value: number) => ({ value, type: 'CURRENCY' });
/**
 * The sign decides the sentiment: 12.5 is positive, -3 is negative.
 */
const change = (value: number) => ({
  value: { value, format: 'PERCENTAGE' as const },
  sentiment: value > 0 ? ('POSITIVE' as const) : ('NEGATIVE' as const),
});

/**
 * Fills the fields of the different kinds at once; a component picks out those it needs. In the
 * chart, day 3 with 1740 is the selected one, and days 4 to 6 lie ahead with a value of 0.
 */
const widget: InsightsWidget = {
  id: 'widget',
  title: 'Total sales',
  tooltip: 'All that was sold',
  value: money(1240),
  diff: change(12.5),
  header: { value: money(8210), diff: change(-3), label: 'vs the same days last week' },
  chart: {
    labelFormat: { formatting: 'DAY' },
    data: [920, 1310, 1180, 1740, 0, 0, 0].map((value, day) => ({
      label: `2026-03-${16 + day}`,
      value,
      labelHighlighted: day === 3,
      valueHighlighted: day === 3,
      isFutureDate: day > 3,
    })),
  },
  items: [
    { id: 'book_now_link', label: 'Booking link', value: money(5655), diff: change(14) },
    { id: 'quorvel_marketplace', label: 'Quorvel marketplace', value: money(3390), diff: change(-6.5) },
    { id: 'walk_in', label: 'Walk-In', value: money(1416), diff: change(2) },
  ],
};

/**
 * Returns a function, so the sample is built when the gallery calls it and not on import.
 */
const all = (theme: InsightsTheme) => () => (
  <div className={column}>
    {TYPES.map((type) => {
      // Relies on an entry in `INSIGHTS_WIDGETS` for each type. One without an entry would make
      // the sample fail while rendering.
      const View = INSIGHTS_WIDGETS[type]!;
      return <View key={type} id={type} theme={theme} widget={widget} linkTo="/analytics/list" />;
    })}
  </div>
);

export default {
  'With a line round them': all('PRIMARY_1'),
  'On violet': all('SECONDARY_1'),
  'On grey': all('SECONDARY_2'),
  Loading: () => (
    <div className={column}>
      {TYPES.map((type) => (
        <InsightsWidgetSkeleton key={type} widgetType={type} theme="PRIMARY_1" />
      ))}
    </div>
  ),
  // Retrying does nothing here, which keeps the error states in view.
  Failed: () => (
    <div className={column}>
      {TYPES.map((type) => (
        <InsightsWidgetError key={type} widgetType={type} onRetry={() => {}} />
      ))}
      <ErrorDashboardWidget onRetry={() => {}} />
    </div>
  ),
};
