// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { availableTimeSlotsStore } from './availableTimeSlotsStore.ts';

// The answers are empty because the test only counts calls.
vi.mock('#src/core/graphql/queryAnew.ts', () => ({ queryAnew: vi.fn(async () => ({})) }));

test('the same question is sent once a minute, however it is written', () => {
  vi.useFakeTimers();
  const dateRange = { startDate: '2026-04-16', endDate: '2026-04-16' };
  const sentAfter = (options?: Parameters<typeof availableTimeSlotsStore.fetch>[1]) => {
    void availableTimeSlotsStore.fetch({ attendees: [], dateRange, locationId: '1' }, options);
    return vi.mocked(queryAnew).mock.calls.length;
  };
  // The keys are in another order than in `sentAfter` and `withAttendees` is left out, which
  // counts as false, so both ask the same.
  void availableTimeSlotsStore.fetch({ locationId: '1', dateRange, attendees: [] });
  expect(sentAfter({ withAttendees: false })).toBe(1);
  expect(sentAfter({ withAttendees: true })).toBe(2);
  expect(sentAfter({ skipCache: true })).toBe(3);
  // The fake clock has stood still so far. At an age of 59,999 ms the entry still serves; one more
  // millisecond makes it 60,000, which is too old.
  vi.advanceTimersByTime(59_999);
  expect(sentAfter()).toBe(3);
  vi.advanceTimersByTime(1);
  expect(sentAfter()).toBe(4);
  vi.useRealTimers();
});
