// @vitest-environment jsdom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { callHook } from './callHook.tsx';
import { useNewestRead } from './useNewestRead.ts';

/**
 * Both lists grow by one with each read, so an index in `answer` or `fail` means the read of that
 * number, counted from 0.
 */
let asked: string[];
let answers: PromiseWithResolvers<string>[];

function read(question: string) {
  asked.push(question);
  answers.push(Promise.withResolvers());
  return answers.at(-1)!.promise;
}
const asking = (question?: string, typingPause?: number) => () => useNewestRead(question, read, typingPause);
/**
 * The async `act` also waits for the promise steps between the answer and the new state.
 */
const answer = (index: number, data: string) => act(async () => answers[index]!.resolve(data));
const fail = (index: number, error: unknown = 'broken') => act(async () => answers[index]!.reject(error));

beforeEach(() => {
  [asked, answers] = [[], []];
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test('an answer counts for its own question only, and an older one for none', async () => {
  const { result, again } = callHook(asking('day'));
  await answer(0, 'the day');
  expect(result.current).toMatchObject({ data: 'the day', isLoading: false });

  again(asking('week'));
  // The outcome still has the key of "day", so `data` hides it while `lastData` passes it on.
  expect(result.current).toMatchObject({ data: undefined, lastData: 'the day', isLoading: true });
  again(asking('month'));
  // The newer read is answered first; the answer for "week" then carries an older turn and is
  // dropped.
  await answer(2, 'the month');
  await answer(1, 'the week');
  expect(result.current).toMatchObject({ data: 'the month', lastData: 'the month', isLoading: false });
});

test('a typed question is asked once it has rested, and an empty one never', async () => {
  const { result, again } = callHook(asking(undefined, 100));
  expect(result.current.isLoading).toBe(false);
  // Opening without a question uses up the immediate read, so even "a" has to wait. Each text
  // rests for 99 of 100 ms before the next one cancels its timer; one more millisecond sends
  // "ana".
  for (const text of ['a', 'an', 'ana']) {
    again(asking(text, 100));
    act(() => void vi.advanceTimersByTime(99));
  }
  expect(asked).toEqual([]);
  act(() => void vi.advanceTimersByTime(1));
  expect(asked).toEqual(['ana']);

  // Taking the question away also raises the turn, so the answer to "ana" comes too late to count.
  again(asking(undefined, 100));
  await answer(0, 'Ana');
  expect(result.current).toMatchObject({ data: undefined, isLoading: false });
});

test('what a view opens with is asked at once', () => {
  // The pause applies to changed questions; no timer has to pass here.
  callHook(asking('ana', 100));
  expect(asked).toEqual(['ana']);
});

test('what is shown outlasts a reload and its failure; a new try takes both away', async () => {
  const { result } = callHook(asking('day'));
  await answer(0, 'old');
  // `void` keeps the promise from `act`, as it can't settle before `fail(1)` below.
  act(() => void result.current.reload());
  expect(result.current).toMatchObject({ data: 'old', isLoading: false });
  await fail(1);
  // The failed read had the same question, so its error joins the old data. `retry` then removes
  // the whole outcome, which makes the view load again.
  expect(result.current).toMatchObject({ data: 'old', lastData: 'old', error: 'broken' });
  act(() => void result.current.retry());
  expect(result.current).toMatchObject({ data: undefined, error: undefined, isLoading: true });
  await answer(2, 'new');
  expect(result.current.data).toBe('new');
});

test('a failure leaves nothing of an earlier question, nor of what may no longer be seen', async () => {
  const { result, again } = callHook(asking('day'));
  await answer(0, 'the day');
  again(asking('week'));
  // What is kept at this moment belongs to "day", so the failure of "week" replaces it entirely.
  await fail(1);
  expect(result.current).toMatchObject({ data: undefined, lastData: undefined, error: 'broken' });

  act(() => void result.current.retry());
  await answer(2, 'the week');
  act(() => void result.current.reload());
  // The question is the same as before, which would normally keep the data, but `GONE` counts as a
  // refusal and removes it.
  await fail(3, GONE);
  expect(result.current).toMatchObject({ data: undefined, lastData: undefined, error: GONE });
});
