/*
 * Checks that an answer requested ahead of time is handed over at most once. The body of each
 * mocked answer is the number of its `fetch` call, which shows whether a read took an early answer
 * or asked anew.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const fetched = vi.fn<typeof fetch>();
let ahead: typeof import('./askAhead.ts');

beforeEach(async () => {
  // The kept answers and the `isOver` flag live in the module. Without a fresh copy, stopping in
  // one test would last into the next.
  vi.resetModules();
  fetched.mockReset().mockImplementation(async () => new Response(String(fetched.mock.calls.length)));
  vi.stubGlobal('fetch', fetched);
  ahead = await import('./askAhead.ts');
});

const read = async (...request: Parameters<typeof ahead.fetchOnce>) =>
  (await ahead.fetchOnce(...request)).text();

test('an answer that is on its way serves once, whatever the text of its query', async () => {
  const ask = (query: string) => ({
    method: 'POST',
    body: JSON.stringify({ operationName: 'Rights', query, variables: { ids: ['5'] } }),
  });
  ahead.askAhead('/team', {});
  ahead.askAhead('/graphql', ask('query Rights{a}'));
  expect(await read('/graphql', ask('query Rights {\n  a\n}'))).toBe('2');
  expect(await read('/team')).toBe('1');
  expect(await read('/team')).toBe('3');
});

test('a failure is asked again, and nothing is left once the page has what it needs', async () => {
  fetched.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  ahead.askAhead('/team', {});
  expect(await read('/team')).toBe('2');
  ahead.askAhead('/places', {});
  ahead.stopAskingAhead();
  expect(await read('/places')).toBe('4');
  ahead.askAhead('/places', {});
  expect(fetched).toHaveBeenCalledTimes(4);
});
