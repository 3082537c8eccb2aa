// The chat's own state, separate from the application's.
import type { ComponentProps } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { generateId } from '#src/core/values/generateId.ts';
import type { Callout } from '#src/design-system/callout/Callout.tsx';
import type { SupportChatMessage, SupportChatState, SupportChatUser } from '#src/engagement/wire.ts';
import type { ConversationsClient } from './conversationsClient.ts';

/**
 * These are the fields that `startChatSession` copies one by one from its payload. Apart from
 * `conversationsClient`, they are exactly what `readConversation` returns, so a new field that
 * comes from the service has to be added here, in both functions and in `NOTHING`.
 */
interface ChatSession {
  conversationsClient: ConversationsClient | null;
  conversation: SupportChatState | null;
  /** "active" while it is open. */
  conversationState: SupportChatState['conversationState'] | null;
  users: readonly SupportChatUser[];
  /**
   * The ids of `users`, in the same order, derived in `readConversation`.
   */
  participants: readonly string[];
  messages: readonly SupportChatMessage[];
  chatTimedOut: boolean;
  outOfHours: boolean;
}

export interface ChatAlert {
  id: string;
  message: string;
  type?: ComponentProps<typeof Callout>['variant'];
  dismissible?: boolean;
  /** In milliseconds. */
  timeout?: number;
  onDismiss?: () => void;
}

interface ChatState extends ChatSession {
  agentAvatars: Readonly<Record<string, string>>;
  userHasUnreadMessages: boolean;
  /** The first message that came while the window was closed. */
  firstUnreadId?: string;
  agentName?: string;
  currentAgentAvatar?: string;
  alerts: readonly ChatAlert[];
  /** Whether the window is open. */
  expanded: boolean;
  /** Whether the button that reopens the window is visible. */
  showEntryPoint: boolean;
}

const NOTHING: ChatState = {
  conversationsClient: null,
  conversation: null,
  conversationState: null,
  users: [],
  participants: [],
  messages: [],
  chatTimedOut: false,
  outOfHours: false,
  agentAvatars: {},
  userHasUnreadMessages: false,
  alerts: [],
  expanded: false,
  showEntryPoint: false,
};

/**
 * A vanilla store, so that plain functions such as those in session.ts can read and change it
 * outside React.
 */
export const chatStore = createStore<ChatState>(() => NOTHING);
/**
 * The component renders again when the selected value is no longer identical, so select a stored
 * value and don't build a new object in the selector.
 */
export const useChat = <Slice>(select: (state: ChatState) => Slice) => useStore(chatStore, select);

/**
 * The `true` replaces the state where `setState` would otherwise merge. `NOTHING` has no
 * `firstUnreadId`, `agentName` or `currentAgentAvatar`, so a merge would leave the old values of
 * these behind.
 */
export const forgetChat = () => chatStore.setState(NOTHING, true);

/**
 * Gives the name of the first agent in the list, or undefined as long as no agent is in it.
 */
const agentIn = (users: readonly SupportChatUser[]) => users.find(({ isAgent }) => isAgent)?.name;

/** Starts a conversation, or continues one after a reload. Nothing of an earlier one stays. */
export const startChatSession = (state: ChatState, payload: ChatSession): ChatState => ({
  ...state,
  conversationsClient: payload.conversationsClient,
  conversation: payload.conversation,
  conversationState: payload.conversationState,
  users: payload.users,
  participants: payload.participants,
  messages: payload.messages,
  chatTimedOut: payload.chatTimedOut,
  outOfHours: payload.outOfHours,
  agentAvatars: {},
  userHasUnreadMessages: false,
  firstUnreadId: undefined,
  agentName: undefined,
  currentAgentAvatar: undefined,
});

/** What the service has told, in the store's own words. */
export const readConversation = (conversation: SupportChatState) => ({
  conversation,
  conversationState: conversation.conversationState,
  users: conversation.users,
  participants: conversation.users.map(({ id }) => id),
  messages: conversation.messages,
  chatTimedOut: conversation.chatTimedOut,
  outOfHours: conversation.outOfHours,
});

/** Keeps the old list if the new one is equal, so that effects which depend on it don't run again. */
const keepSame = <Value>(before: Value, now: Value) => (deepEqual(before, now) ? before : now);

/**
 * Receives each changed state from `followConversation`, and the first one from `enter`. The
 * result is merged, so the client, the alerts and the window's flags stay as they are. `enter` has
 * already stored the same messages through `startChatSession`, so that first call finds nothing
 * unread and mainly adds `agentName`.
 */
export function takeConversation(conversation: SupportChatState) {
  chatStore.setState((state) => {
    const next = readConversation(conversation);
    // `state` is still the one from before this update, so a message is new if its id wasn't in
    // the previous list.
    const isNew = ({ id }: SupportChatMessage) => !state.messages.some((known) => known.id === id);
    // With the window closed, ids 0 and 1 known, and 0, 1, 2, 3 arriving, where 3 is the person's
    // own, the result is message 2. While the window is open nothing counts as unread.
    const unread = state.expanded
      ? undefined
      : next.messages.find((message) => !message.isOwn && isNew(message));
    // The spread comes first, so that the kept lists override the fresh ones. Once true, the
    // unread flag survives later updates until `expandChat` clears it, and `??` keeps the id of
    // the earliest unread message when more follow.
    return {
      ...next,
      users: keepSame(state.users, next.users),
      participants: keepSame(state.participants, next.participants),
      agentName: agentIn(next.users),
      userHasUnreadMessages: state.userHasUnreadMessages || unread !== undefined,
      firstUnreadId: state.firstUnreadId ?? unread?.id,
    };
  });
}

/**
 * Leaves `firstUnreadId` in place, so the spot where the new messages begin is still known while
 * they are being read. `minimiseChat` drops it.
 */
export const expandChat = () =>
  chatStore.setState({ expanded: true, showEntryPoint: false, userHasUnreadMessages: false });

/** The conversation goes on. */
export const minimiseChat = () =>
  chatStore.setState({ expanded: false, showEntryPoint: true, firstUnreadId: undefined });

/**
 * Takes away both the window and the button that reopens it. The conversation and its client are
 * not touched here; `sendEmailInstead` deals with them afterwards.
 */
export const hideChat = () => chatStore.setState({ expanded: false, showEntryPoint: false });

/**
 * Builds a new array, because subscribers compare by identity. No timer starts here: `timeout` and
 * `onDismiss` are merely stored for whoever shows the alert.
 */
export const addAlert = (alert: Omit<ChatAlert, 'id'>) =>
  chatStore.setState(({ alerts }) => ({ alerts: [...alerts, { id: generateId(), ...alert }] }));

/**
 * An unknown id removes nothing. `onDismiss` isn't called from here.
 */
export const removeAlert = (id: string) =>
  chatStore.setState(({ alerts }) => ({ alerts: alerts.filter((alert) => alert.id !== id) }));
