/*
 * Checks the countdown hook and its formatter together on a fake clock.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { formatCountdown, inSeconds, useCountdown } from './countdown.ts';

test('a countdown rounds up, ends at 0:00 and leaves no timer', () => {
  vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
  // 61.2 seconds round up to 62, shown as 1:02; advancing 62,000 ms reaches zero, where the
  // interval must have cleared itself.
  const target = inSeconds(61.2);
  const { result } = callHook(() => formatCountdown(useCountdown(target)));
  expect(result.current).toBe('1:02');
  act(() => void vi.advanceTimersByTime(62_000));
  expect([result.current, vi.getTimerCount()]).toEqual(['0:00', 0]);
  vi.useRealTimers();
});
