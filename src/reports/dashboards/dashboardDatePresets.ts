/*
 * Lists the date ranges offered on an embedded dashboard, each pairing a key and a label with the
 * shortcut that stands for the range.
 */
import type { DateRangePresetValue } from '#src/core/dates/dateRangePresets.ts';
import { __ } from '#src/reports/texts.ts';

interface DashboardDatePreset {
  key: string;
  /**
   * A function, so that the text is translated when the label is shown and not once at module
   * load.
   */
  name: () => string;
  shortcut: DateRangePresetValue;
}

/** The ranges of an embedded dashboard. Each ends today, or earlier. */
export const DASHBOARD_DATE_PRESETS: readonly DashboardDatePreset[] = [
  { key: 'TODAY', name: () => __('Today'), shortcut: 'today' },
  { key: 'CURRENT_WEEK', name: () => __('This week'), shortcut: 'week_to_date' },
  { key: 'CURRENT_MONTH', name: () => __('This month'), shortcut: 'month_to_date' },
  { key: 'LAST_MONTH', name: () => __('Last month'), shortcut: 'last_month' },
  { key: 'CURRENT_YEAR', name: () => __('This year'), shortcut: 'year_to_date' },
  { key: 'ALL_TIME', name: () => __('All time'), shortcut: 'all_past_time' },
];
