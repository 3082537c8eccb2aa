/*
 * Builds the functions from which the day picker takes its texts for days, months and weekdays.
 * Dates are first moved into the business's time zone by providerMoment, while the names of
 * weekdays and months come from sample days in 2023, which need no time zone.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatInProviderTimeFormat } from '#src/core/dates/formatInProviderTimeFormat.ts';
import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';

interface DayPickerLocaleOptions {
  /** A date, or now, in the business's time zone. */
  providerMoment: (date?: Date) => ZonedDateTime;
  firstDayOfWeek: number;
}

// 2023 began on a Sunday.
const dayOf2023 = (month: number, day: number) => Temporal.PlainDate.from({ year: 2023, month, day });

/**
 * Index 0 gives 1 January 2023, a Sunday, and index 6 gives 7 January, a Saturday. The first day
 * of the week has no influence on this count.
 */
const weekday = (index: number, length: 'narrow' | 'long') =>
  formatDate(dayOf2023(1, index + 1), { format: `weekday-${length}` });

/** The texts of the older day picker. Weekday 0 is Sunday. */
export const createDayPickerLocale = ({ providerMoment, firstDayOfWeek }: DayPickerLocaleOptions) => ({
  formatDay: (date: Date) => formatInProviderTimeFormat(providerMoment(date), 'date'),
  formatMonthTitle(date: Date) {
    const day = providerMoment(date);
    // Both years are read in the business's time zone, so the year appears or vanishes at its
    // midnight, not the browser's.
    return day.year === providerMoment().year
      ? formatDate(day, { format: 'month-long' })
      : formatInProviderTimeFormat(day, 'month_title');
  },
  formatWeekdayShort: (index: number) => weekday(index, 'narrow'),
  formatWeekdayLong: (index: number) => weekday(index, 'long'),
  getFirstDayOfWeek: () => firstDayOfWeek,
  getMonths: () =>
    Array.from({ length: 12 }, (_, index) => formatDate(dayOf2023(index + 1, 1), { format: 'month-long' })),
});
