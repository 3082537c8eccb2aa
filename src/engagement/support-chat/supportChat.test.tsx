/*
 * Checks the chat from its store to the rendered words. Most tests put a state in with
 * `takeConversation`, as the running client would, render the canvas or a separator, and look at
 * the text of the whole document. Time is simulated, so delays are stepped through with `pass`.
 * The store and the session data are shared by all tests of the module, which is why they are
 * emptied after each one. The last two tests render nothing and cover the renewal of the token.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import type { SupportChatState } from '#src/engagement/wire.ts';
import { getUpdatedToken, sessionDataHandler } from './chatRequests.ts';
import { addAlert, chatStore, forgetChat, takeConversation } from './chatStore.ts';
import { MessageListSeparator } from './MessageList.tsx';
import { MessagingCanvas } from './MessagingCanvas.tsx';

const MEMBER = { id: 'member', name: 'Priya', isAgent: false };
const AGENT = { id: 'agent', name: 'Maya Lindqvist', isAgent: true };

/**
 * Even indexes come from the other side and odd ones are the person's own: of `messages(3)`, 0 and
 * 2 are received and 1 is sent. The ids repeat between calls, so a longer list contains the
 * shorter one.
 */
const messages = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    id: String(index),
    isOwn: index % 2 === 1,
    sender: '',
    text: `Message ${index}`,
    createdAt: new Date().toISOString(),
  }));

/**
 * By default a specialist has already joined. Tests of waiting pass `users: [MEMBER]` instead.
 */
const conversation = (changes: Partial<SupportChatState>): SupportChatState => ({
  version: '1',
  conversationState: 'active',
  chatTimedOut: false,
  outOfHours: false,
  users: [MEMBER, AGENT],
  messages: [],
  ...changes,
});

const words = () => document.body.textContent;
/**
 * `act` lets React finish the updates that the timers cause before the next expectation reads the
 * page.
 */
const pass = (time: number) => act(() => void vi.advanceTimersByTime(time));

// The clock is replaced before anything renders, so that timers which components start are
// simulated ones.
beforeEach(() => {
  vi.useFakeTimers();
  // Every media query answers no, so the components render as on a screen that matches none.
  vi.stubGlobal('matchMedia', () => ({ matches: false, addEventListener() {}, removeEventListener() {} }));
  Element.prototype.scrollTo = () => {};
});
afterEach(() => {
  // Wrapped in `act` because a test that failed before its `unmount` may still have a component
  // listening to the store.
  act(forgetChat);
  sessionDataHandler.clear();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// The third and fourth rows have three messages and a specialist, and still expect the notice:
// being closed or timed out takes precedence over the messages.
test.each([
  ['two messages show at once', { messages: messages(2) }, 'Message 1'],
  ['one person waits', { users: [MEMBER], messages: messages(1) }, 'looking for somebody'],
  ['nobody is there, whatever was said', { outOfHours: true, messages: messages(3) }, 'closed at the moment'],
  ['nobody was free in time', { chatTimedOut: true, messages: messages(3) }, 'Everybody is busy'],
  ['it has ended', { conversationState: 'closed' as const, messages: messages(2) }, 'Thanks for chatting'],
])('%s', (_, changes, expected) => {
  takeConversation(conversation(changes));
  const { unmount } = renderInTest(<MessagingCanvas />);
  expect(words()).toContain(expected);
  unmount();
});

test('once a specialist has joined, the messages show a moment later', () => {
  takeConversation(conversation({ users: [MEMBER], messages: messages(1) }));
  const { unmount } = renderInTest(<MessagingCanvas />);
  // The default users include the specialist, so this update is the moment of joining, and the
  // delay counts from here.
  act(() => takeConversation(conversation({ version: '2', messages: messages(1) })));
  pass(300);
  expect(words()).not.toContain('Message 0');
  // Another message must not put it off.
  act(() => takeConversation(conversation({ version: '3', messages: messages(1) })));
  // 350 ms have passed since the joining but only 50 since the last update, so a timer that
  // restarted with that update would not be done yet. Each call of `conversation` makes a new
  // users array; `keepSame` in the store keeps the earlier one.
  pass(50);
  expect(words()).toContain('Message 0');
  unmount();
});

test('of a long conversation the page holds the latest hundred', () => {
  takeConversation(conversation({ messages: messages(1000) }));
  const { unmount } = renderInTest(<MessagingCanvas />);
  const shown = [...document.querySelectorAll('[data-qa=support-message]')];
  expect(shown).toHaveLength(100);
  // Ids run from 0 to 999, so the hundred that are shown must end with 999. The count alone would
  // also pass for the oldest hundred.
  expect(shown.at(-1)?.textContent).toBe('Message 999');
  unmount();
});

// 86,400,000 ms are one day. From some age on the day is written as a date, while "new" ignores
// the age.
test.each([
  ['day', 0, 'Today'],
  ['day', 1, 'Yesterday'],
  ['day', 9, new Date(Date.now() - 9 * 86_400_000).toLocaleDateString()],
  ['new', 9, 'New'],
] as const)('the line of type %s over a message %i days old', (separatorType, days, label) => {
  const createdAt = new Date(Date.now() - days * 86_400_000).toISOString();
  const { unmount } = renderInTest(
    <MessageListSeparator message={{ createdAt }} separatorType={separatorType} />,
  );
  expect(words()).toBe(label);
  unmount();
});

test('an alert goes after its time, and tells so once', () => {
  const onDismiss = vi.fn();
  takeConversation(conversation({ messages: messages(2) }));
  // The alert is added before the canvas renders, so its five seconds begin with the rendering: it
  // is there at 4999 ms and gone at 5000.
  addAlert({ message: 'Not sent', timeout: 5000, onDismiss });
  const { unmount } = renderInTest(<MessagingCanvas />);
  pass(4999);
  expect(words()).toContain('Not sent');
  pass(1);
  expect(words()).not.toContain('Not sent');
  // Waits the same time once more, to catch a timer that would fire a second time.
  pass(5000);
  expect(onDismiss).toHaveBeenCalledOnce();
  unmount();
});

test('without a conversation no new token is asked for', async () => {
  const fetch = vi.fn();
  vi.stubGlobal('fetch', fetch);
  await expect(getUpdatedToken()).rejects.toThrow("Can't update token: current token doesn't exist");
  expect(fetch).not.toHaveBeenCalled();
});

test('a token that is renewed after the chat has ended stays forgotten', async () => {
  // Held open by hand, so that the session can be cleared while the request is still on its way.
  const answer = Promise.withResolvers<Response>();
  vi.stubGlobal('fetch', () => answer.promise);
  sessionDataHandler.store({ token: 'old' });
  const updated = getUpdatedToken();
  sessionDataHandler.clear();
  answer.resolve(Response.json({ token: 'new' }));
  // Whoever asked still receives the new token; it just isn't stored, so the ended chat can't come
  // back through it.
  await expect(updated).resolves.toEqual({ token: 'new' });
  expect(sessionDataHandler.get()).toBeNull();
  expect(chatStore.getState().conversation).toBeNull();
});
