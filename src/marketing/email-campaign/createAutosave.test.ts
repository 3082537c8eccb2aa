/*
 * Checks the autosave's timing, order and failure handling with fake timers, so that its pauses of
 * 2 and 30 seconds pass at once. The tests hold back or reject the answers of a mocked save.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createAutosave } from './createAutosave.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('saves run one at a time, the newest last, and only what is saved is called so', async () => {
  const answers: (() => void)[] = [];
  const save = vi.fn((_text: string) => new Promise<void>((resolve) => answers.push(resolve)));
  const { change, state } = createAutosave(save);
  change('a');
  change('ab');
  await vi.advanceTimersByTimeAsync(2000);
  change('abc');
  await vi.advanceTimersByTimeAsync(2000);
  // 'a' never went out, because 'ab' restarted the pause. 'abc' is due but waits for the answer to
  // 'ab'.
  expect(save.mock.calls).toEqual([['ab']]);
  answers[0]!();
  await vi.advanceTimersByTimeAsync(0);
  expect(state.getState().status).toBe('saving');
  expect(save.mock.calls).toEqual([['ab'], ['abc']]);
  answers[1]!();
  await vi.advanceTimersByTimeAsync(0);
  expect(state.getState().status).toBe('auto_saved');
});

test('whoever types without a pause is saved after 30 seconds', async () => {
  const save = vi.fn(async (_count: number) => {});
  const { change } = createAutosave(save);
  for (let count = 1; count <= 31; count++) {
    change(count);
    // Each change restarts the 2-second pause, so only the limit counted from the first change can
    // fire, at 30 seconds with the value 30. Change 31 begins a new wait.
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(save).toHaveBeenCalledOnce();
});

test('a refused save keeps everything for the next one', async () => {
  const save = vi.fn(async (_text: string) => {});
  save.mockRejectedValueOnce(Object.assign(new Error('down'), { status: 500 }));
  const { change, flush, state, getUnsaved } = createAutosave(save);
  change('a');
  await expect(flush()).rejects.toThrow('down');
  expect([state.getState().status, getUnsaved()]).toEqual(['none', 'a']);
  change('ab');
  await flush();
  expect([save.mock.lastCall, getUnsaved()]).toEqual([['ab'], undefined]);
});
