import { __ } from '#src/reports/texts.ts';
import { COMPARE_TO, type ReportPeriod } from '#src/reports/wire.ts';
import { formatDayRange } from './dateLabels.ts';

interface Comparison {
  compareTo: string;
  /** The period for comparison. */
  dateRange?: ReportPeriod | null;
  hideCompareTo?: boolean;
}

/** Says with which days the report is compared. */
export function useComparisonLabel({ compareTo, dateRange, hideCompareTo }: Comparison) {
  if (hideCompareTo) return undefined;
  if (!compareTo || compareTo === COMPARE_TO.NONE) return __('No comparison');
  return dateRange ? formatDayRange(dateRange.dateFrom, dateRange.dateTo) : undefined;
}
