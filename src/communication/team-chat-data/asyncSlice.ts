import { useState } from 'react';
import { createStore } from 'zustand/vanilla';

interface AsyncState<Data> {
  data: Data | null;
  status: 'idle' | 'pending' | 'resolved' | 'rejected';
  error: Error | null;
}

export interface AsyncSlice<Data> {
  state: AsyncState<Data>;
  /** Runs a task. Of several only the last one started counts, whichever ends last. */
  execute: (task: () => Promise<Data>) => Promise<void>;
  resolve: (data: Data) => void;
  reject: (error: unknown) => void;
}

export function toError(error: unknown): Error {
  if (error instanceof Error) return error;
  return new Error(typeof error === 'string' ? error : 'Unexpected error');
}

/** The part of a store that waits for something: `createStore((set) => ({ ...createAsyncSlice(set) }))`. */
export function createAsyncSlice<Data>(
  set: (part: Pick<AsyncSlice<Data>, 'state'>) => void,
): AsyncSlice<Data> {
  let latest = 0;
  const resolve = (data: Data) => set({ state: { data, status: 'resolved', error: null } });
  const reject = (error: unknown) =>
    set({ state: { data: null, status: 'rejected', error: toError(error) } });
  return {
    state: { data: null, status: 'idle', error: null },
    resolve,
    reject,
    async execute(task) {
      const ticket = ++latest;
      set({ state: { data: null, status: 'pending', error: null } });
      try {
        const data = await task();
        if (ticket === latest) resolve(data);
      } catch (error) {
        if (ticket === latest) reject(error);
      }
    },
  };
}

interface AsyncStore<Data> extends AsyncSlice<Data> {
  /** Redraws after a change inside the data. */
  forceUpdate: () => void;
}

const createAsyncStore = <Data>() =>
  createStore<AsyncStore<Data>>((set) => ({
    ...createAsyncSlice<Data>(set),
    forceUpdate: () => set(({ state }) => (state.data === null ? {} : { state: { ...state } })),
  }));

/** A view's own store for one thing that it waits for. Read it by `useStore`. */
export const useAsyncState = <Data>() => useState(createAsyncStore<Data>)[0];
