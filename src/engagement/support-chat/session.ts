import type { SupportChatState } from '#src/engagement/wire.ts';
import { type AddressOf, askChat, sessionDataHandler, setChatAddress } from './chatRequests.ts';
import {
  chatStore,
  expandChat,
  forgetChat,
  hideChat,
  minimiseChat,
  readConversation,
  startChatSession,
  takeConversation,
} from './chatStore.ts';
import { followConversation } from './conversationsClient.ts';

type Opened = SupportChatState & { token: string };

/** Increases when a chat ends, so that earlier requests can't reopen it. */
let turn = 0;

const endOnServer = (token: string) =>
  askChat('POST', '/end', { body: {}, token, keepalive: true }).catch(() => {});

/** False when it was ended while its answer was on the way. */
function enter({ token, ...conversation }: Opened, begunIn: number): boolean {
  if (begunIn !== turn) {
    void endOnServer(token);
    return false;
  }
  chatStore.getState().conversationsClient?.stop();
  sessionDataHandler.store({ token });
  const conversationsClient = followConversation(conversation, takeConversation);
  chatStore.setState((state) =>
    startChatSession(state, { conversationsClient, ...readConversation(conversation) }),
  );
  takeConversation(conversation);
  return true;
}

export async function startChat(addressOf: AddressOf) {
  const isOpen = chatStore.getState().conversationState === 'active';
  if (isOpen) return expandChat();
  setChatAddress(addressOf);
  const begunIn = turn;
  const opened = await askChat<Opened>('POST', '/conversations', { body: {} });
  if (enter(opened, begunIn)) expandChat();
}

export async function resumeChat(addressOf: AddressOf) {
  if (chatStore.getState().conversationState) return true;
  setChatAddress(addressOf);
  const begunIn = turn;
  const running = await askChat<Opened | null>('GET', '/conversations/running');
  if (!running || !enter(running, begunIn)) return false;
  minimiseChat();
  return true;
}

/** Forgets the conversation, so that the next chat begins a new one. */
export function clearConversation() {
  turn += 1;
  chatStore.getState().conversationsClient?.stop();
  sessionDataHandler.clear();
  forgetChat();
}

/** For the page: the person has left, or prefers another way to get help. */
export function closeAndEndChat(reason?: string) {
  const token = sessionDataHandler.get()?.token;
  if (reason) console.info(`The support chat ends: ${reason}`);
  clearConversation();
  if (token) void endOnServer(token);
}

export async function sendEmailInstead() {
  const left = sessionDataHandler.get();
  hideChat();
  chatStore.setState({ conversationState: 'closed' });
  window.dispatchEvent(new Event('quorvel-premium-support-send-email'));
  // Whether or not the service hears of it, the person has left.
  await sessionDataHandler.endConversation().catch(() => {});
  // They may have begun another one by now.
  if (sessionDataHandler.get() === left) clearConversation();
}
