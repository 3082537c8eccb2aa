// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { createMessageList } from './createMessageList.ts';
import { TeamChatRequestError, type TeamMessage } from './TeamChatClient.ts';
import type { AskTeamChat } from './teamChatRequests.ts';

const PAGE = 30;
const priya = { id: '1', name: 'Priya' };
const draft = (text: string) => ({ text, attachments: [], mentioned_users: [] });

/** A channel with `count` messages on the service, and a page's list of them. */
function openChannel(count: number) {
  const there: TeamMessage[] = [];
  const add = (text: string, id = `message-${there.length}`): TeamMessage => {
    const message: TeamMessage = {
      id,
      cid: 'a:1',
      parent_id: null,
      position: there.length,
      text,
      user: priya,
      reply_count: 0,
      created_at: '2026-03-19T11:00:00Z',
      mentioned_users: [],
      attachments: [],
    };
    there.push(message);
    return message;
  };
  for (let number = 0; number < count; number++) add(String(number));

  const trouble: TeamChatRequestError[] = [];
  /** The requests had their effect, but the answers get lost. */
  const lost: TeamChatRequestError[] = [];
  const ask = async (method: string, path: string, body?: { id: string; text: string }) => {
    const error = trouble.shift();
    if (error) throw error;
    if (method === 'POST') {
      const message = there.find(({ id }) => id === body!.id) ?? add(body!.text, body!.id);
      const silence = lost.shift();
      if (silence) throw silence;
      return { message };
    }
    const query = new URL(path, 'http://chat.invalid').searchParams;
    const [before, after, around] = ['before', 'after', 'around'].map((name) => query.get(name));
    let start = Number(before ?? there.length) - PAGE;
    if (after) start = Number(after) + 1;
    if (around) start = there.findIndex(({ id }) => id === around) - PAGE / 2;
    const end = before ? Number(before) : Math.max(start, 0) + PAGE;
    return { messages: there.slice(Math.max(start, 0), end), total: there.length };
  };
  const list = createMessageList({
    cid: 'a:1',
    parentId: null,
    author: () => priya,
    ask: ask as unknown as AskTeamChat,
  });
  const texts = () => list.store.getState().messages.map(({ text }) => text);
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  return { list, add, texts, settle, trouble, lost };
}

test('pages join without a gap, in both directions', async () => {
  const { list, texts } = openChannel(100);
  await list.loadLatest();
  await list.loadOlder();
  expect([texts().length, texts()[0], texts().at(-1)]).toEqual([60, '40', '99']);

  await list.loadAround('message-20');
  expect(list.store.getState()).toMatchObject({ hasOlder: true, hasNewer: true });
  expect([texts()[0], texts().at(-1)]).toEqual(['5', '34']);
  await list.loadNewer();
  expect([texts()[0], texts().at(-1)]).toEqual(['5', '99']);
  expect(list.store.getState().hasNewer).toBe(false);
});

test('a message that another one overtook, or that never came, is fetched', async () => {
  const { list, add, texts, settle } = openChannel(2);
  await list.loadLatest();
  add('missed');
  list.take(add('heard'));
  await settle();
  expect(texts()).toEqual(['0', '1', 'missed', 'heard']);
});

test.each([
  ['refused', 500, []],
  ['lost on the way', undefined, ['Hello']],
])('a message that was %s stands there once, and in its place', async (_, status, afterCatchingUp) => {
  const { list, texts, settle, trouble } = openChannel(0);
  await list.loadLatest();
  trouble.push(new TeamChatRequestError('No', status));
  list.send(draft('Hello'));
  list.send(draft('Next'));
  expect(texts()).toEqual(['Hello', 'Next']);
  await settle();
  const stateOf = (text: string) =>
    list.store.getState().messages.find((message) => message.text === text)?.status;
  expect([stateOf('Hello'), stateOf('Next')]).toEqual(['failed', undefined]);

  // Messages that nobody refused are sent again automatically once the connection is back.
  await list.catchUp();
  await settle();
  const sentByItself = list.store.getState().messages.filter(({ status: state }) => !state);
  expect(sentByItself.map(({ text }) => text)).toEqual(['Next', ...afterCatchingUp]);
  const [failed] = list.store.getState().messages.filter(({ status: state }) => state === 'failed');
  if (failed) list.retry(failed.id);
  await settle();
  expect(texts()).toEqual(['Next', 'Hello']);
});

test('after a lost answer a second attempt makes no second message', async () => {
  const { list, texts, settle, lost } = openChannel(0);
  await list.loadLatest();
  lost.push(new TeamChatRequestError('Gone'));
  list.send(draft('Hello'));
  await settle();
  await list.catchUp();
  await settle();
  expect(texts()).toEqual(['Hello']);
});
