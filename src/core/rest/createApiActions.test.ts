// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { Alert } from '#src/core/entities/Alert.ts';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';
import { toastQueue } from '#src/core/notices/toastService.ts';
import { clearApiCaches, onApiEvent } from './apiEvents.ts';
import { bindApiActions, createApiActions } from './createApiActions.ts';

/**
 * Reads the ids through a selector on the real store, so the tests see what an answer has left in
 * the tables. An empty string means that no alert is stored.
 */
const { getAlerts } = wrapSelectors({ getAlerts: (session) => session.all(Alert).map(({ id }) => id) });
const storedIds = () => getAlerts(store.getState()).join('');

const api = { rootUrl: 'https://api.example', adapter: 'jsonapi' } as const;
/**
 * The resources differ in what the tests need: `alerts` has no cache, `location` keeps its list
 * for 300 seconds, `settings` empties that cache, and `export` goes through the raw adapter. The
 * action names follow from operation and resource, as in `readLocationList`, unless `actionName`
 * replaces them.
 */
const actions = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          alerts: {
            url: 'alerts',
            operations: [
              ['list', { queryParams: ['offset', 'ids'] }],
              'create',
              ['single-read', { ignoreOffline: true }],
            ],
          },
          sale: { url: 'customers/:id/sales', operations: [['read', { queryParams: ['limit'] }], 'patch'] },
          location: { url: 'locations', operations: [['list', { cache: 300 }], 'update', 'delete'] },
          settings: {
            url: 'settings',
            operations: ['create'],
            invalidatesCacheFor: ['@quorvel/locations-api:location'],
          },
          tip: {
            url: 'tips',
            operations: [
              [
                'create',
                {
                  actionName: 'sendTip',
                  // The tuple's types become the arguments of `sendTip`, so its calls take a kind
                  // and an amount instead of the body and params of other creations.
                  makeUrl: ([kind]: [kind: string, amount: number], _, { url }, { rootUrl }) =>
                    `${rootUrl}/v2/${url}/${kind}`,
                  // The method given here wins over the one that a creation has by default, so the
                  // request goes out as PATCH.
                  makeApiParams: ([, amount]: [kind: string, amount: number]) => ({
                    httpMethod: 'patch',
                    headers: { 'Content-Type': 'text/plain' },
                    body: `amount=${amount}`,
                  }),
                },
              ],
            ],
          },
        },
        api,
      ],
      [{ export: { url: 'exports', operations: ['single-read'] } }, { ...api, adapter: 'raw' }],
    ],
    'locations-api',
  ),
);

/**
 * A list answer as the service writes it, with member names in kebab case. Within this module the
 * name hides the global `document` of jsdom.
 */
const document = (...ids: string[]) => ({
  data: ids.map((id) => ({ type: 'alerts', id, attributes: { 'button-label': 'Go' } })),
});
const fetcher = vi.fn<typeof fetch>();
/**
 * Serves the next request only. Those after it get the default answer from `beforeEach` again.
 */
const answer = (body: unknown, init?: ResponseInit) =>
  fetcher.mockResolvedValueOnce(Response.json(body, init));
const sent = () =>
  fetcher.mock.calls.map(
    ([url, init]) => `${init?.method} ${String(url).replace('https://api.example', '')}`,
  );
/**
 * `navigator.onLine` is a getter and has to be spied on. The event is needed as well, since
 * changing the value alone tells no listener that the connection is back.
 */
const goOnline = (isOnline: boolean) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  if (isOnline) window.dispatchEvent(new Event('online'));
};

beforeEach(() => {
  // Empties the tables and the kept answers. Otherwise a list cached by one test would spare the
  // next its request and upset the counts.
  resetData();
  // Builds a new response for each call, because the body of a response can be read only once.
  fetcher.mockReset().mockImplementation(async () => Response.json(document('1')));
  vi.stubGlobal('fetch', fetcher);
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(true);
});

