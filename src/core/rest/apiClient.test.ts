/*
 * Checks the client for services with functions of their own, from the address and headers it
 * sends to the answer or error its caller gets. A mocked `fetch` is handed in through `init` and
 * takes the place of the network. The first test configures the shared client and the second
 * creates its own, so neither depends on the other's setup.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { createApiClient, initApiClient, readGeolocation } from './apiClient.ts';

const fetcher = vi.fn(async (_url: string, _init?: RequestInit) =>
  Response.json({ data: { 'country-code': 'GB' } }),
);
const successCallback = vi.fn();

beforeEach(() => {
  fetcher.mockClear();
  successCallback.mockClear();
});

test('asks with the default headers, converts the answer and tells of it', async () => {
  initApiClient({ rootUrl: 'https://api.example', fetcher: fetcher as typeof fetch, successCallback });
  const params = { QuorvelLanguage: 'de-DE' };
  expect(await readGeolocation(params, { cache: 'no-store' })).toEqual({ data: { countryCode: 'GB' } });
  expect(successCallback).toHaveBeenCalledWith('readGeolocation', params, { data: { countryCode: 'GB' } });

  const [url, init] = fetcher.mock.lastCall!;
  const headers = new Headers(init?.headers);
  expect([url, init?.cache, headers.get('Quorvel-Language'), headers.get('X-Requested-With')]).toEqual([
    'https://api.example/geolocation',
    'no-store',
    'de-DE',
    'XMLHttpRequest',
  ]);
  // The root and fetcher given above still apply, and `ip` becomes the query.
  await readGeolocation({ ip: '1.2.3.4' });
  expect(fetcher.mock.lastCall?.[0]).toBe('https://api.example/geolocation?ip=1.2.3.4');
});

test('a missing root is refused and leaves the rest as it was', async () => {
  const client = createApiClient();
  client.init({ rootUrl: 'https://api.example', fetcher: fetcher as typeof fetch });
  // `init` throws before it assigns anything, so the call below still uses the first root and the
  // mock.
  expect(() => client.init({ rootUrl: '' })).toThrow('Expected rootUrl to be a non-empty string');
  fetcher.mockResolvedValueOnce(new Response(null, { status: 404 }));
  const failure = client.call('readSettings', { path: '/settings' });
  await expect(failure).rejects.toMatchObject({
    name: 'ApiClientError',
    kind: 'response',
    original: { status: 404 },
  });
});
