/*
 * Holds a table of formatter calls with the text expected from each in five locales, and compares
 * the real output with it. `findFormatFaults` goes through the locales, runs each call inside
 * `inLanguage` and turns every mismatch into a readable line. The calls are stored as functions
 * because the language must be set before the formatter runs. That language is one variable shared
 * by the whole page, so it is put back after each call.
 */
import { formatDate, formatDateTime, formatTime } from '#src/core/dates/formatDate.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { formatDateRange, formatTimeRange } from '#src/core/dates/formatRange.ts';
import { getCurrentLanguage, setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { formatFinancialUnit, formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { getDatePattern } from './datePatterns.ts';
import { formatDateWithPattern } from './formatDateWithPattern.ts';

/**
 * London is an hour ahead of UTC in May, so 13:05Z appears as 14:05 in the expected texts.
 */
const MOMENT = '2026-05-03T13:05:00Z';
/**
 * Naming the zone and the clock in the call ties the expected texts to these values. `as const`
 * keeps '24h' a literal type instead of a plain string.
 */
const IN_LONDON = { displayTimeZone: 'Europe/London', timeFormat: '24h' } as const;

/**
 * The order matters: a locale's position here is the position of its text in each row of
 * FORMAT_CASES. A new locale needs a text at the same index in every row. The compiler doesn't
 * check the length of a row, and a missing text would be reported as "undefined".
 */
export const FORMAT_LOCALES = ['en-US', 'en-GB', 'de-DE', 'cs-CZ', 'ar-SA'] as const;

/** The expected result of each call in these languages, the same in unit tests and in every browser. */
const FORMAT_CASES: [call: () => string, texts: string[]][] = [
  [() => formatDate('2026-05-03'), ['May 3, 2026', '3 May 2026', '3. Mai 2026', '3. 5. 2026', '3 مايو 2026']],
  [
    () => formatDate('2026-05-03', { format: 'longDateFormat' }),
    ['May 3, 2026', '3 May 2026', '3. Mai 2026', '3. května 2026', '3 مايو 2026'],
  ],
  [
    () => formatDate('2026-05-03', { format: 'monthYearDate' }),
    ['May 2026', 'May 2026', 'Mai 2026', 'květen 2026', 'مايو 2026'],
  ],
  [
    () => formatDateTime(MOMENT, IN_LONDON),
    [
      'May 3, 2026, 14:05',
      '3 May 2026, 14:05',
      '3. Mai 2026, 14:05',
      '3. 5. 2026 14:05',
      '3 مايو 2026، 14:05',
    ],
  ],
  [
    () => formatDateTime(MOMENT, { ...IN_LONDON, format: 'veryLongDateTimeFormat' }),
    [
      'Sunday, May 3, 2026 at 14:05',
      'Sunday, 3 May 2026 at 14:05',
      'Sonntag, 3. Mai 2026 um 14:05',
      'neděle 3. května 2026 v 14:05',
      'الأحد، 3 مايو 2026 في 14:05',
    ],
  ],
  [() => formatTime('00:00', { timeFormat: '24h' }), ['00:00', '00:00', '00:00', '00:00', '00:00']],
  [
    () => formatTime('14:05', { timeFormat: '12h' }),
    ['2:05 PM', '2:05 pm', '2:05 PM', '2:05 odp.', '2:05 م'],
  ],
  [
    () => formatDateRange('2026-05-03', '2026-06-05', { format: 'longDateFormat' }),
    [
      'May 3 – June 5, 2026',
      '3 May – 5 June 2026',
      '3. Mai – 5. Juni 2026',
      '3. 5. – 5. 6. 2026',
      '3 مايو – 5 يونيو 2026',
    ],
  ],
  [
    () => formatTimeRange('09:00', '13:30', { timeFormat: '24h' }),
    ['09:00 – 13:30', '09:00–13:30', '09:00–13:30 Uhr', '9:00–13:30', '09:00–13:30'],
  ],
  [
    () => formatDateWithPattern(MOMENT, getDatePattern('moment.day_of_year_with_time.24h'), 'Europe/London'),
    [
      'May 3, 2026, 14:05',
      '3 May 2026, 14:05',
      '3. Mai 2026, 14:05',
      '3. 5. 2026 14:05',
      '3 مايو 2026، 14:05',
    ],
  ],
  [
    () => formatDuration({ minutes: 90 }),
    ['1 hr, 30 min', '1 hr, 30 mins', '1 Std., 30 Min.', '1 h, 30 min', '1 س و30 د'],
  ],
  [
    () => formatDuration({ minutes: 90 }, { style: 'long' }),
    [
      '1 hour, 30 minutes',
      '1 hour, 30 minutes',
      '1 Stunde, 30 Minuten',
      '1 hodina a\u00a030 minut',
      'ساعة و30 دقيقة',
    ],
  ],
  [
    () => formatNumber(1234567.891),
    ['1,234,567.891', '1,234,567.891', '1.234.567,891', '1\u00a0234\u00a0567,891', '1,234,567.891'],
  ],
  [() => formatFinancialUnit(12_345), ['12.3K', '12.3k', '12.345', '12,3\u00a0tis.', '12.3\u00a0ألف']],
  [() => formatPercentage({ percentage: 12.5 }), ['12.5%', '12.5%', '12,5\u00a0%', '12,5\u00a0%', '12.5٪']],
  [
    () => formatMoney('-1234.5', { currencyCode: 'GBP' }),
    ['−£1,234.50', '−£1,234.50', '−1.234,50\u00a0£', '−1\u00a0234,50\u00a0£', '\u200f\u200e−1,234.50\u00a0£'],
  ],
  [
    () => ['Riyadh', 'Jeddah'].join(comma()),
    ['Riyadh, Jeddah', 'Riyadh, Jeddah', 'Riyadh, Jeddah', 'Riyadh, Jeddah', 'Riyadh، Jeddah'],
  ],
];

/** The formatters use the page's language; this replaces it for a moment. */
export function inLanguage<T>(locale: string, call: () => T): T {
  // If no language was set yet, this reads 'en-US', and the `finally` block then sets that one
  // explicitly.
  const language = getCurrentLanguage();
  setCurrentLanguage(locale);
  try {
    // The call has to finish its formatting synchronously. If it returned a promise, the old
    // language would be back before the promise settled.
    return call();
  } finally {
    // Runs even if the call throws, so one failing formatter can't leave its language behind for
    // later code.
    setCurrentLanguage(language);
  }
}

/** Runs every call in every language; returns a line for each text that differs. */
export function findFormatFaults(): string[] {
  return FORMAT_LOCALES.flatMap((locale, index) =>
    FORMAT_CASES.map(([call, texts]) => [inLanguage(locale, call), texts[index]] as const)
      .filter(([text, expected]) => text !== expected)
      .map(([text, expected]) => `${locale}: "${text}" instead of "${expected}"`),
  );
}