test('each operation goes to its address', async () => {
  // @ts-expect-error A param that the operation doesn't name isn't sent.
  await actions.readAlertsList({ offset: 2, ids: ['a', 'b'], other: 1 });
  // An empty list is still sent, as a parameter without a value. Leaving it out would ask for all
  // alerts instead of none.
  await actions.readAlertsList({ ids: [] });
  // The id fills `:id` in the middle of the path, with its slash encoded as %2F so that it stays
  // one segment. Addresses without a placeholder get the id at their end, as in "/locations/1".
  await actions.readSale('4/2', { limit: 20, __pid: '7' });
  await actions.patchSale('42', {});
  await actions.updateLocation('1', {});
  await actions.deleteLocation('1');
  await actions.sendTip('card', 5);
  expect(sent()).toEqual([
    'GET /alerts?offset=2&ids%5B%5D=a&ids%5B%5D=b',
    'GET /alerts?ids%5B%5D=',
    'GET /customers/4%2F2/sales?limit=20&__pid=7',
    'PATCH /customers/42/sales',
    'PUT /locations/1',
    'DELETE /locations/1',
    'PATCH /v2/tips/card',
  ]);
  // The last call is `sendTip`: its text body and content type arrive as declared, next to the
  // default credentials and headers.
  const init = fetcher.mock.lastCall?.[1];
  const headers = init?.headers as Headers;
  expect([init?.body, init?.credentials, headers.get('Content-Type')]).toEqual([
    'amount=5',
    'include',
    'text/plain',
  ]);
  expect(headers.get('X-Requested-With')).toBe('XMLHttpRequest');
});

test('names are in kebab case on the way, in camel case here, and land in the tables', async () => {
  const { body, _actionName } = await actions.createAlerts({
    data: { type: 'alerts', attributes: { buttonLabel: 'Go' } },
  });
  expect(fetcher.mock.lastCall?.[1]?.body).toBe(
    '{"data":{"type":"alerts","attributes":{"button-label":"Go"}}}',
  );
  expect(body).toEqual({ data: [{ type: 'alerts', id: '1', attributes: { buttonLabel: 'Go' } }] });
  expect([_actionName, storedIds()]).toEqual(['createAlerts', '1']);

  // An answer without content has nothing to parse, so the action resolves with null as its body.
  fetcher.mockResolvedValueOnce(new Response(null, { status: 204 }));
  expect((await actions.deleteLocation('1')).body).toBeNull();

  // The raw adapter leaves member names alone, so the kebab case survives here.
  answer({ 'export-id': 3 });
  expect((await actions.readExport()).body).toEqual({ 'export-id': 3 });
});

test("another workspace's records stay out of the tables", async () => {
  // With provider 5 in the store, a `__pid` of 5 counts as the workspace on display and 7 as
  // another one.
  store.dispatch(jsonApiOrmUpdate({ data: { type: 'providers', id: '5' } }));
  await actions.readAlertsList({ updateStore: false, __pid: '7' });
  // The other `__pid` is enough to keep the records out, even without `updateStore: false`.
  await actions.readAlertsList({ __pid: '7' });
  expect(sent()).toEqual(['GET /alerts?__pid=7', 'GET /alerts?__pid=7']);
  expect(storedIds()).toBe('');
  await actions.readAlertsList({ __pid: '5' });
  expect(storedIds()).toBe('1');
});

test('answers are kept for each address until a cache is emptied', async () => {
  // Two addresses of one action, so each round costs two requests if nothing is kept and none if
  // both are.
  const read = () => Promise.all([actions.readLocationList(), actions.readLocationList({ __pid: '7' })]);
  await read();
  await read();
  expect(sent()).toEqual(['GET /locations', 'GET /locations?__pid=7']);
  // Emptying the cache of another API's resource leaves the locations alone, and the count stays
  // at two.
  clearApiCaches(['@quorvel/provider-api:provider']);
  await read();
  expect(sent()).toHaveLength(2);
  // The creation is the third request. Its success empties the location cache, so the next round
  // adds two more and makes five.
  await actions.createSettings({});
  await read();
  expect(sent()).toHaveLength(5);

  // An answer still on its way when the caches were emptied may be older than the change.
  clearApiCaches(['*']);
  // The sixth request starts before the second clearing. Its answer goes into the map that was
  // current at the start, which is no longer consulted, so the read after it has to send the
  // seventh.
  const late = actions.readLocationList();
  clearApiCaches(['*']);
  await late;
  await actions.readLocationList();
  expect(sent()).toHaveLength(7);
});

