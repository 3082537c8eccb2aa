/*
 * Turns the address parameters of a report into the props of a date range field, and the field's
 * changes back into parameters. The hook computes value, label and shortcuts; `ReportDatePicker`
 * passes them on unchanged. Nothing is stored here: a change goes to `onDateRangeChange`, and the
 * new value arrives with the next `params`.
 */
import { PAST_DATE_RANGE_PRESETS } from '#src/core/dates/dateRangePresets.ts';
import { DateRangeField } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import {
  type DateRangeFilters,
  getDateRangeLabel,
} from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { formatDayRange } from './dateLabels.ts';
import { rangeIn, type ReportParams } from './reportAddress.ts';
import type { ReportState } from './ReportContext.tsx';

const FUTURE_SHORTCUTS = ['tomorrow', 'next_7_days', 'next_30_days', 'next_month', 'all_time'] as const;

interface PickerOptions {
  params: ReportParams;
  dateFilterConfig: NonNullable<ReportState['config']>['dateFilterConfig'] | undefined;
  /** The columns whose dates the range can refer to. */
  dateColumns?: readonly { id: string; title: string }[];
  onDateRangeChange: (changes: Partial<ReportParams>) => void;
}

/** The options of a report's date picker. Days are in the business's time zone, and future days can't be chosen. */
export function useReportDateRangePicker({
  params,
  dateFilterConfig,
  dateColumns,
  onDateRangeChange,
}: PickerOptions) {
  const day = useBusinessDay();
  const value = rangeIn(params, day);
  const isCustom = value.dateShortcut === 'custom';
  return {
    value,
    label: isCustom ? formatDayRange(value.dateFrom, value.dateTo) : getDateRangeLabel(value),
    dateShortcuts: dateFilterConfig?.hasFuture
      ? [...PAST_DATE_RANGE_PRESETS, ...FUTURE_SHORTCUTS]
      : PAST_DATE_RANGE_PRESETS,
    // Compares text, so both days must be in a format that sorts by date. This also holds with
    // `hasFuture`, where later days are reached through the shortcuts.
    disabledDays: (candidate: string) => candidate > day.today,
    dateColumns,
    dateColumn: params.dateColumn || dateFilterConfig?.dateRangeFilterColumn,
    // The default column is written as an empty string. If the default is "created", choosing
    // "created" writes '', and the `||` above reads it as "created" again.
    onChange: ({ dateShortcut: shortcut, ...days }: DateRangeFilters, dateColumn = '') =>
      onDateRangeChange({
        shortcut,
        ...days,
        dateColumn: dateColumn === dateFilterConfig?.dateRangeFilterColumn ? '' : dateColumn,
      }),
  };
}

export const ReportDatePicker = (picker: ReturnType<typeof useReportDateRangePicker>) => (
  <DateRangeField {...picker} shape="pill" />
);
