/*
 * Turns kinds of pay and pay periods into words for the screen.
 */
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { __ } from '#src/team/texts.ts';
import { isValidDay } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import type { CompensationType } from '#src/team/wire.ts';

/**
 * A function rather than a constant, so that the texts are looked up at each call and not once at
 * import.
 */
export const compensationTypeLabels = (): Record<CompensationType, string> => ({
  WAGES: __('Wages'),
  COMMISSIONS: __('Commissions'),
  TIPS: __('Tips'),
});

/**
 * A kind without a label is shown by its raw name.
 */
export const labelOfCompensationType = (type: string) =>
  compensationTypeLabels()[type as CompensationType] ?? type;

/** "16 – 22 March 2026"; nothing where a day is missing. */
export const formatPayrunPeriod = (start?: string | null, end?: string | null) =>
  isValidDay(start) && isValidDay(end) ? formatDateRange(start, end) : undefined;
