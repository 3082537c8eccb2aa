// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { MissingServiceError } from '#src/core/rest/ApiRequestError.ts';
import { graphqlAt } from '#src/core/startup/settings.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { openReads } from '#src/core/rest/openReads.ts';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { mainGraphqlClient } from './mainGraphqlClient.ts';

const BUSINESS = 'query Business { business { name } }';

/** Answers with the address of the request. */
const fetcher = vi.fn(async (url: string, _options: RequestInit) =>
  Response.json({ data: { business: { name: url } } }),
);

/**
 * The status is 200, so the refusal arrives as a GraphQL error with a code and not as a network
 * error.
 */
const refuse = (code: string) =>
  Promise.resolve(Response.json({ data: null, errors: [{ message: 'No.', extensions: { code } }] }));

const NETWORK_ONLY = { requestPolicy: 'network-only' } as const;

const askedAt = () => fetcher.mock.calls.map(([url]) => url);
/**
 * As the answer is the address itself, a name from the cache still tells which request once filled
 * it.
 */
const nameFor = async (context?: object) => {
  const { data } = await mainGraphqlClient.query(BUSINESS, {}, context);
  return data.business.name;
};

// All tests share one client, so an answer cached by one would save the next its request.
beforeEach(() => {
  resetData();
  fetcher.mockClear();
  vi.stubGlobal('fetch', fetcher);
});

test('workspaces, finance accounts and services have caches of their own', async () => {
  const contexts = [
    {},
    { __pid: 7 },
    { __pid: '7', financeAccountId: 'f1' },
    { url: 'https://pay.example/graphql?a=1&__pid=3', __pid: 7 },
  ];
  const names = [];
  // Ten queries, four requests: the second round of contexts comes from the cache, and an empty or
  // null `__pid` shares the entry of the context without one.
  for (const context of [...contexts, ...contexts, { __pid: '' }, { __pid: null }])
    names.push(await nameFor(context));
  // Without parameters the address stays relative. A `__pid` already in the address is replaced, 3
  // by 7 here, and other parameters stay.
  expect(askedAt()).toEqual([
    '/graphql',
    'http://localhost:3000/graphql?__pid=7',
    'http://localhost:3000/graphql?__pid=7&financeAccountId=f1',
    'https://pay.example/graphql?a=1&__pid=7',
  ]);
  expect(names).toEqual([...askedAt(), ...askedAt(), '/graphql', '/graphql']);
});

test('views that read a query again together ask once', async () => {
  const { unsubscribe } = mainGraphqlClient.query(BUSINESS, {}).subscribe(() => {});
  await nameFor();
  // The first request filled the cache, and these two share the second. Sharing ends with the
  // answer, so the later call makes a third.
  await Promise.all([nameFor(NETWORK_ONLY), nameFor(NETWORK_ONLY)]);
  expect(fetcher).toHaveBeenCalledTimes(2);
  await nameFor(NETWORK_ONLY);
  expect(fetcher).toHaveBeenCalledTimes(3);
  unsubscribe();
});

test('variables never stand in the address', async () => {
  await mainGraphqlClient.query('query Find($password: String!) { find(password: $password) }', {
    password: 'secret',
  });
  const [url, options] = fetcher.mock.calls[0]!;
  expect(url).toBe('/graphql');
  expect(options).toMatchObject({
    method: 'POST',
    credentials: 'include',
    headers: { 'x-requested-with': 'XMLHttpRequest' },
  });
});

test('an answer on its way during a reset is dropped, and the cache is empty afterwards', async () => {
  await nameFor();
  const late = vi.fn();
  void mainGraphqlClient.query(BUSINESS, {}, NETWORK_ONLY).then(late);
  resetData();
  // The cache was emptied, so this is the third request. Once it is answered, the dropped one,
  // sent earlier, has had its time to arrive.
  await nameFor();
  expect(fetcher).toHaveBeenCalledTimes(3);
  expect(late).not.toHaveBeenCalled();
});

