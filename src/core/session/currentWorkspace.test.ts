// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { downloadFile } from '#src/core/files/downloadFile.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { createApiClient } from '#src/core/rest/apiClient.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';

// Opening a downloaded file on a phone does nothing here; only the request matters.
vi.mock('#src/core/phone/phoneFiles.ts', () => ({ writeBlobAndOpenFile: () => {} }));

const rootUrl = 'https://api.example';
const notes = { url: 'notes', operations: ['list', 'create'] } as const;
/**
 * The mark on `delete` is why the session's row expects an address without `__pid`.
 */
const session = { url: 'session', operations: [['delete', { namesNoWorkspace: true }]] } as const;
const { readNotesList, createNotes, deleteSession } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { notes, session },
        { rootUrl, adapter: 'raw' },
      ],
    ],
    'test-api',
  ),
);
/**
 * A client set up apart from the actions above, to check that it names the business too.
 */
const client = createApiClient();
client.init({ rootUrl });
/**
 * The context is spread last, so a row can add its own `__pid` to the request.
 */
const save = (context?: object) =>
  mainGraphqlClient.mutation('mutation Save { save }', {}, { url: `${rootUrl}/graphql`, ...context });

/**
 * Each way of sending ends in this one fetch, so the address it receives can be compared across
 * all of them.
 */
const fetcher = vi.fn<typeof fetch>();
/**
 * Storing a record of the type "providers" is what makes a business current in these tests; its id
 * is then expected as `__pid`.
 */
const isBusiness = (id: string) => store.dispatch(jsonApiOrmUpdate({ data: { type: 'providers', id } }));

beforeEach(() => {
  // The business stored by one row must not reach the next; the last test relies on starting
  // without any.
  resetData();
  // Makes a new response for each call, because a body can be read only once.
  fetcher.mockReset().mockImplementation(async () => Response.json({ data: {} }));
  vi.stubGlobal('fetch', fetcher);
});

// The store holds business 5 in each row. A `__pid` given with the call wins, so those rows expect
// 7, and it appears once, not beside the 5. A download names the business only when it is sent
// with credentials.
test.each([
  ['a read', () => readNotesList(), '/notes?__pid=5'],
  ['a write', () => createNotes({}), '/notes?__pid=5'],
  ['a write for another business', () => createNotes({}, { __pid: '7' }), '/notes?__pid=7'],
  ["the session, which is the person's", () => deleteSession(''), '/session/'],
  [
    'a service with a client of its own',
    () => client.send({ path: '/cards', query: { a: 1 } }),
    '/cards?a=1&__pid=5',
  ],
  ['GraphQL', () => save(), '/graphql?__pid=5'],
  ['GraphQL for another business', () => save({ __pid: 7 }), '/graphql?__pid=7'],
  ['a file of ours', () => downloadFile(`${rootUrl}/a.pdf`, { withCredentials: true }), '/a.pdf?__pid=5'],
  ['a file of others', () => downloadFile(`${rootUrl}/a.pdf`), '/a.pdf'],
])('%s names the business that the window shows', async (_, send, address) => {
  isBusiness('5');
  await send();
  // Compares the whole address, so a surplus parameter fails as well as a missing one.
  expect(fetcher.mock.lastCall?.[0]).toBe(rootUrl + address);
});

test('before a business is known, none is named', async () => {
  await createNotes({});
  await save();
  // The parameter has to be absent altogether, not present with an empty value.
  expect(fetcher.mock.calls.map(([url]) => url)).toEqual([`${rootUrl}/notes`, `${rootUrl}/graphql`]);
});
