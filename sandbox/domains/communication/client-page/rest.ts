// The client's side of a conversation. `engines/conversations/reading.ts` says what the link opens for whom.
import { sendLinkCode, takeLinkCode } from '#sandbox/engines/access/linkCodes.ts';
import { noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { letAnswer } from '#sandbox/engines/conversations/letAnswer.ts';
import {
  admitFirstPhone,
  awaitsFirstPhone,
  mayRead,
  warnTeam,
} from '#sandbox/engines/conversations/reading.ts';
import { createHash } from 'node:crypto';
import { readForm, takeFiles } from '#sandbox/domains/communication/conversations/attachments.ts';
import type { Conversation, Message } from '#sandbox/model/conversations.ts';
import { isTyping, noteInChat, noteTyping, onTyping } from '#sandbox/engines/conversations/typing.ts';
import {
  changeConversation,
  chatSettingOf,
  whyClosed,
  write,
} from '#sandbox/engines/conversations/writing.ts';
import { opensConversation } from '#sandbox/engines/conversations/sendLink.ts';
import { answerChoice, choose } from '#sandbox/domains/communication/receptionist/chat.ts';
import { json, noContent, Refusal } from '#sandbox/http/answers.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_BODY_TYPE, RECEPTIONIST_STATUS, SENDER_TYPE, TYPING_MS } from '#src/communication/wire.ts';
import { chatPage } from './chatPage.ts';

/** How many of the latest messages the client sees. */
const SHOWN = 100;
/** How long a question waits for something new. */
const PATIENCE_MS = 20_000;

const LINK_ENDED = 'This link has expired. You’ll get a new one with the salon’s next message.';

/**
 * An unknown token and one that no longer opens its conversation get the same 404.
 */
function conversationOf({ world, tables, params }: RestRequest): Conversation {
  const [conversation] = tables.conversationsWithToken(params.token!);
  if (!conversation || !opensConversation(world, conversation)) throw new Refusal(404, LINK_ENDED);
  return conversation;
}

/** The same for a request that has just come from the client's page. Whoever has only the link isn't the client. */
function visitedConversation(request: RestRequest): Conversation {
  // Someone who has only the link gets the conversation too, but isn't noted as the client being
  // in the chat.
  const conversation = conversationOf(request);
  if (mayRead(request, conversation)) noteInChat(request.world, conversation.id);
  return conversation;
}

/**
 * For what only the client may do: choosing an option, reporting typing and marking as read.
 * Having just the link gives a 403.
 */
function provenConversation(request: RestRequest): Conversation {
  const conversation = conversationOf(request);
  if (!mayRead(request, conversation))
    throw new Refusal(403, 'To do this, open the conversation with a code first.');
  return conversation;
}

/** The conversation, if the client may still write in it. */
function openConversation(request: RestRequest): Conversation {
  // Being allowed to read is no condition for writing. The reason for a closed conversation
  // becomes the error that the page shows.
  const conversation = visitedConversation(request);
  const reason = whyClosed(request.tables, conversation);
  if (reason) throw new Refusal(403, reason);
  return conversation;
}

/**
 * A receptionist or team member who is no longer in the tables still gets a label: "Receptionist"
 * or an empty name. The client's own messages have no name, and the page leaves out empty ones.
 */
function senderOf({ tables }: RestRequest, { senderType, senderId }: Message) {
  if (senderType === SENDER_TYPE.RECEPTIONIST)
    return tables.receptionists.get(senderId)?.name ?? 'Receptionist';
  return senderType === SENDER_TYPE.TEAM ? (tables.employees.get(senderId)?.firstName ?? '') : '';
}

/**
 * Message types that the client never sees. They are filtered out after the cut to the latest
 * messages.
 */
const OFF_STAGE: readonly string[] = [MESSAGE_BODY_TYPE.SYSTEM, MESSAGE_BODY_TYPE.ESCALATION];

/**
 * Everything the page draws comes from here, and its JSON is hashed into the version. A value that
 * differs on each call, such as the current time, would make every version new and end the
 * waiting.
 */
function stateFor(request: RestRequest) {
  const { tables } = request;
  const conversation = conversationOf(request);
  const { shownAfter } = conversation;
  const { isReadReceiptsEnabled } = chatSettingOf(tables, conversation.businessId);
  const closed = whyClosed(request.tables, conversation);
  // A locked state gives away no messages and no typing, only whether the conversation is closed
  // and whether this could be the first phone.
  if (!mayRead(request, conversation))
    return {
      closed,
      isLocked: true,
      isFirstPhone: awaitsFirstPhone(tables, conversation),
      isTyping: false,
      messages: [],
    };
  // The cut comes before the filters: if 5 of the latest 100 messages are off stage, the client
  // sees 95, not older ones in their place. Messages sent exactly at shownAfter stay hidden as
  // well. Spreading the body hands the page the text, options and chosenOptionId.
  return {
    closed,
    readAt: isReadReceiptsEnabled ? conversation.teamReadAt : null,
    isTyping: isTyping(request.world, conversation.id, 'team'),
    messages: tables
      .messagesIn(conversation.id)
      .slice(-SHOWN)
      .filter(({ sentAt }) => !shownAfter || Date.parse(sentAt) > Date.parse(shownAfter))
      .filter(({ body }) => !OFF_STAGE.includes(body.type))
      .map((message) => ({
        id: message.id,
        isOwn: message.senderType === SENDER_TYPE.CLIENT,
        sender: senderOf(request, message),
        sentAt: message.sentAt,
        ...message.body,
        attachments: message.attachments.map((file) => ({ ...file, url: fileAddress(request, file.id) })),
      })),
  };
}

/** Whoever has written it hasn't read what the salon wrote, and the assistant would take them for the client. */
const leaveToTeam = (world: World, { id, clientReadAt, receptionistStatus }: Conversation) =>
  changeConversation(world, id, {
    clientReadAt,
    receptionistStatus: receptionistStatus && RECEPTIONIST_STATUS.PAUSED,
  });

/** Settles when something happens in the world, or after a while. */
function somethingNew({ world }: RestRequest, conversationId: string, patience: number): Promise<void> {
  // Whichever comes first ends the wait and removes the other two, so repeated rounds leave no
  // timers or listeners behind. As end needs all three constants, neither subscription may call it
  // while subscribing.
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      forget();
      forgetTyping();
      resolve();
    };
    const timer = setTimeout(end, patience);
    const forget = world.onChange(end);
    // Only the team's typing in this conversation counts, as the state doesn't report the client's
    // own.
    const forgetTyping = onTyping(world, (id, side) => id === conversationId && side === 'team' && end());
  });
}

