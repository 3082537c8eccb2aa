import { expect, test } from 'vitest';
import { createStore } from 'zustand/vanilla';
import { type AsyncSlice, createAsyncSlice, toError } from './asyncSlice.ts';

const createSlice = () => createStore<AsyncSlice<string>>((set) => createAsyncSlice<string>(set));

test('of two tasks the one that was started last counts, whichever ends last', async () => {
  const store = createSlice();
  const { execute } = store.getState();
  const [slow, quick] = [Promise.withResolvers<string>(), Promise.withResolvers<string>()];
  const both = [execute(() => slow.promise), execute(() => quick.promise)];
  expect(store.getState().state).toEqual({ data: null, status: 'pending', error: null });
  quick.resolve('new');
  await both[1];
  slow.reject(new Error('old'));
  await both[0];
  expect(store.getState().state).toEqual({ data: 'new', status: 'resolved', error: null });
});

test('a failure is always an error', async () => {
  const store = createSlice();
  await store.getState().execute(() => Promise.reject(new Error('gone')));
  expect(store.getState().state).toEqual({ data: null, status: 'rejected', error: new Error('gone') });
  expect([toError('gone'), toError({ code: 1 })].map(({ message }) => message)).toEqual([
    'gone',
    'Unexpected error',
  ]);
});
