import { createStore } from 'zustand/vanilla';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import type { ConnectMessage } from './ConnectMessage.ts';
import { inOrder } from './mergeConversationEntries.ts';

export interface LoadedMessages {
  /** Without a gap, up to the newest. */
  messages: readonly ConnectMessage[];
  /** Undefined until the first page has loaded. Until then, only messages from events are here. */
  hasOlder?: boolean;
  /** The messages made from the client's appointments, as of the time when the others were read. */
  appointments: readonly ConnectMessage[];
}

export const NOTHING_LOADED: LoadedMessages = { messages: [], appointments: [] };

/** A newer copy replaces the older one only if something has changed, so that other messages aren't redrawn. */
function together(known: readonly ConnectMessage[], newer: readonly ConnectMessage[]) {
  const byId = new Map(known.map((message) => [message.id, message]));
  for (const message of newer) if (!deepEqual(byId.get(message.id), message)) byId.set(message.id, message);
  return inOrder([...byId.values()]);
}

/**
 * Adds the newest page to what is already loaded. If more was missed than fits into one page, there is a gap: then the
 * older part is dropped, and read again when somebody scrolls there.
 */
export function withNewestPage(
  loaded: LoadedMessages,
  page: readonly ConnectMessage[],
  hasOlder: boolean,
): Pick<LoadedMessages, 'messages' | 'hasOlder'> {
  const [oldest] = page;
  const isConnected =
    loaded.hasOlder !== undefined && (!oldest || loaded.messages.some(({ id }) => id === oldest.id));
  if (isConnected) return { messages: together(loaded.messages, page), hasOlder: loaded.hasOlder };
  const since = oldest ? Date.parse(oldest.sentAt) : -Infinity;
  const heardSince = loaded.messages.filter(({ sentAt }) => Date.parse(sentAt) >= since);
  return { messages: together(heardSince, page), hasOlder };
}

/** The messages of the conversations that have been open, by their ids. Pages, answers and events all end up here. */
export const messageStore = createStore<Readonly<Record<string, LoadedMessages>>>(() => ({}));
onDataReset(() => messageStore.setState({}, true));

const change = (conversationId: string, changes: (loaded: LoadedMessages) => Partial<LoadedMessages>) =>
  messageStore.setState((all) => {
    const loaded = all[conversationId] ?? NOTHING_LOADED;
    return { [conversationId]: { ...loaded, ...changes(loaded) } };
  });

type Page = Required<LoadedMessages>;

const isBefore = (message: ConnectMessage, next: ConnectMessage | undefined) =>
  next !== undefined && Date.parse(message.sentAt) < Date.parse(next.sentAt);

export const takeNewestPage = (conversationId: string, { messages, hasOlder, appointments }: Page) =>
  change(conversationId, (loaded) => ({
    ...withNewestPage(loaded, messages, hasOlder),
    appointments: [...loaded.appointments.filter((one) => isBefore(one, messages[0])), ...appointments],
  }));

export const takeOlderPage = (conversationId: string, { messages, hasOlder, appointments }: Page) =>
  change(conversationId, (loaded) => ({
    messages: together(loaded.messages, messages),
    hasOlder,
    appointments: together(loaded.appointments, appointments),
  }));

/** A message from an event or from the answer to a write. */
export const takeMessage = (message: ConnectMessage) =>
  change(message.conversationId, (loaded) => ({ messages: together(loaded.messages, [message]) }));
