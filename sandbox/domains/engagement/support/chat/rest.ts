// The support chat as a separate service. Starting a conversation, or returning to one, needs the person's session.
// Everything else needs the conversation's token, which still works after a sign-out.
import { createHash } from 'node:crypto';
import {
  endConversation,
  giveChatToken,
  runningConversation,
  startConversation,
  writeMessage,
} from '#sandbox/domains/engagement/support/desk.ts';
import type { SupportConversation } from '#sandbox/domains/engagement/support/model.ts';
import { json, noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { World } from '#sandbox/world/World.ts';
import type { SupportChatState } from '#src/engagement/wire.ts';

/** How long a question waits for something new. */
const PATIENCE_MS = 20_000;

function stateOf({ tables }: World, id: string): SupportChatState {
  const { accountId, status, agentName } = tables.supportConversations.need(id);
  const { firstName } = tables.accounts.need(accountId);
  const state = {
    conversationState:
      status === 'waiting' || status === 'active' ? ('active' as const) : ('closed' as const),
    chatTimedOut: status === 'timedOut',
    outOfHours: status === 'outOfHours',
    users: [
      { id: 'member', name: firstName, isAgent: false },
      ...(agentName ? [{ id: 'agent', name: agentName, isAgent: true }] : []),
    ],
    messages: [...tables.supportMessagesIn(id)].map((message) => ({ ...message, conversationId: undefined })),
  };
  return { version: createHash('sha1').update(JSON.stringify(state)).digest('base64url'), ...state };
}

const opened = ({ world }: RestRequest, { id }: SupportConversation) =>
  json({ token: giveChatToken(world, id), ...stateOf(world, id) });

function conversationOf({ world, tables, headers }: RestRequest): string {
  const token = tables.supportTokens.get(headers.authorization?.replace(/^Bearer /, ''));
  if (!token || token.expiresAt <= world.clock.milliseconds)
    throw new Refusal(401, 'This token isn’t valid.');
  return token.conversationId;
}

/** Settles when something happens in the world, or after a while. */
function somethingNew({ world }: RestRequest): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      forget();
      resolve();
    };
    const timer = setTimeout(end, PATIENCE_MS);
    const forget = world.onChange(({ table }) => table === 'supportConversations' && end());
  });
}

export default restDomain(
  {
    'POST /conversations': (request) => opened(request, startConversation(request)),

    'GET /conversations/running': (request) => {
      const running = runningConversation(request);
      return running ? opened(request, running) : noContent();
    },

    /** An old token is good for a new one, as long as its conversation runs. */
    'POST /refreshToken': (request) => {
      const { world, tables, body } = request;
      const token = tables.supportTokens.get((Object(body) as { token?: string }).token);
      if (!token || stateOf(world, token.conversationId).conversationState !== 'active')
        throw new Refusal(401, 'This token isn’t valid.');
      tables.supportTokens.remove(token.id);
      return json({ token: giveChatToken(world, token.conversationId) });
    },

    /** Answers at once with what the page doesn't know yet, else as soon as there is something. */
    'GET /state': async (request) => {
      const known = request.query.get('known');
      const end = Date.now() + PATIENCE_MS;
      for (;;) {
        const state = stateOf(request.world, conversationOf(request));
        if (state.version !== known || Date.now() >= end) return json(state);
        await somethingNew(request);
      }
    },

    'POST /messages': (request) => {
      const { id, text } = Object(request.body) as Record<string, string | undefined>;
      writeMessage(request.world, conversationOf(request), { id, isOwn: true, text: String(text ?? '') });
      return noContent();
    },

    'POST /end': (request) => {
      endConversation(request.world, conversationOf(request));
      return noContent();
    },
  },
  '/services/support-chat',
);
