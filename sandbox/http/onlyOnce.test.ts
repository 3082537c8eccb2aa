/*
 * Checks when `onlyOnce` runs a write again and when it repeats the first result. The tests share
 * one visit and mostly the same key; they don't disturb each other because each case passes its
 * own name, which is part of the id under which a result is stored.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { onlyOnce } from './onlyOnce.ts';
import { Visit } from './Visit.ts';

const visit = new Visit('/graphql?sandbox-world=keys', {});

test.each([
  ['an argument', (idempotencyKey: string) => ({ idempotencyKey })],
  ['an input', (idempotencyKey: string) => ({ input: { idempotencyKey } })],
  ['a JSON:API command', (idempotencyKey: string) => ({ data: { attributes: { idempotencyKey } } })],
])('a key in %s makes a write take effect once', (name, sent) => {
  let count = 0;
  const send = (key: string) => onlyOnce(visit, name, sent(key), () => ++count);
  // The second "a" gets the stored 1 without counting, so "b" gives 2 and not 3.
  expect([send('a'), send('a'), send('b')]).toEqual([1, 1, 2]);
});

test('a key is forgotten after a week, and not before', () => {
  onTestFinished(() => void vi.useRealTimers());
  const start = Date.now();
  const write = vi.fn<() => string>(() => 'done');
  // The days count from the same start, not from the previous row. The repeat on day 6 doesn't
  // renew the entry of day 0, so on day 8 it is older than a week and the write runs a second
  // time.
  for (const [days, count] of [
    [0, 1],
    [6, 1],
    [8, 2],
  ] as const) {
    vi.useFakeTimers({ toFake: ['Date'], now: start + days * 86_400_000 });
    onlyOnce(visit, 'late', { idempotencyKey: 'a' }, write);
    expect(write).toHaveBeenCalledTimes(count);
  }
});

test('a key belongs to one content', () => {
  const pay = (amount: string) => onlyOnce(visit, 'pay', { idempotencyKey: 'a', amount }, () => amount);
  pay('10');
  // The amount is part of the hashed content, so the same key with 20 is refused instead of being
  // answered with 10.
  expect(() => pay('20')).toThrow('a different request');
});

test.each([
  ['thrown', () => JSON.parse('') as unknown],
  ['rejected', () => Promise.reject(new Error('no'))],
  ['answered', () => ({ errors: [{ code: 'blank' }] })],
])('a refusal that is %s leaves the key free', async (name, refuse) => {
  const write = vi.fn<() => unknown>(() => 'done').mockImplementationOnce(refuse);
  // Being async, this turns an error thrown at once into a rejection, so the `catch` below covers
  // all three kinds of refusal.
  const send = async () => onlyOnce(visit, name, { idempotencyKey: 'a' }, write);
  await send().catch(() => {});
  expect(await send()).toBe('done');
});
