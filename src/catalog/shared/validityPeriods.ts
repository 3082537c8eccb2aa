/*
 * Turns validity codes such as "weeks_2" into localised texts and picker options.
 */
import { __ } from '#src/catalog/texts.ts';
import { getNumberFormat } from '#src/localisation/numbers/formatNumber.ts';

const UNITS: Partial<Record<string, string>> = { days: 'day', weeks: 'week', months: 'month', years: 'year' };

/** "6 months" for "months_6". */
export function formatValidityPeriod(period: string) {
  // A code whose first part isn't in `UNITS`, such as "never", gets the no-expiry text.
  const [units = '', count] = period.split('_');
  const unit = UNITS[units];
  return unit
    ? getNumberFormat({ style: 'unit', unit, unitDisplay: 'long' }).format(Number(count))
    : __('No expiry date');
}

/**
 * "never" is handled first, because wrapping its text would give "Valid for No expiry date".
 */
export const describeValidity = (period: string) =>
  period === 'never'
    ? __('No expiry date')
    : __('Valid for %{period}', { period: formatValidityPeriod(period) });

export const toPeriodOptions = (periods: readonly string[]) =>
  periods.map((period) => [period, formatValidityPeriod(period)] as const);
