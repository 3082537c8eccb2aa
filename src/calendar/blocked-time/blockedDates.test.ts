/*
 * Checks the days that blockedDates lists for a single blocked time and for daily, weekly and
 * monthly repetition. Each row gives a name, the changes to a new blocked time on 20 March 2026,
 * and the expected days.
 */
import { expect, test, vi } from 'vitest';
import { blockedDates } from './blockedDates.ts';
import { newBlockedTimeValues } from './blockedTimeValues.ts';

// Holds the clock one day before the usual start date, so the results don't depend on when the
// tests run.
vi.setSystemTime('2026-03-19T09:00:00Z');

// 20 March 2026 is a Friday. The weekly row therefore starts there and leaves out Monday the 16th,
// which is in the same week but before the start.
test.each([
  ['one', {}, ['2026-03-20']],
  [
    'every other day, three times',
    { repeats: 'custom', frequency: 'DAILY', interval: 2, ends: 'after_count', count: 3 },
    ['2026-03-20', '2026-03-22', '2026-03-24'],
  ],
  [
    'Mondays and Fridays until a day',
    { repeats: 'WEEKLY', weekDays: ['monday', 'friday'], ends: 'on_specific_date', endDate: '2026-03-30' },
    ['2026-03-20', '2026-03-23', '2026-03-27', '2026-03-30'],
  ],
  [
    'the 31st, in shorter months the last day',
    { startDate: '2026-03-31', repeats: 'MONTHLY', ends: 'after_count', count: 3 },
    ['2026-03-31', '2026-04-30', '2026-05-31'],
  ],
] as const)('%s', (_, changes, dates) =>
  expect(blockedDates({ ...newBlockedTimeValues('2026-03-20', 0), ...changes })).toEqual(dates),
);
