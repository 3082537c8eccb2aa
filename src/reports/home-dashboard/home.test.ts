/*
 * Checks three separate rules of the home dashboard: how requests are shared, how a booking is
 * mapped, and what the two record models report through their selectors. The last test goes
 * through the real store, so it registers the models and dispatches an update before it selects.
 */
import { expect, test, vi } from 'vitest';
import { orm } from '#src/core/store/orm.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';
import { mapAppointmentActivityItem } from './appointmentsActivity.ts';
import { BookingSummaryEntry, bookingSummarySelectors } from './BookingSummaryEntry.ts';
import { DashboardChartData, dashboardChartSelectors } from './DashboardChartData.ts';
import { shareWhilePending } from './shareWhilePending.ts';

test('only the same question is shared, and only while its answer is on the way', async () => {
  const read = vi.fn((place: string) => Promise.resolve(place));
  const readOnce = shareWhilePending(read);
  // Both calls with 'a' are made before the first has settled, so they share one read, and 'b'
  // adds the second.
  expect(await Promise.all([readOnce('a'), readOnce('a'), readOnce('b')])).toEqual(['a', 'a', 'b']);
  expect(read).toHaveBeenCalledTimes(2);
  // The earlier answer for 'a' has arrived by now and is no longer shared, which makes this the
  // third read.
  await readOnce('a');
  expect(read).toHaveBeenCalledTimes(3);

  // A failed read has to be forgotten as well, or the next call with 'a' would get the same
  // rejection.
  read.mockRejectedValueOnce(new Error('Down'));
  await expect(readOnce('a')).rejects.toThrow('Down');
  expect(await readOnce('a')).toBe('a');
});

test('a booking without a client is a walk-in, and its price a number', () => {
  const record = { price: '12.50', employeeName: 'Jun', customerName: null, serviceName: null };
  // The cast lets the record leave out fields that the type requires, such as start and notes.
  const item = mapAppointmentActivityItem({ id: '1', type: 'x', attributes: record } as never);
  expect(item).toMatchObject({
    price: 12.5,
    customer: { name: 'Walk-In' },
    service: { name: '' },
    statusLabelId: '',
  });
});

test('what was sold and refunded is no empty chart, and a name may be hidden', () => {
  orm.register(BookingSummaryEntry, DashboardChartData);
  const chart = (id: string, totals: object) => ({
    type: 'dashboard-chart-data',
    id,
    attributes: { totals },
  });
  // The totals 50 and -50 add up to 0, yet the chart isn't empty, so a sum alone can't decide it.
  const data = [
    chart('refunded', { current: 50, previous: -50 }),
    chart('quiet', { current: 0, previous: 0 }),
    {
      type: 'booking-summary-entries',
      id: '7',
      attributes: { customerName: 'Ann Lee', obfuscatedCustomerName: 'Ann' },
    },
  ];
  store.dispatch(jsonApiOrmUpdate({ data }, {}, {}));
  const isEmpty = (id: string) => dashboardChartSelectors.dashboardChartHasNoData(store.getState(), id);
  // An id without a record counts as having no data.
  expect(['refunded', 'quiet', 'unknown'].map(isEmpty)).toEqual([false, true, true]);
  const entries = bookingSummarySelectors.getBookingSummaryEntryDict(store.getState());
  expect(entries['7']!.customerName).toBe('Ann');
});
