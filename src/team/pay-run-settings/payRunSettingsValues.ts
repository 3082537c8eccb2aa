// Converts the schedule of pay runs between its form and the server.
import type { updatePayRunSettingsMutationVariables } from '#src/core/graphql/types.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

export interface PayRunSettings {
  periodFrequency: string | null;
  periodStartWeekDay: string | null;
  /**
   * A number here but text in the form; the functions below convert it both ways.
   */
  periodStartMonthDay: number | null;
  /** The date from which it applies. */
  validFrom: string | null;
}

export interface PayRunSettingsFormValues {
  periodFrequency: string;
  periodStartWeekDay: string;
  periodStartMonthDay: string;
  /**
   * Only steers which fields the form shows. What is sent depends on startDate, so the two must be
   * changed together.
   */
  startsFrom: 'NEXT_BILLING_CYCLE' | 'CUSTOM_DATE';
  startDate: string | null;
}

/**
 * TWICE_A_MONTH is neither week-based nor month-based, as its periods have no start to choose.
 */
export const isWeekBased = (frequency: string) => ['WEEKLY', 'EVERY_TWO_WEEKS'].includes(frequency);
export const isMonthBased = (frequency: string) => frequency === 'MONTHLY';

/**
 * Turns undefined fields into null, so the rest of the code has one kind of "missing" to deal
 * with. Nothing sent gives null and not an object full of nulls.
 */
export const normalizeSettings = (sent?: Partial<PayRunSettings> | null): PayRunSettings | null =>
  sent
    ? {
        periodFrequency: sent.periodFrequency ?? null,
        periodStartWeekDay: sent.periodStartWeekDay ?? null,
        periodStartMonthDay: sent.periodStartMonthDay ?? null,
        validFrom: sent.validFrom ?? null,
      }
    : null;

/**
 * Without settings this gives the defaults of a new form. The day uses || and not ??, so 0 becomes
 * "1" as well as null does; 20 becomes "20".
 */
export const toPayRunSettingsFormValues = (settings?: PayRunSettings | null): PayRunSettingsFormValues => ({
  periodFrequency: settings?.periodFrequency ?? 'WEEKLY',
  periodStartWeekDay: settings?.periodStartWeekDay ?? 'MON',
  periodStartMonthDay: String(settings?.periodStartMonthDay || 1),
  startsFrom: settings?.validFrom ? 'CUSTOM_DATE' : 'NEXT_BILLING_CYCLE',
  startDate: settings?.validFrom ?? null,
});

/** Only the fields that the frequency needs. */
export function resolvePeriodStart(values: PayRunSettingsFormValues, current: PayRunSettings | null) {
  const { periodFrequency: frequency } = values;
  // An empty weekday, or a day that converts to 0 or NaN, falls back on the current settings and
  // then on null. With MONTHLY, "" and a current day of 20, the result is null for the weekday and
  // 20 for the day.
  return {
    periodStartWeekDay: isWeekBased(frequency)
      ? values.periodStartWeekDay || (current?.periodStartWeekDay ?? null)
      : null,
    periodStartMonthDay: isMonthBased(frequency)
      ? Number(values.periodStartMonthDay) || (current?.periodStartMonthDay ?? null)
      : null,
  };
}

export type PayRunSettingsInput = updatePayRunSettingsMutationVariables['input'];

export function toPayRunSettingsInput(
  { periodFrequency, periodStartWeekDay, periodStartMonthDay, startDate }: PayRunSettingsFormValues,
  canStartLater: boolean,
): PayRunSettingsInput {
  // Both start fields are passed on whatever the frequency is. An empty day is caught first, since
  // Number('') would be 0. If the flag is off or the date is null, the spread adds nothing and
  // validFrom is absent.
  return {
    periodFrequency,
    periodStartWeekDay,
    periodStartMonthDay: periodStartMonthDay === '' ? null : Number(periodStartMonthDay),
    ...(canStartLater && startDate && { validFrom: startDate }),
  };
}

/** The number of days, including both ends. */
export function countPeriodDays(start?: string | null, end?: string | null): number {
  // A missing end gives 0, which a real period can't have, so callers can tell the two apart.
  if (!start || !end) return 0;
  // The difference leaves out one end: from 1 to 7 January it is 6, and adding 1 gives 7. It is
  // counted in days even across months, so 20 January to 19 February gives 31.
  return Temporal.PlainDate.from(start).until(Temporal.PlainDate.from(end)).days + 1;
}
