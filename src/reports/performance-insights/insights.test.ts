/*
 * Checks the pure helpers behind the insights drawer without rendering anything: reading the
 * address, giving ids to places, telling a failed dashboard, placing bar labels and colouring
 * bars. The two layout tests share one layout built at the top.
 */
import { expect, test } from 'vitest';
import type { InsightsWidget } from '#src/reports/wire.ts';
import { barLabelPlace } from './barLabelPlace.ts';
import { hasDashboardFailed, toDashboardLayout } from './dashboardLayout.ts';
import { readInsightsFilters } from './insightsFilters.ts';
import { insightsBarColors } from './insightsThemes.ts';

test.each([
  ['', 'today'],
  ['?performance_insights_period=year', 'today'],
  ['?performance_insights_period=month', 'month'],
])('the address "%s" means %s', (search, period) =>
  expect(readInsightsFilters(search).selectedDatePeriod).toBe(period),
);

/**
 * Without an argument the widget has no errorMessage, which counts as loaded.
 */
const widget = (errorMessage?: string): InsightsWidget => ({ id: 'w', title: 'W', errorMessage });
const place = (...indexes: number[]) => ({ widgets: indexes.map((widgetIndex) => ({ widgetIndex })) });
/**
 * The widget indexes run 3, 0, 1, 2, out of step with the places, so an id that mixed up position
 * and index would show.
 */
const layout = toDashboardLayout({
  sections: [
    {
      title: 'Sales',
      subTitle: null,
      rows: [{ columns: [place(3), place(0)] }, { columns: [place(1), place(2)] }],
    },
  ],
  widgets: Array.from({ length: 4 }, () => ({ widgetType: 'TILE_WIDGET', theme: 'PRIMARY_1' })),
});

test('every place has an id of its own', () => {
  const columns = layout.sections[0]!.rows.flatMap((row) => row.columns);
  expect(columns.map(({ id }) => id)).toEqual([
    'Sales-0-column-0',
    'Sales-0-column-1',
    'Sales-1-column-0',
    'Sales-1-column-1',
  ]);
  expect(columns[0]!.widgets[0]!.id).toBe('Sales-0-column-0-widget-3');
});

test('the dashboard has failed when every widget has', () => {
  const failed = Array.from({ length: 4 }, () => widget('No answer'));
  expect(hasDashboardFailed(layout, failed)).toBe(true);
  // slice(1) moves the three failures to indexes 0 to 2 and puts a loaded widget at 3, so one
  // success is enough.
  expect(hasDashboardFailed(layout, [...failed.slice(1), widget()])).toBe(false);
});

test('a value begins with the first bar and ends with the last', () => {
  // A width of 4 is below the least width of 6, so the shift is 6 / 2 = 3.
  const bars = { count: 7, barWidth: 4, isRtl: false };
  expect(barLabelPlace({ ...bars, index: 0 })).toEqual({ shift: -3, anchor: 'start' });
  expect(barLabelPlace({ ...bars, index: 3 })).toEqual({ shift: 0, anchor: 'middle' });
  // Right to left swaps the anchor, but the shift keeps its sign.
  expect(barLabelPlace({ ...bars, index: 6, isRtl: true })).toEqual({ shift: 3, anchor: 'start' });
});

test('while one bar is pointed at, the others step back, unless the card has a ground', () => {
  // isHovered stays false, so this describes a bar beside the one pointed at.
  const aside = { isAnyHovered: true };
  expect(insightsBarColors('PRIMARY_1', {}, aside).opacity).toBe(0.8);
  expect(insightsBarColors('SECONDARY_1', {}, aside).opacity).toBe(1);
  const marked = { valueHighlighted: true };
  expect(insightsBarColors('PRIMARY_1', marked).fill).not.toBe(
    insightsBarColors('PRIMARY_1', marked, aside).fill,
  );
});
