// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { keepResponse, sendUnsavedResponses } from './unsavedResponses.ts';

// One round is five tries with 15 seconds of pauses, so it fits into the 20 seconds given to it.
// The rounds end at 15, 35 and 55 seconds, and each replaces the timer of the one before.
test('an answer that the server refuses is sent again after a minute, once, however often somebody has tried', async () => {
  vi.useFakeTimers();
  const fetcher = vi.fn(async () => new Response(null, { status: 503 }));
  vi.stubGlobal('fetch', fetcher);
  vi.stubGlobal('BRAMTIC_VARS', { PAYMENTS_API_URL: 'http://localhost/payments' });
  keepResponse({ paymentId: '1', orderId: '2', providerId: '5', response: {} });
  for (let tries = 0; tries < 3; tries += 1) {
    void sendUnsavedResponses();
    await vi.advanceTimersByTimeAsync(20_000);
  }
  fetcher.mockClear();
  // The clock goes from 60 to 130 seconds. The one timer left fires at 115, and its fifth try
  // falls at 130.
  await vi.advanceTimersByTimeAsync(70_000);
  expect(fetcher).toHaveBeenCalledTimes(5);
});
