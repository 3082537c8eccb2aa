/*
 * Runs the heartbeat watch on a hand-set clock, with gaps of 45 and 85 seconds that lie outside
 * its random threshold of 50 to 79 seconds, so chance can't change the outcome.
 */
import { expect, test } from 'vitest';
import { createHeartbeatWatch } from './liveChanges.ts';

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
  // The gap still counts from the "ok" at 0, because the error did not restart it.
  expect(isLate({ payload: { status: 'ok' } })).toBe(expected);
});
