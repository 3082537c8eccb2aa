/*
 * Checks when the calendar decides that it may have missed a change: after a long silence between
 * two "ok" messages, and after a connection that opens late. The first test drives a clock of its
 * own, the second uses fake timers and sets the line in the store by hand.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { type LiveLine, liveLineStore } from '#src/core/graphql/liveCalendarSocket.ts';
import { createHeartbeatWatch, followLiveChanges } from './liveChanges.ts';

// The limit is drawn anew between 50 and 79 seconds, so 45 is below and 85 above whatever is
// drawn.
test.each([
  [45, false],
  [85, true],
])('a silence of %i seconds is too long: %s', (seconds, expected) => {
  let now = 0;
  const isLate = createHeartbeatWatch(() => now);
  expect(isLate({ payload: { status: 'ok' } })).toBe(false);
  now = seconds * 1000;
  // Only answers that say "ok" are heartbeats.
  expect(isLate({ payload: { status: 'error' } })).toBe(false);
  // Had the "error" answer counted as a beat, the gap here would be 0 and the 85-second row would
  // fail.
  expect(isLate({ payload: { status: 'ok' } })).toBe(expected);
});

test.each([
  ['a moment after the first reading is caught up with later', 500, [0, 1]],
  ['long after it is caught up with at once', 10_000, [1, 1]],
])('a connection that opens %s', (_, gap, expected) => {
  // Must come before `followLiveChanges`, which notes its starting time at once.
  vi.useFakeTimers();
  const refresh = vi.fn();
  const stop = followLiveChanges(refresh);
  onTestFinished(() => {
    stop();
    liveLineStore.setState({ line: undefined });
    vi.useRealTimers();
  });
  vi.advanceTimersByTime(gap);
  liveLineStore.setState({ line: {} as LiveLine });
  // Running totals after 1 and then 61 seconds. A gap of 500 ms puts the refresh off for 30
  // seconds, hence 0, then 1.
  const counts = [1000, 60_000].map((wait) => (vi.advanceTimersByTime(wait), refresh.mock.calls.length));
  expect(counts).toEqual(expected);
});
