/*
 * Checks with a delay of 0 when `retryWithDelay` calls again, using mocked calls that fail with
 * the server's error shape.
 */
import { expect, test, vi } from 'vitest';
import { isNotSegmentQueryTimeout, retryWithDelay } from './retryWithDelay.ts';

const failure = (code: unknown, detail: string) => ({ response: { body: { errors: [{ code, detail }] } } });

test('only a segment that takes too long is counted again, three times at most', async () => {
  const tooLong = failure('408', 'segment_query_timeout');
  const count = vi.fn().mockRejectedValueOnce(tooLong).mockResolvedValue(12);
  expect(await retryWithDelay(count, isNotSegmentQueryTimeout, 0)).toBe(12);

  const never = vi.fn().mockRejectedValue(tooLong);
  await expect(retryWithDelay(never, isNotSegmentQueryTimeout, 0)).rejects.toThrow('Max retries exceeded');
  // The first call and three retries make four.
  expect(never).toHaveBeenCalledTimes(4);

  // The code alone matches here, so the detail makes this error final: it is thrown unchanged
  // after one call.
  const other = failure(408, 'another');
  const refused = vi.fn().mockRejectedValue(other);
  await expect(retryWithDelay(refused, isNotSegmentQueryTimeout, 0)).rejects.toBe(other);
  expect(refused).toHaveBeenCalledTimes(1);
});
