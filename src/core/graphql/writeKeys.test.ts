/*
 * Checks `createWriteKeys` without React: `view` creates the state of one view, `pay` sends an
 * amount with a scripted answer, and `sent` shows which sends shared a key. `enterView` is never
 * called, so the module's record of unanswered writes stays untouched and the tests don't affect
 * one another.
 */
import { CombinedError } from 'urql';
import { expect, test, vi } from 'vitest';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { createWriteKeys, EarlierWriteArrivedError } from './writeKeys.ts';

type Answer = () => Promise<unknown>;

const done: Answer = async () => ({ data: {} });
const lost: Answer = () => Promise.reject(new ApiRequestError('No answer came.'));
const status = (code: number) => () => Promise.reject(new ApiRequestError('', { status: code, body: null }));
/**
 * Resolves instead of rejecting, as urql does, so `withKey` has to find the failure in
 * `result.error`.
 */
const graphql = (error: ConstructorParameters<typeof CombinedError>[0]) => async () => ({
  error: new CombinedError(error),
});

function view(read: () => Promise<boolean> = async () => false) {
  const hasTakenEffect = vi.fn(read);
  const { withKey } = createWriteKeys<{ amount: number }>(hasTakenEffect);
  const keys: string[] = [];
  // Returns a failure instead of throwing it, so that a test can go on to the next press. A write
  // stopped before `send` records no key and leaves no letter.
  const pay = (amount: number, answer: Answer) =>
    withKey({ amount }, (key) => {
      keys.push(key);
      return answer();
    }).catch((failure: unknown) => failure);
  /** The keys sent so far, as letters: "aab". */
  const sent = () => keys.map((key) => 'abcd'[[...new Set(keys)].indexOf(key)]).join('');
  return { pay, sent, hasTakenEffect };
}

test('a key lasts through every failure and is spent by a success', async () => {
  const { pay, sent, hasTakenEffect } = view();
  // The same content finds its open write again, so three sends share "a"; the first success
  // removes that write, and the fourth send gets "b".
  for (const answer of [lost, status(401), done, done]) await pay(10, answer);
  expect(sent()).toBe('aaab');
  expect(hasTakenEffect).not.toHaveBeenCalled();
});

test('two writes under way have two keys, a double press has one', async () => {
  const { pay, sent } = view();
  // All three start before any answer arrives, so the third still finds the first write for 10
  // open.
  await Promise.all([pay(10, done), pay(20, done), pay(10, done)]);
  expect(sent()).toBe('aba');
});

// The number is how often the server is asked about the first write: once if its outcome is
// unknown, not at all after a refusal.
test.each([
  ['no answer', lost, 1],
  ['a failing gateway', status(504), 1],
  ['no answer over GraphQL', graphql({ networkError: new TypeError('Failed to fetch') }), 1],
  ['a refused form', status(422), 0],
  ['a refusal over GraphQL', graphql({ graphQLErrors: ['Taken'] }), 0],
])('changed content after %s gets its own key', async (_, answer, reads) => {
  const { pay, sent, hasTakenEffect } = view();
  await pay(10, answer);
  await pay(20, done);
  expect(sent()).toBe('ab');
  expect(hasTakenEffect.mock.calls).toEqual(Array.from({ length: reads }, () => [{ amount: 10 }]));
});

test('when the lost write had arrived, the changed one waits for another press', async () => {
  const { pay, sent } = view(async () => true);
  await pay(10, lost);
  // The question comes before the send, so 20 isn't sent. Its answer also settles the write of 10,
  // which lets the next press through.
  expect(await pay(20, done)).toBeInstanceOf(EarlierWriteArrivedError);
  expect(sent()).toBe('a');
  await pay(20, done);
  expect(sent()).toBe('ab');
});

test('nothing else is sent for as long as the server cannot be read', async () => {
  const { pay, sent } = view(() => Promise.reject(new Error('offline')));
  // The failed check leaves 10 unsettled, so both presses of 20 stop before sending. The last 10
  // goes out with its old key, since a write doesn't wait for itself.
  for (const amount of [10, 20, 20, 10]) await pay(amount, lost);
  expect(sent()).toBe('aa');
});
