/*
 * Pins the clock at noon UTC and checks that the range ends today and starts five months earlier,
 * on the last day of a shorter month if need be.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { getPaymentsChartRange } from './paymentsChartRange.ts';

afterEach(() => vi.useRealTimers());

test.each([
  ['2026-07-31', '2026-02-28'],
  ['2026-03-19', '2025-10-19'],
])('on %s the chart begins with the month of %s', (dateTo, dateFrom) => {
  vi.useFakeTimers({ now: new Date(`${dateTo}T12:00:00Z`) });
  expect(getPaymentsChartRange()).toEqual({ dateFrom, dateTo });
});
