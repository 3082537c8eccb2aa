/*
 * Checks the rules that keep messages and drafts whole while server pages, events and pending
 * sends overlap. The merge functions are tested directly with small tables, the drafts and the
 * sending queue through fresh stores, so no test depends on another's state.
 */
import { expect, test, vi } from 'vitest';
import type { ConnectMessage } from './ConnectMessage.ts';
import { createDraftsStore } from './drafts.tsx';
import { mergeAppointmentMessages, mergeConversationEntries } from './mergeConversationEntries.ts';
import { withNewestPage } from './messageStore.ts';
import { createPendingMessagesStore, inTurn } from './pendingMessages.tsx';

/**
 * The last two characters of the id become the minute, so '06' is sent at 11:06 and ids sort by
 * time. Ids such as 'a' give no valid time, which is fine where only the order of entries counts.
 */
const message = (id: string, changes: object = {}) =>
  ({
    id,
    clientMessageId: null,
    sentAt: `2026-03-19T11:${id.slice(-2).padStart(2, '0')}:00Z`,
    ...changes,
  }) as ConnectMessage;
const sent = (id: string, clientMessageId: string | null = null) => ({
  node: message(id, { clientMessageId }),
});
const idsOf = (messages: readonly ConnectMessage[]) => messages.map(({ id }) => id);

// Each row gives the server's entries, the pending ones, the ids shown and the client message ids
// confirmed.
test.each([
  ['the server’s copy takes the place of the pending one', [sent('1', 'a')], [sent('a', 'a')], ['1'], ['a']],
  ['a second copy is left out', [sent('1'), sent('1')], [], ['1'], []],
  ['one that is known without a client message id confirms nothing', [sent('1')], [sent('1')], ['1'], []],
  ['what is on its way comes last', [sent('1')], [sent('a', 'a'), sent('b', 'b')], ['1', 'a', 'b'], []],
])('%s', (_, server, pending, shown, confirmed) => {
  const { messages, confirmedCmids } = mergeConversationEntries(server, pending);
  expect(messages.map(({ node }) => node.id)).toEqual(shown);
  expect(confirmedCmids).toEqual(confirmed);
});

const about = (id: string, appointmentStatus: string) =>
  message(id, { body: { type: 'appointment', appointmentId: '7', appointmentStatus } });

test('an appointment is told of once for each of its states', () => {
  const stored = [message('01', { body: { type: 'content' } }), about('03', 'CONFIRMED')];
  const merge = (...hydrated: ConnectMessage[]) => {
    const { messages, hydrateAppointmentsCoveredByPersisted } = mergeAppointmentMessages(stored, hydrated);
    return [idsOf(messages), hydrateAppointmentsCoveredByPersisted];
  };
  // Stored is appointment 7 as confirmed. Hydrating nothing covers nothing, the same state is left
  // out and counts as covered, and a cancellation is new and takes its place by time.
  expect(merge()).toEqual([['01', '03'], false]);
  expect(merge(about('02', 'CONFIRMED'))).toEqual([['01', '03'], true]);
  expect(merge(about('02', 'CANCELLED'))).toEqual([['01', '02', '03'], false]);
});

// In the first row 09 stays because it is later than 06, the oldest of the page. In the second, 02
// is already known, so the two lists connect. In the third, 06 is unknown and 01 and 02 are
// earlier, so they go.
test.each([
  [
    'the first page stands beside what was heard while it came',
    undefined,
    ['09'],
    ['06', '07'],
    ['06', '07', '09'],
  ],
  [
    'a page that has slid on loses nothing',
    true,
    ['01', '02', '03'],
    ['02', '03', '04'],
    ['01', '02', '03', '04'],
  ],
  ['after a gap the older part goes', false, ['01', '02'], ['06', '07'], ['06', '07']],
])('%s', (_, hasOlder, known, page, shown) => {
  const loaded = { messages: known.map((id) => message(id)), hasOlder, appointments: [] };
  const result = withNewestPage(
    loaded,
    page.map((id) => message(id)),
    true,
  );
  expect(idsOf(result.messages)).toEqual(shown);
  // The second row keeps the `true` it had loaded; the other two take it from the page, even where
  // `false` was known.
  expect(result.hasOlder).toBe(true);
});

test('the half-typed next message moves into the conversation that the first one has made', () => {
  const store = createDraftsStore();
  const { setText, moveDraft, clearDraft } = store.getState();
  setText('new:5', 'And one mo');
  moveDraft('new:5', 'conv:9');
  expect(store.getState().drafts).toMatchObject({ 'conv:9': { text: 'And one mo' } });
  // The screen may still write under the old key.
  setText('new:5', 'And one more');
  // An exact match, so it also proves that the late write left no second draft under 'new:5'.
  expect(store.getState().drafts).toEqual({ 'conv:9': { text: 'And one more', uploads: [] } });
  clearDraft('conv:9');
  const cleared = store.getState();
  clearDraft('conv:9');
  // `toBe` compares identity: clearing an empty place must return the very same state.
  expect(store.getState()).toBe(cleared);
});

test('a message waits for the one before it, under whichever key that was sent', async () => {
  const pending = createPendingMessagesStore();
  const arrived: string[] = [];
  // Holds the first message back until the test resolves it, as a slow upload would.
  const upload = Promise.withResolvers<void>();
  inTurn(pending, 'new:5', () => upload.promise.then(() => arrived.push('the picture')));
  // The first job stays filed under 'new:5'. The next one finds it because both keys now lead to
  // 'conv:9'.
  pending.getState().move('new:5', 'conv:9');
  inTurn(pending, 'conv:9', async () => arrived.push('what is said of it'));
  inTurn(pending, 'conv:8', async () => arrived.push('to somebody else'));
  // The other client's message has nothing to wait for and arrives while the upload is still open.
  await vi.waitFor(() => expect(arrived).toEqual(['to somebody else']));
  upload.resolve();
  await vi.waitFor(() => expect(arrived.slice(1)).toEqual(['the picture', 'what is said of it']));
});
