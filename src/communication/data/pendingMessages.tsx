import { createContext, use, useEffect, useState, type ReactNode } from 'react';
import { createStore, useStore } from 'zustand';
import { useShallow } from 'zustand/shallow';
import type { ConnectMessage, ConnectMessageEntry } from './ConnectMessage.ts';
import { currentKey, type MovedKeys } from './movedKeys.ts';
import type { MessageTarget } from './pendingMessageKey.ts';
import type { Upload } from './uploads.ts';

/** A message that the server hasn't confirmed yet. Its `node` shows it until then. */
export interface PendingMessage extends ConnectMessageEntry {
  node: ConnectMessage & { clientMessageId: string };
  state: 'sending' | 'failed';
  key: string;
  target: MessageTarget;
  uploads: readonly Upload[];
}

interface PendingMessages {
  entries: readonly PendingMessage[];
  moved: MovedKeys;
  /** The inbox has been closed, so nobody would see a failure. */
  isLeft: boolean;
  add: (entry: PendingMessage) => void;
  setState: (clientMessageId: string, state: PendingMessage['state']) => void;
  remove: (clientMessageId: string) => void;
  /** Moves messages to the key of the conversation that now exists. */
  move: (from: string, to: string) => void;
}

export const createPendingMessagesStore = () =>
  createStore<PendingMessages>((set) => ({
    entries: [],
    moved: {},
    isLeft: false,
    add: (entry) => set(({ entries }) => ({ entries: [...entries, entry] })),
    setState: (clientMessageId, state) =>
      set(({ entries }) => ({
        entries: entries.map((entry) =>
          entry.node.clientMessageId === clientMessageId ? { ...entry, state } : entry,
        ),
      })),
    remove: (clientMessageId) =>
      set(({ entries }) => ({
        entries: entries.filter(({ node }) => node.clientMessageId !== clientMessageId),
      })),
    move: (from, to) =>
      set((state) => (state.moved[from] === to ? state : { moved: { ...state.moved, [from]: to } })),
  }));

type PendingMessagesStore = ReturnType<typeof createPendingMessagesStore>;

const lanes = new WeakMap<PendingMessagesStore, Map<string, Promise<unknown>>>();

/** The messages to one client go one after the other, also while their conversation comes to be. */
export function inTurn(pending: PendingMessagesStore, key: string, work: () => Promise<unknown>) {
  const { moved } = pending.getState();
  const ofStore = lanes.get(pending) ?? new Map<string, Promise<unknown>>();
  lanes.set(pending, ofStore);
  const earlier = [...ofStore].filter(([other]) => currentKey(moved, other) === currentKey(moved, key));
  ofStore.set(key, Promise.all(earlier.map(([, done]) => done)).then(work));
}

const PendingContext = createContext<PendingMessagesStore | null>(null);

export function PendingMessagesProvider({ children }: { children: ReactNode }) {
  const [store] = useState(createPendingMessagesStore);
  useEffect(() => {
    store.setState({ isLeft: false });
    return () => store.setState({ isLeft: true });
  }, [store]);
  return <PendingContext value={store}>{children}</PendingContext>;
}

export function usePendingMessagesStore(): PendingMessagesStore {
  const store = use(PendingContext);
  if (!store) throw new Error('usePendingMessagesStore must be used within a PendingMessagesProvider');
  return store;
}

/** Those of one conversation, in the order in which they were written. */
export const usePendingMessages = (key: string) =>
  useStore(
    usePendingMessagesStore(),
    useShallow(({ entries, moved }) =>
      entries.filter((entry) => currentKey(moved, entry.key) === currentKey(moved, key)),
    ),
  );
