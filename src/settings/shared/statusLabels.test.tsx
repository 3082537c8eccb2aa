/*
 * Tests how often the status labels are requested, with the GraphQL client and the table follower
 * replaced by mocks. The query fails unless a test sets another answer, so the store stays
 * unfetched by default. The store and the mocks are shared by the tests, which is why each test
 * unmounts its hooks and the data is reset afterwards.
 */
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { useAppointmentStatusLabels, useFetchAppointmentStatusLabelsOnce } from './statusLabels.ts';

interface Answer {
  data?: object;
  error?: Error;
}
/**
 * Mock factories run before this module's own constants exist, so whatever they use must be
 * hoisted too.
 */
const answerWith = vi.hoisted(() => (answer: Answer) => ({ toPromise: async () => answer }));
const query = vi.hoisted(() => vi.fn(() => answerWith({ error: new Error('down') })));
vi.mock('#src/core/graphql/mainGraphqlClient.ts', () => ({ mainGraphqlClient: { query } }));

const live = vi.hoisted(() => ({ tellOfChange: () => {} }));
vi.mock('#src/core/graphql/followTables.ts', () => ({
  // Keeps the callback that statusLabels.ts registers while it is being imported, so that a test
  // can play the server's part.
  followTables: (_: unknown, tell: () => void) => void (live.tellOfChange = tell),
}));

afterEach(() => {
  vi.useRealTimers();
  query.mockClear();
  resetData();
});

test('views that come together ask once', async () => {
  const { unmount } = callHook(() => [useAppointmentStatusLabels(), useAppointmentStatusLabels()]);
  await act(async () => {});
  expect(query).toHaveBeenCalledTimes(1);
  unmount();
});

test('after a failure the labels are asked for again, but only after a pause', async () => {
  vi.useFakeTimers();
  const { unmount } = callHook(() => [
    useFetchAppointmentStatusLabelsOnce(),
    useFetchAppointmentStatusLabelsOnce(),
  ]);
  await act(() => vi.advanceTimersByTimeAsync(5000));
  expect(query).toHaveBeenCalledTimes(1);
  // 36 seconds in all: past the pause of 30, but too early for a third request.
  await act(() => vi.advanceTimersByTimeAsync(31_000));
  expect(query).toHaveBeenCalledTimes(2);
  unmount();
});

test('statuses that somebody changes elsewhere are read again, once they have been read', async () => {
  live.tellOfChange();
  expect(query).not.toHaveBeenCalled();
  // Only the first read succeeds; the forced one falls back to the failing answer, which the
  // follower swallows.
  query.mockReturnValueOnce(answerWith({ data: { appointmentStatusLabels: [] } }));
  const { unmount } = callHook(() => useAppointmentStatusLabels());
  await act(async () => {});
  live.tellOfChange();
  expect(query).toHaveBeenCalledTimes(2);
  unmount();
});