export default restDomain(
  {
    'GET /:token': (request) => {
      // Repeats the check of conversationOf, because whoever opens an expired link should get a
      // readable page instead of a thrown Refusal.
      const [conversation] = request.tables.conversationsWithToken(request.params.token!);
      if (!conversation || !opensConversation(request.world, conversation))
        return { ...clientPage('Link expired', `<p>${LINK_ENDED}</p>`), status: 404 };
      const { businessId, sentTo } = conversation;
      return chatPage(request.tables.businesses.need(businessId).name, Boolean(sentTo?.includes('@')));
    },

    /** Answers at once with what the page doesn't know yet, else as soon as there is something. */
    'GET /:token/state': async (request) => {
      // Notes the visit once per request. stateFor looks the conversation up again in each round,
      // so a link that ends during the wait gives a 404.
      const { id } = visitedConversation(request);
      const known = request.query.get('known');
      const end = Date.now() + PATIENCE_MS;
      for (;;) {
        const state = stateFor(request);
        const version = createHash('sha1').update(JSON.stringify(state)).digest('base64url');
        // At the deadline the known version goes out again, and the page answers it with its next
        // question.
        if (version !== known || Date.now() >= end) return json({ version, ...state });
        // No event reports that somebody has stopped typing, so it has to look again soon.
        await somethingNew(request, id, state.isTyping ? TYPING_MS / 4 : PATIENCE_MS);
      }
    },

    'POST /:token/messages': async (request) => {
      // A closed conversation is refused before the form and its files are read.
      const conversation = openConversation(request);
      const form = await readForm(request);
      const key = String(form.get('key') ?? '');
      const text = String(form.get('text') ?? '');
      // Decides who is writing. The client gets an answer from the assistant; for anyone else the
      // team is warned and the assistant paused.
      const isClient = mayRead(request, conversation);
      if (!isClient) warnTeam(request.world, conversation, key, text);
      // The page repeats the key when it sends the same message again. An empty key is passed on
      // as null.
      const message = write(request.world, conversation, {
        clientMessageId: key || null,
        senderType: SENDER_TYPE.CLIENT,
        senderId: null,
        body: { type: MESSAGE_BODY_TYPE.CONTENT, text },
        attachments: await takeFiles(request.tables, conversation.businessId, form),
      });
      // leaveToTeam gets the conversation looked up before the message was written, and takes
      // clientReadAt from it.
      if (isClient) letAnswer(request.world, conversation, message);
      else leaveToTeam(request.world, conversation);
      return noContent();
    },

    'POST /:token/open': (request) => {
      // If no first phone is awaited, this succeeds without admitting anyone. The page then asks
      // for the state again and learns from it whether a code is needed.
      const conversation = conversationOf(request);
      return awaitsFirstPhone(request.tables, conversation)
        ? admitFirstPhone(request, conversation)
        : noContent();
    },

    'POST /:token/code': (request) => {
      // Works with the link alone, since the code is what the browser still lacks.
      if (!sendLinkCode(request.world, conversationOf(request)))
        throw new Refusal(429, 'We’ve sent you several codes already. Please try again in an hour.');
      return noContent();
    },

    'POST /:token/proof': (request) => {
      // Object() turns a missing body into an empty object, so a missing code is checked as ''.
      const { code } = Object(request.body) as Record<string, unknown>;
      const conversation = conversationOf(request);
      const outcome = takeLinkCode(request.world, conversation, String(code ?? ''));
      if (outcome === 'WRONG_CODE') throw new Refusal(422, 'This isn’t the code that we’ve sent.');
      // Any outcome besides a wrong or an accepted code means that the client needs a new one.
      if (outcome !== 'ACCEPTED')
        throw new Refusal(422, 'This code no longer works. Please ask for a new one.');
      return { ...noContent(), headers: noteProof(request, conversation) };
    },

    'POST /:token/choice': (request) => {
      // Called for its refusal: the client must have proven themselves, and the next line adds
      // that the conversation is still open.
      provenConversation(request);
      const { id } = openConversation(request);
      const { messageId, optionId = '' } = Object(request.body) as Record<string, string>;
      const message = request.tables.conversationMessages.need(messageId);
      const option = message.body.options?.find((one) => one.id === optionId);
      // The message is looked up by its id alone, so it has to be checked that it belongs to the
      // conversation of this link.
      if (message.conversationId !== id || !option) throw new Refusal(422, 'This option isn’t available.');
      // A second click succeeds but neither changes the first choice nor gets another answer.
      if (message.body.chosenOptionId) return noContent();
      choose(request.world, message, option.id);
      answerChoice(request.world, id, option);
      return noContent();
    },

    'POST /:token/typing': (request) => {
      // With the indicator switched off, the request still succeeds and nothing is noted.
      const { id, businessId } = provenConversation(request);
      if (chatSettingOf(request.tables, businessId).isTypingIndicatorEnabled)
        noteTyping(request.world, id, 'client');
      return noContent();
    },

    'POST /:token/read': (request) => {
      // Changes something only if there is news: read at 10:00 with a last message of 10:05 moves
      // clientReadAt to now, while a last message of 9:55 leaves it.
      const { id, clientReadAt, lastMessageAt } = provenConversation(request);
      if (!clientReadAt || Date.parse(clientReadAt) < Date.parse(lastMessageAt))
        changeConversation(request.world, id, { clientReadAt: request.world.clock.now().toString() });
      return noContent();
    },
  },
  '/client-messages',
);
