/*
 * Checks which earlier days a report's period is compared with, and up to which moment. The cases
 * run from presets to freely chosen dates and end with a period that also counts the days to come.
 */
import { expect, test } from 'vitest';
import { getDateRangePreset } from '#src/core/dates/dateRangePresets.ts';
import { earlierPeriod } from './periods.ts';

/**
 * The clock always shows 15:00 in London, which is 14:00 in UTC during summer time and 15:00
 * otherwise; hence the two different hours expected below.
 */
const find = (now: string, period: Parameters<typeof earlierPeriod>[0]['period'], isUntilNow = true) =>
  earlierPeriod({
    period,
    isUntilNow,
    compareTo: 'previous_period',
    now: Temporal.ZonedDateTime.from(`${now}T15:00[Europe/London]`),
  });

/**
 * Infinity means that the earlier days count to their end, without a cut at the present time of
 * day.
 */
const untilOf = ({ until }: NonNullable<ReturnType<typeof find>>) =>
  until === Infinity ? 'whole days' : new Date(until).toISOString().slice(0, 16);

// A month to date ends on the same day of the earlier month. On 31 March there is no such day in
// February, so all of it counts, with no cut at an hour.
test.each([
  ['2026-05-01', 'month_to_date', '2026-04-01', '2026-04-01', '2026-04-01T14:00'],
  ['2026-06-03', 'month_to_date', '2026-05-01', '2026-05-03', '2026-05-03T14:00'],
  ['2026-03-31', 'month_to_date', '2026-02-01', '2026-02-28', 'whole days'],
  ['2026-04-30', 'month_to_date', '2026-03-01', '2026-03-30', '2026-03-30T14:00'],
  ['2026-05-20', 'quarter_to_date', '2026-01-01', '2026-02-20', '2026-02-20T15:00'],
  ['2026-03-19', 'year_to_date', '2025-01-01', '2025-03-19', '2025-03-19T15:00'],
  ['2026-03-19', 'week_to_date', '2026-03-09', '2026-03-12', '2026-03-12T15:00'],
  ['2026-03-19', 'today', '2026-03-12', '2026-03-12', '2026-03-12T15:00'],
  ['2026-03-01', 'yesterday', '2026-02-21', '2026-02-21', 'whole days'],
  ['2026-04-08', 'last_7_days', '2026-03-25', '2026-03-31', 'whole days'],
  ['2026-01-31', 'last_30_days', '2025-12-02', '2025-12-31', 'whole days'],
  ['2026-03-19', 'last_month', '2026-01-01', '2026-01-31', 'whole days'],
])('on %s, %s is compared with %s to %s, until %s', (day, shortcut, dateFrom, dateTo, until) => {
  const { startDate, endDate } = getDateRangePreset(shortcut).range!({
    today: Temporal.PlainDate.from(day),
    firstDayOfWeek: 1,
  });
  const chosen = { dateFrom: startDate.toString(), dateTo: endDate.toString(), shortcut };
  const earlier = find(day, chosen)!;
  expect([earlier.period, untilOf(earlier)]).toEqual([{ dateFrom, dateTo }, until]);
});

// For the last case it is 30 April, the fourth day of that week, so only the first four days of
// the week before are compared.
test.each([
  ['a few days: the same weekdays', '2026-04-01', '2026-04-05', '2026-03-25', '2026-03-29'],
  ['from the first of a month', '2026-02-01', '2026-02-28', '2026-01-01', '2026-01-31'],
  ['any other days: those just before', '2026-02-10', '2026-02-23', '2026-01-27', '2026-02-09'],
  ['a week that isn’t over', '2026-04-27', '2026-05-03', '2026-04-20', '2026-04-23'],
])('dates without a preset, %s', (_, from, to, dateFrom, dateTo) =>
  expect(find('2026-04-30', { dateFrom: from, dateTo: to })?.period).toEqual({ dateFrom, dateTo }),
);

// The same week as above, but with `isUntilNow` false: the earlier week runs through to 26 April
// instead of stopping on the 23rd.
test('appointments of the days to come count, so the earlier days do as a whole', () => {
  const earlier = find('2026-04-30', { dateFrom: '2026-04-27', dateTo: '2026-05-03' }, false)!;
  expect([earlier.period, untilOf(earlier)]).toEqual([
    { dateFrom: '2026-04-20', dateTo: '2026-04-26' },
    'whole days',
  ]);
});
