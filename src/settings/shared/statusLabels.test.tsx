import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { useAppointmentStatusLabels, useFetchAppointmentStatusLabelsOnce } from './statusLabels.ts';

const query = vi.hoisted(() => vi.fn(() => ({ toPromise: async () => ({ error: new Error('down') }) })));
vi.mock('#src/core/graphql/mainGraphqlClient.ts', () => ({ mainGraphqlClient: { query } }));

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
  await act(() => vi.advanceTimersByTimeAsync(31_000));
  expect(query).toHaveBeenCalledTimes(2);
  unmount();
});