test('a failure is not kept, tells its status and body, and leaves the tables alone', async () => {
  answer({ errors: [{ code: 'x' }] }, { status: 422 });
  const failure = await actions.readLocationList().catch((error: unknown) => error);
  expect(failure).toMatchObject({
    status: 422,
    response: { status: 422, body: { errors: [{ code: 'x' }] } },
  });
  // The body isn't JSON, yet the caller must still learn the status. That this answer is reached
  // at all shows that the 422 before wasn't kept.
  fetcher.mockResolvedValueOnce(new Response('<h1>Bad gateway</h1>', { status: 502 }));
  await expect(actions.readLocationList()).rejects.toMatchObject({ status: 502 });
  expect(storedIds()).toBe('');
  await actions.readLocationList();
  expect(storedIds()).toBe('1');
});

test('a good answer can still switch maintenance on', async () => {
  // The signal travels in a header of a successful answer, so headers have to be read for good
  // answers too, and the records are still stored.
  answer(document('1'), { headers: { 'Maintenance-Mode': 'on' } });
  await actions.readAlertsList();
  expect([store.getState().maintenance, storedIds()]).toEqual([true, '1']);
});

test('an answer for the workspace before is dropped, and nobody hears of it', async () => {
  const settled = vi.fn();
  // Leaves the request open until the test resolves it, so that the reset surely comes before the
  // answer.
  const late = Promise.withResolvers<Response>();
  fetcher.mockReturnValueOnce(late.promise);
  actions.readAlertsList().then(settled, settled);
  resetData();
  late.resolve(Response.json(document('1')));
  // The action's promise never settles, so awaiting it would hang. A short wait gives a wrong
  // outcome time to show up.
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect([settled.mock.calls, storedIds()]).toEqual([[], '']);
});

test('being signed out is told once and to nobody who waits', async () => {
  // The listener resets the data, as leaving would. The second 401 then belongs to the data before
  // the reset and is dropped, which is why `leave` runs once for two refused requests.
  const leave = vi.fn(resetData);
  const stop = onApiEvent('unauthorized', leave);
  fetcher.mockImplementation(async () => new Response(null, { status: 401 }));
  const settled = vi.fn();
  for (const read of [actions.readAlertsList, actions.readLocationList]) read().then(settled, settled);
  await new Promise((resolve) => setTimeout(resolve, 10));
  // Unsubscribes before the assertion, so that the listener can't reach into later tests even if
  // this one fails.
  stop();
  expect([leave.mock.calls.length, settled.mock.calls]).toEqual([1, []]);
});

test('offline, reads wait with one notice; writes and polls fail', async () => {
  const notices = () => toastQueue.getState().toasts.length;
  fetcher.mockRejectedValue(new TypeError('Failed to fetch'));
  goOnline(false);
  // This read is declared with `ignoreOffline`, so it rejects at once instead of waiting. The
  // missing status tells the caller that no answer came.
  await expect(actions.readAlerts()).rejects.toMatchObject({ status: undefined });
  // Its caller says that it didn't go through. Nothing will continue.
  await expect(actions.createAlerts({})).rejects.toThrow('No answer came.');
  expect(notices()).toBe(0);

  // Not awaited yet, since both stay pending until the connection is back.
  const reads = [actions.readAlertsList(), actions.readLocationList()];
  // The poll, the creation and the two reads have made one request each, four in all, and both
  // waiting reads share one notice.
  await vi.waitFor(() => expect([notices(), sent().length]).toEqual([1, 4]));

  // The service has to work again before the event is sent, because that is what makes the waiting
  // reads ask once more.
  fetcher.mockImplementation(async () => Response.json(document('1')));
  goOnline(true);
  await Promise.all(reads);
  expect([notices(), storedIds()]).toEqual([0, '1']);
});
