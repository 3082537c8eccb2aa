/*
 * Pins down how a date is mapped to the pay period around it, using hand-checked calendar dates.
 * Single rhythms come first, then lists in which a later rhythm takes over on its `validFrom`.
 * Such lists must run from earliest to latest, since the last rhythm already valid on a date wins.
 */
import { expect, test } from 'vitest';
import { lastPeriods, type PayRhythm, periodAfter, periodAt, startOfChange } from './payPeriods.ts';

const rhythm = (periodFrequency: PayRhythm['periodFrequency'], more: Partial<PayRhythm> = {}): PayRhythm => ({
  validFrom: null,
  periodFrequency,
  periodStartWeekDay: 'MON',
  periodStartMonthDay: 1,
  ...more,
});
const WEEKLY = rhythm('WEEKLY');

// Each row holds title, rhythm, date looked up, then first and last day, both included. From the
// 31st, February starts on the 28th, so the 27th still belongs to January's period.
test.each([
  ['a week from Monday', WEEKLY, '2026-03-19', '2026-03-16', '2026-03-22'],
  ['its first day', WEEKLY, '2026-03-16', '2026-03-16', '2026-03-22'],
  [
    'a week from Sunday',
    rhythm('WEEKLY', { periodStartWeekDay: 'SUN' }),
    '2026-03-21',
    '2026-03-15',
    '2026-03-21',
  ],
  ['the first half of a month', rhythm('TWICE_A_MONTH'), '2026-02-15', '2026-02-01', '2026-02-15'],
  ['its second half', rhythm('TWICE_A_MONTH'), '2026-02-16', '2026-02-16', '2026-02-28'],
  [
    'a month from a day in it',
    rhythm('MONTHLY', { periodStartMonthDay: 15 }),
    '2026-03-14',
    '2026-02-15',
    '2026-03-14',
  ],
  ['from the 31st', rhythm('MONTHLY', { periodStartMonthDay: 31 }), '2027-02-27', '2027-01-31', '2027-02-27'],
  [
    'in the month that has none',
    rhythm('MONTHLY', { periodStartMonthDay: 31 }),
    '2027-02-28',
    '2027-02-28',
    '2027-03-30',
  ],
])('%s', (_, schedule, date, startDate, endDate) =>
  expect(periodAt([schedule], date)).toEqual({ startDate, endDate }),
);

test('two weeks follow each other without a gap, also from a chosen day on', () => {
  // 25 March is a Wednesday: fortnights count from Friday 20 March, but the first is cut to start
  // on the 25th.
  const schedules = [
    WEEKLY,
    rhythm('EVERY_TWO_WEEKS', { validFrom: '2026-03-25', periodStartWeekDay: 'FRI' }),
  ];
  const periods = lastPeriods(schedules, '2026-04-20', 4).toReversed();
  // `slice(1)` shifts the entries, so `periods[index]` is the period just before `period`.
  for (const [index, period] of periods.slice(1).entries())
    expect(periodAfter(schedules, periods[index]!)).toEqual(period);
  expect(periods.map(({ startDate }) => startDate)).toEqual([
    '2026-03-23',
    '2026-03-25',
    '2026-04-03',
    '2026-04-17',
  ]);
});

test('a new rhythm waits for its own first day, and the old one ends with the day before', () => {
  const monthly = rhythm('MONTHLY', { periodStartMonthDay: 31 });
  // The running week ends on 3 January, so 31 December comes too early to start.
  const validFrom = startOfChange([WEEKLY], monthly, '2026-12-28');
  expect(validFrom).toBe('2027-01-31');
  const schedules = [WEEKLY, { ...monthly, validFrom }];
  expect(periodAt(schedules, '2027-01-30')).toEqual({ startDate: '2027-01-25', endDate: '2027-01-30' });
  expect(periodAt(schedules, '2027-02-27')).toEqual({ startDate: '2027-01-31', endDate: '2027-02-27' });
});
