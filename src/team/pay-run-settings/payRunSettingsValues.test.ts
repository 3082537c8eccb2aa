/*
 * Checks the conversions between the stored schedule, the form and the server's input, and the
 * counting of days. The cases share two fixtures: the form's defaults and a stored monthly
 * schedule with a start date. They are mostly about the edges: empty or zero days, fields that the
 * frequency doesn't use, and a start date that may not be sent.
 */
import { expect, test } from 'vitest';
import {
  countPeriodDays,
  type PayRunSettings,
  resolvePeriodStart,
  toPayRunSettingsFormValues,
  toPayRunSettingsInput,
} from './payRunSettingsValues.ts';

/**
 * Made from null, so it holds the form's defaults: WEEKLY, MON, day "1" and no start date.
 */
const WEEKLY = toPayRunSettingsFormValues(null);
const monthly = (periodStartMonthDay: string) => ({
  ...WEEKLY,
  periodFrequency: 'MONTHLY',
  periodStartMonthDay,
});
const STORED: PayRunSettings = {
  periodFrequency: 'MONTHLY',
  periodStartWeekDay: null,
  periodStartMonthDay: 20,
  validFrom: '2025-03-01',
};

test('what is planned for a day opens with that day, else with the next period', () => {
  expect(toPayRunSettingsFormValues(STORED)).toMatchObject({
    startsFrom: 'CUSTOM_DATE',
    startDate: '2025-03-01',
    periodStartMonthDay: '20',
  });
  expect(WEEKLY).toMatchObject({
    startsFrom: 'NEXT_BILLING_CYCLE',
    startDate: null,
    periodStartWeekDay: 'MON',
  });
});

// The result is laid over a validFrom of undefined, because the function leaves that key out when
// no start is sent. In the rows with a date startsFrom is still NEXT_BILLING_CYCLE, which shows
// that startDate alone decides.
test.each([
  ['a day of the month', monthly('15'), true, { periodStartMonthDay: 15 }],
  ['none', monthly(''), true, { periodStartMonthDay: null }],
  ['a chosen start', { ...WEEKLY, startDate: '2026-05-04' }, true, { validFrom: '2026-05-04' }],
  [
    'a start where nobody can choose one',
    { ...WEEKLY, startDate: '2026-05-04' },
    false,
    { validFrom: undefined },
  ],
])('%s is sent as it should be', (_, values, canStartLater, expected) =>
  expect({ validFrom: undefined, ...toPayRunSettingsInput(values, canStartLater) }).toMatchObject(expected),
);

test('only the start that a frequency needs counts, and without one the present', () => {
  // "0" becomes the number 0, which counts as no choice, so the stored 20 is used.
  expect(resolvePeriodStart(monthly('0'), STORED)).toEqual({
    periodStartWeekDay: null,
    periodStartMonthDay: 20,
  });
  expect(resolvePeriodStart(WEEKLY, STORED)).toEqual({
    periodStartWeekDay: 'MON',
    periodStartMonthDay: null,
  });
  // This frequency has fixed starts, so neither the form's MON nor the stored 20 may get through.
  expect(resolvePeriodStart({ ...WEEKLY, periodFrequency: 'TWICE_A_MONTH' }, STORED)).toEqual({
    periodStartWeekDay: null,
    periodStartMonthDay: null,
  });
});

test('both days of a period count', () => {
  expect(countPeriodDays('2025-01-01', '2025-01-07')).toBe(7);
  expect(countPeriodDays('2025-01-01', '2025-01-01')).toBe(1);
  expect(countPeriodDays('2025-01-01')).toBe(0);
});
