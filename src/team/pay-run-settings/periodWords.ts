/*
 * Puts the schedule of pay runs into words for the settings page and its editor. The labels are
 * built on each call, so they are looked up when shown and not at module load. The same weekday
 * and day-of-month labels serve as options in the form and as descriptions on the page, so a
 * choice reads the same in both places.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { WEEK_DAYS } from '#src/core/dates/weekDay.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { writeFirstOfMonth } from '#src/localisation/dates/writeFirstOfMonth.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { __, n__ } from '#src/team/texts.ts';
import { formatPayrunPeriod } from '#src/team/pay-runs/payWords.ts';
import { PAY_RUN_WEEK_DAYS } from '#src/team/wire.ts';
import { countPeriodDays, isMonthBased, isWeekBased, type PayRunSettings } from './payRunSettingsValues.ts';

export const frequencyLabels = (): Record<string, string> => ({
  WEEKLY: __('Weekly'),
  EVERY_TWO_WEEKS: __('Every two weeks'),
  TWICE_A_MONTH: __('Twice a month'),
  MONTHLY: __('Monthly'),
});

/** The weekdays by the server's names, beginning with Monday. */
export const weekdayLabels = () =>
  [1, 2, 3, 4, 5, 6, 0].map((day) => [PAY_RUN_WEEK_DAYS[day]!, weekdayName(WEEK_DAYS[day]!)] as const);

/** Uses January, which has all 31 days. */
export const formatMonthDayLabel = (day: string) =>
  formatDate(`2024-01-${day.padStart(2, '0')}`, { format: 'day-numeric' });

/** "16 – 22 March 2026 (7 days)" */
export function describePeriod({ startDate, endDate }: { startDate: string; endDate: string }) {
  // A count of 0 is shown as one day, so the text never says "0 days".
  const days = countPeriodDays(startDate, endDate) || 1;
  const period = formatPayrunPeriod(startDate, endDate);
  return `${period} (${n__('%{count} day', '%{count} days', days)})`;
}

/** The day on which periods begin. */
export function describeStart({ periodFrequency, periodStartWeekDay, periodStartMonthDay }: PayRunSettings) {
  const frequency = periodFrequency ?? '';
  // The weekday is matched by the server's name; a missing or unknown one gives undefined.
  if (isWeekBased(frequency)) return weekdayLabels().find(([day]) => day === periodStartWeekDay)?.[1];
  // A missing day is described as the 1st, the same default that the form uses.
  if (isMonthBased(frequency))
    return writeFirstOfMonth(
      __('Day %{day} of each month', { day: formatMonthDayLabel(String(periodStartMonthDay ?? 1)) }),
      getCurrentLocale().locale,
    );
  // Reached by every frequency that is neither week-based nor month-based, so a new one with a
  // different rhythm needs its own branch above.
  return __('1st and 16th of each month');
}