test('a failure comes as a result', async () => {
  fetcher.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  // The promise resolves even then, so callers must look at `error`; a `catch` would see nothing.
  const { data, error } = await mainGraphqlClient.query(BUSINESS, {});
  expect(data).toBeUndefined();
  expect(error?.networkError?.message).toBe('Failed to fetch');
});

// Only a read without an answer keeps `askedAt` empty and is due again. A refusal settles it: the
// old data stay on the screen if access is forbidden, and go if the record no longer exists.
test.each([
  ['no answer comes', '/graphql', true, () => Promise.reject(new TypeError('Failed to fetch'))],
  ['access is refused', '/graphql', false, () => refuse('FORBIDDEN')],
  ['the record is gone', undefined, false, () => refuse('NOT_FOUND')],
])('if an open view is read again and %s, it shows %s', async (_, name, isStillDue, answer) => {
  const shown = vi.fn();
  const { unsubscribe } = mainGraphqlClient.query(BUSINESS, {}).subscribe(shown);
  await vi.waitFor(() => expect(shown).toHaveBeenCalledTimes(1));
  fetcher.mockImplementationOnce(answer);
  // Entries keep the order in which they were added, so the last one belongs to the view just
  // opened.
  const [read, repeat] = [...openReads].at(-1)!;
  repeat(Object.is);
  // One call for the first answer and two during the repeat; the final state is checked on the
  // last.
  await vi.waitFor(() => expect(shown).toHaveBeenCalledTimes(3));
  expect(shown).toHaveBeenLastCalledWith(expect.objectContaining({ stale: false }));
  expect(shown.mock.lastCall![0].data?.business.name).toBe(name);
  expect(!read.askedAt).toBe(isStillDue);
  unsubscribe();
});

test('a service that the settings leave out is named, and nothing is sent', async () => {
  const { error } = await mainGraphqlClient.query(BUSINESS, {}, { url: graphqlAt('PAY_RUNS_API_URL') });
  // The error takes the same way as a failed request, as a result, and carries the name of the
  // setting.
  expect(error?.networkError).toEqual(new MissingServiceError('PAY_RUNS_API_URL'));
  expect(fetcher).not.toHaveBeenCalled();
});

/** An answer whose end never comes. */
const breakOff = async () =>
  Object.assign(Response.json({}), { text: () => Promise.reject(new TypeError('network error')) });

test.each([
  ['never comes', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['breaks off', breakOff],
])('offline, a read whose answer %s waits for the line, and a write fails', async (_, answer) => {
  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  // The first failure is for the read, the second for the write; the repeated read then gets the
  // normal answer.
  fetcher.mockImplementationOnce(answer).mockImplementationOnce(answer);
  const name = nameFor();
  // Not held back like the read: the write may have got through, and repeating it could save
  // twice.
  const { error } = await mainGraphqlClient.mutation('mutation Save { save }', {});
  expect(error?.networkError).toBeDefined();
  online.mockRestore();
  window.dispatchEvent(new Event('online'));
  expect(await name).toBe('/graphql');
  // The failed read, the failed write and the repeated read; a fourth would mean that the write
  // was sent again.
  expect(fetcher).toHaveBeenCalledTimes(3);
});

test.each([
  [{}, 1],
  [{ noRedirectOnUnauthorized: true }, 0],
])('a 401 with the context %j tells of the sign-out %i times', async (context, times) => {
  const signedOut = vi.fn();
  const stop = onApiEvent('unauthorized', signedOut);
  const errors = [{ message: 'Nobody is signed in.' }];
  fetcher.mockResolvedValueOnce(Response.json({ errors }, { status: 401 }));
  await mainGraphqlClient.query(BUSINESS, {}, context);
  // Stops listening before the check, so that a failed expectation leaves no listener to other
  // tests.
  stop();
  expect(signedOut).toHaveBeenCalledTimes(times);
});
