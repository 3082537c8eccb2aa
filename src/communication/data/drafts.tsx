/*
 * Keeps unsent text and uploads per conversation key in a store that React components reach
 * through a context. Writes, clears and reads first translate their key through `moved`, so a
 * screen that still holds the old key works on the same draft after a move. The store itself lives
 * in the module, so a provider that mounts again finds the earlier drafts until a data reset lets
 * go of it.
 */
import { createContext, use, useState, type ReactNode } from 'react';
import { createStore, useStore } from 'zustand';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { currentKey, type MovedKeys } from './movedKeys.ts';
import type { Upload } from './uploads.ts';

interface ConnectDraft {
  text: string;
  uploads: readonly Upload[];
}

interface ConnectDrafts {
  drafts: Readonly<Record<string, ConnectDraft>>;
  moved: MovedKeys;
  setText: (key: string, text: string) => void;
  setUploads: (key: string, update: (uploads: readonly Upload[]) => readonly Upload[]) => void;
  clearDraft: (key: string) => void;
  /** Moves a text that is being written to the key of the conversation that now exists. */
  moveDraft: (from: string, to: string) => void;
}

/**
 * One shared object, so that `useDraft` returns the same reference each time a key has no draft. A
 * fresh object on each read would look like a change to the store hook.
 */
const EMPTY: ConnectDraft = { text: '', uploads: [] };

/**
 * Empty texts are dropped before joining: "" and "Hi" give "Hi", while "A" and "B" give two lines.
 */
const joined = (first: ConnectDraft, second: ConnectDraft): ConnectDraft => ({
  text: [first.text, second.text].filter(Boolean).join('\n'),
  uploads: [...first.uploads, ...second.uploads],
});

export const createDraftsStore = () =>
  createStore<ConnectDrafts>((set) => {
    const change = (key: string, changed: (draft: ConnectDraft) => ConnectDraft) =>
      set(({ drafts, moved }) => {
        const place = currentKey(moved, key);
        return { drafts: { ...drafts, [place]: changed(drafts[place] ?? EMPTY) } };
      });
    return {
      drafts: {},
      moved: {},
      setText: (key, text) => change(key, (draft) => ({ ...draft, text })),
      setUploads: (key, update) => change(key, (draft) => ({ ...draft, uploads: update(draft.uploads) })),
      clearDraft: (key) =>
        set((state) => {
          // Takes the draft out by leaving its key behind in the copy. If there was none, the old
          // state is returned and no subscriber is told.
          const { [currentKey(state.moved, key)]: cleared, ...drafts } = state.drafts;
          return cleared ? { drafts } : state;
        }),
      moveDraft: (from, to) =>
        set((state) => {
          if (state.moved[from] === to) return state;
          const { [from]: draft, ...drafts } = state.drafts;
          // The move is noted even when nothing was typed, so that later writes under `from` land
          // at `to`. A text already waiting there comes first.
          return {
            moved: { ...state.moved, [from]: to },
            drafts: draft ? { ...drafts, [to]: joined(drafts[to] ?? EMPTY, draft) } : drafts,
          };
        }),
    };
  });

export type ConnectDraftsStore = ReturnType<typeof createDraftsStore>;
const DraftsContext = createContext<ConnectDraftsStore | null>(null);

// Half-typed messages survive a look at the calendar, but not a change of person.
let kept: ConnectDraftsStore | undefined;
onDataReset(() => {
  kept = undefined;
});

/** Keeps what is half typed in each conversation. */
export function ConnectDraftsProvider({ children }: { children: ReactNode }) {
  const [store] = useState(() => (kept ??= createDraftsStore()));
  return <DraftsContext value={store}>{children}</DraftsContext>;
}

/** Null outside the inbox. */
export const useConnectDrafts = () => use(DraftsContext);

/** The half-typed message under one key. Use it inside the provider. */
export const useDraft = (key: string) =>
  useStore(use(DraftsContext)!, ({ drafts, moved }) => drafts[currentKey(moved, key)] ?? EMPTY);
