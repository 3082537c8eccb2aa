import type { SupportChatState } from '#src/engagement/wire.ts';
import { askAsMember, ChatRequestError } from './chatRequests.ts';

const PAUSE = { first: 500, longest: 10_000 };

export interface ConversationsClient {
  /** With the same id, sending again doesn't make a second message. */
  send: (message: { id: string; text: string }) => Promise<void>;
  stop: () => void;
}

/** Follows one conversation until it has ended or `stop` is called. A lost connection is restored automatically. */
export function followConversation(
  first: SupportChatState,
  onState: (state: SupportChatState) => void,
): ConversationsClient {
  const { signal, abort } = withAbort();
  let latest = first;

  async function follow() {
    let pause = PAUSE.first;
    while (!signal.aborted) {
      try {
        const state = await askAsMember<SupportChatState>('GET', `/state?known=${latest.version}`, {
          signal,
        });
        if (signal.aborted) return;
        pause = PAUSE.first;
        if (state.version !== latest.version) onState(state);
        latest = state;
        if (state.conversationState !== 'active') return;
      } catch (error) {
        if (signal.aborted) return;
        // Without an answer the line is down. A refusal means that the conversation is no more.
        const reason = error instanceof ChatRequestError ? error : (error as Error).cause;
        const isLost = reason instanceof ChatRequestError && (!reason.status || reason.status >= 500);
        if (!isLost) return onState({ ...latest, version: '', conversationState: 'closed' });
        const wait = pause;
        await new Promise((resolve) => setTimeout(resolve, wait));
        pause = Math.min(pause * 2, PAUSE.longest);
      }
    }
  }
  if (first.conversationState === 'active') void follow();

  return {
    async send(message) {
      await askAsMember('POST', '/messages', { body: message });
    },
    stop: abort,
  };
}

function withAbort() {
  const controller = new AbortController();
  return { signal: controller.signal, abort: () => controller.abort() };
}
