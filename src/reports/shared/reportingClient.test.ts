// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import { createReportingClient } from './reportingClient.ts';

// Puts the real `fetch` back, so the stub doesn't reach other tests.
afterEach(() => vi.unstubAllGlobals());

test('the service is asked at its own address, by POST, with the cookies, and each time anew', async () => {
  // Builds a new response for each call, since a body can be read only once.
  const fetcher = vi.fn(async (_url: string, _options: RequestInit) => Response.json({ data: { a: 1 } }));
  vi.stubGlobal('fetch', fetcher);
  const client = createReportingClient();
  // The first two questions are identical: a cached answer would leave only two requests.
  for (const __pid of [undefined, undefined, '7']) await client.query('{ a }', {}, { __pid });
  // The page in the tests has no settings.
  expect(fetcher.mock.calls.map(([url]) => url)).toEqual([
    'mocked',
    'mocked',
    'http://localhost:3000/mocked?__pid=7',
  ]);
  expect(fetcher.mock.calls[0]![1]).toMatchObject({ method: 'POST', credentials: 'include' });
});
