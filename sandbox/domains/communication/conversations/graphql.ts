/*
 * Answers the inbox's GraphQL queries, mutations and subscriptions. Reads ask for the message
 * rights and look only at the visitor's own business, while writes on behalf of the salon ask for
 * the right to manage conversations. Mutations hand back plain records, from which the type
 * resolvers further down work out names, file addresses and paging when a field is requested. Open
 * subscriptions are fed by the changes that the world publishes, not by the mutations' answers.
 */
import { changeClients } from '#sandbox/engines/clients/changeClients.ts';
import { mistakesIn, spaced } from '#sandbox/engines/clients/clientDetails.ts';
import { presentClient } from '#sandbox/engines/clients/presentClient.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import {
  answersChats,
  MESSAGE_BODY_TYPE,
  RECEPTIONIST_STATUS,
  SENDER_TYPE,
  type ConnectConversationStatus,
} from '#src/communication/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { appointmentMessages } from './appointmentMessages.ts';
import { confirmUpload, prepareUpload } from './attachments.ts';
import { inboxEvents, typingOf } from './events.ts';
import { type Attachment, type Conversation, type Message, isUnread } from '#sandbox/model/conversations.ts';
import { MESSAGE_RIGHTS } from '#sandbox/engines/conversations/sendLink.ts';
import { noteTyping } from '#sandbox/engines/conversations/typing.ts';
import {
  changeConversation,
  chatSettingOf,
  conversationWith,
  openWith,
  write,
} from '#sandbox/engines/conversations/writing.ts';

type Input<Fields> = { input: Fields };

/**
 * Callers ignore the result, so this guards them only by throwing, and it has to come before they
 * read anything.
 */
export const demandSight = ({ demand }: Visit) => demand(...MESSAGE_RIGHTS);

/** The conversation that a write is aimed at. */
function managed(visit: Visit, id: string): Conversation {
  // The right is asked for before the lookup, so somebody without it gets the same refusal whether
  // or not the id exists.
  visit.demand('MANAGE_CUSTOMER_CONNECT');
  return visit.own(visit.tables.conversations, id);
}

const answer = (conversation: Conversation) => ({ conversation });

/** Any message from the team pauses the receptionist, because the client now has a person to talk to. */
const afterAnswering = ({ receptionistStatus }: Conversation): Partial<Conversation> =>
  receptionistStatus ? { receptionistStatus: RECEPTIONIST_STATUS.PAUSED } : {};

/**
 * A sender type that has no entry here ends up with an empty name in `senderName`.
 */
const senderNames: Record<string, (message: Message, visit: Visit) => string> = {
  [SENDER_TYPE.TEAM]({ senderId }, { tables }) {
    return fullNameOf(tables.employees.get(senderId));
  },
  [SENDER_TYPE.CLIENT]({ conversationId }, visit) {
    // The client is found through the conversation, because the client's messages carry no sender
    // id. If either record is gone, the name is empty.
    const client = visit.tables.clients.get(visit.tables.conversations.get(conversationId)?.clientId);
    return client ? clientNames(visit)(client) : '';
  },
  [SENDER_TYPE.RECEPTIONIST]: ({ senderId }, { tables }) => tables.receptionists.get(senderId)?.name ?? '',
};

export default {
  Query: {
    CustomerConnect_customerConnectFeature: (_, _args, visit) => {
      visit.admit();
      // Only an explicit false switches the feature off; a setting that is undefined counts as
      // enabled.
      return { isEnabled: visit.world.outside.clientMessages !== false };
    },
    CustomerConnect_conversations(
      _,
      { status, first }: { status: ConnectConversationStatus; first: number },
      visit,
    ) {
      demandSight(visit);
      // The list is looked up by business id and status, joined by a space. There is no cursor: a
      // `first` of 20 with a total of 45 reports a next page, and the caller gets further by
      // asking for a larger `first`.
      const { rows, total } = visit.tables.conversationList(`${visit.workspace.id} ${status}`, {
        descending: true,
        limit: first,
      });
      return { edges: rows.map((node) => ({ node })), pageInfo: { hasNextPage: total > first } };
    },
    CustomerConnect_conversation(_, { id }: { id: string }, visit) {
      demandSight(visit);
      const conversation = visit.tables.conversations.get(id);
      // A conversation of another business gives null, just as an unknown id does, so the answer
      // doesn't reveal that it exists.
      return conversation?.businessId === visit.workspace.id ? conversation : null;
    },
    CustomerConnect_conversationByCustomer(_, { customerId }: { customerId: string }, visit) {
      demandSight(visit);
      const conversation = conversationWith(visit.tables, customerId);
      return conversation?.businessId === visit.workspace.id ? conversation : null;
    },
    CustomerConnect_unreadConversationsCount(_, _args, visit) {
      demandSight(visit);
      return visit.tables.unreadConversationsOf(visit.workspace.id).length;
    },
  },

  CustomerConnect_Conversation: {
    // `toEvent` sets `isOfNobody` on read receipts, and this is where it takes effect: the client
    // isn't even looked up.
    customer: ({ clientId, isOfNobody }: Conversation & { isOfNobody?: true }, _args, { tables }) =>
      isOfNobody ? null : tables.clients.get(clientId),
    lastMessage: ({ lastMessageId }: Conversation, _args, { tables }) =>
      tables.conversationMessages.get(lastMessageId) ?? null,
    isUnread,
    // With read receipts turned off the time is withheld here, though the record still holds it.
    customerReadAt: ({ businessId, clientReadAt }: Conversation, _args, { tables }) =>
      chatSettingOf(tables, businessId).isReadReceiptsEnabled ? clientReadAt : null,
    // Pages backwards through the conversation. Of 50 messages, a `first` of 20 without `before`
    // gives indexes 30 to 49. Passing the id of the message at index 30 as `before` then gives 10
    // to 29, with `hasPreviousPage` still true because the start is 10.
    messages(conversation: Conversation, { first, before }: { first: number; before?: string }, visit) {
      const all = visit.tables.messagesIn(conversation.id);
      const end = before ? all.findIndex((message) => message.id === before) : all.length;
      const start = Math.max(0, end - first);
      // An unknown `before` makes `end` -1. Without the lower bound, slice would read that as "all
      // but the last"; with it the page is empty and `hasPreviousPage` is false.
      const page = all.slice(start, Math.max(0, end));
      // The appointment messages are given the page's limits: its first message, and the one right
      // after it. The latter is undefined when the page reaches the end of the list, and the
      // former when the page is empty.
      return {
        edges: page.map((node) => ({ node })),
        hasPreviousPage: start > 0,
        appointmentMessages: appointmentMessages(visit, conversation, page[0], all[end]),
      };
    },
  },

  CustomerConnect_Message: {
    // Messages from the client can be stored with a null sender, so their id comes from the
    // conversation instead.
    senderId: ({ senderType, senderId, conversationId }: Message, _args, { tables }) =>
      senderType === SENDER_TYPE.CLIENT ? tables.conversations.get(conversationId)?.clientId : senderId,
    senderName: (message: Message, _args, visit) => senderNames[message.senderType]?.(message, visit) ?? '',
    // The order of the spreads matters. The defaults come first, so that each body has a value for
    // these fields whatever its type; the body's own values replace them; and a system message's
    // text comes last, because what is stored is a phrase that `words.say` fills with `values` at
    // each read.
    body: ({ body }: Message, _args, { words }) => ({
      appointmentId: null,
      bookingId: null,
      appointmentStatus: null,
      appointmentStart: null,
      options: [],
      chosenOptionId: null,
      ...body,
      ...(body.type === MESSAGE_BODY_TYPE.SYSTEM && { text: words.say(body.text, ...(body.values ?? [])) }),
    }),
  },
  CustomerConnect_MessageOption: { detail: ({ detail }: { detail?: string }) => detail ?? null },
  CustomerConnect_Attachment: {
    url: ({ id }: Attachment, _args, visit) => fileAddress(visit, id),
  },
  Customers_Customer: {
    avatar: ({ photoId }: Client, _args, visit) => photoId && { thumbUrl: fileAddress(visit, photoId) },
  },

  Mutation: {
    CustomerConnect_sendMessage(
      _,
      {
        input,
      }: Input<{
        conversationId?: string;
        customerId?: string;
        clientMessageId: string;
        text: string;
        attachmentIds: string[];
      }>,
      visit,
    ) {
      const { world, tables, demand, own, employee } = visit;
      demand('MANAGE_CUSTOMER_CONNECT');
      const { clientMessageId, text, attachmentIds } = input;
      // Each file has to pass `own`, so a message can't carry an attachment by its bare id.
      const attachments = attachmentIds.map((id) => own(tables.messageAttachments, id));
      // Text made only of spaces counts as empty, but a file alone is enough. This check precedes
      // `openWith`, so an empty message is refused before a conversation is opened for it. The
      // text itself is stored untrimmed.
      if (!text.trim() && !attachments.length) throw new Refusal(422, 'Write a message or add a file.');
      // If both ids are given, the conversation's wins and the client's is ignored.
      const conversation = input.conversationId
        ? own(tables.conversations, input.conversationId)
        : openWith(world, presentClient(visit, input.customerId ?? ''));
      // The pause is stored before `write` runs, so the message never meets a receptionist who is
      // still leading. Where no receptionist status is set, the patch is empty and it stays unset.
      tables.conversations.change(conversation.id, afterAnswering(conversation));
      const message = write(world, conversation, {
        clientMessageId,
        senderType: SENDER_TYPE.TEAM,
        senderId: employee.id,
        body: { type: 'content', text },
        attachments,
      });
      // The record is read again, because the pause and `write` come after it was fetched.
      return { conversation: tables.conversations.need(conversation.id), message };
    },

    CustomerConnect_prepareUpload(_, { input }: Input<{ type: string; size: number }>, visit) {
      visit.demand('MANAGE_CUSTOMER_CONNECT');
      return prepareUpload(visit, input);
    },
    CustomerConnect_confirmUpload(_, { input }: Input<{ uploadId: string }>, visit) {
      visit.demand('MANAGE_CUSTOMER_CONNECT');
      return { attachment: confirmUpload(visit, input.uploadId) };
    },

    // Anybody who may read the conversation marks it as read for the whole team.
    CustomerConnect_markConversationAsRead(_, { input }: Input<{ id: string }>, visit) {
      demandSight(visit);
      const conversation = visit.own(visit.tables.conversations, input.id);
      // A conversation that is read already keeps its earlier `teamReadAt`.
      if (!isUnread(conversation)) return answer(conversation);
      const teamReadAt = visit.world.clock.now().toString();
      return answer(
        changeConversation(visit.world, input.id, { unreadCount: 0, isMarkedUnread: false, teamReadAt }),
      );
    },
    CustomerConnect_markConversationAsUnread(_, { input }: Input<{ id: string }>, visit) {
      demandSight(visit);
      const { id } = visit.own(visit.tables.conversations, input.id);
      // Sets only the mark. The count and `teamReadAt` stay, and reading the conversation later
      // clears the mark again. As with marking as read, the right to see messages is enough.
      return answer(changeConversation(visit.world, id, { isMarkedUnread: true }));
    },
    CustomerConnect_changeConversationStatus(
      _,
      { input }: Input<{ id: string; status: ConnectConversationStatus }>,
      visit,
    ) {
      const { id } = managed(visit, input.id);
      return answer(changeConversation(visit.world, id, { status: input.status }));
    },

    CustomerConnect_takeOverConversation(_, { input }: Input<{ id: string }>, visit) {
      const { id } = managed(visit, input.id);
      // Brings the same pause as a message from the team, without one being written.
      return answer(changeConversation(visit.world, id, { receptionistStatus: RECEPTIONIST_STATUS.PAUSED }));
    },
    CustomerConnect_resumeReceptionist(_, { input }: Input<{ id: string }>, visit) {
      const { id, businessId } = managed(visit, input.id);
      // One receptionist of the business with chats among the enabled channels is enough.
      // Otherwise the status is left as it was, so that no conversation waits for an answer from
      // nobody.
      if (!visit.tables.receptionistsOf(businessId).some((one) => answersChats(one.enabledChannels)))
        throw new Refusal(422, 'There’s no receptionist to answer.');
      return answer(changeConversation(visit.world, id, { receptionistStatus: RECEPTIONIST_STATUS.LEADING }));
    },

    CustomerConnect_markMessageAsSafe(
      _,
      { input }: Input<{ conversationId: string; messageId: string }>,
      visit,
    ) {
      const { id, businessId } = managed(visit, input.conversationId);
      const { conversationMessages } = visit.tables;
      const known = visit.own(conversationMessages, input.messageId);
      // `own` finds the message by its own id, so only this comparison ties it to the conversation
      // that was named.
      if (known.conversationId !== id) throw new Refusal(404, 'This message isn’t in this conversation.');
      const message = conversationMessages.change(known.id, { isUnsafe: false });
      // The change is published under the conversation, with the message as the second id.
      // `toEvent` then reports a changed message; published under `conversationMessages` it would
      // be announced as a new one.
      visit.world.publish({ table: 'conversations', businessId, ids: [id, message.id] });
      return { message };
    },

    CustomerConnect_indicateTyping(_, { input }: Input<{ conversationId: string }>, visit) {
      const { id, businessId } = managed(visit, input.conversationId);
      // With the indicator turned off nothing is noted, and the caller gets a `success` of false
      // instead of an error. Typing is noted for the team's side, which `typingOf` doesn't pass
      // on, so the team isn't told of its own typing.
      const success = chatSettingOf(visit.tables, businessId).isTypingIndicatorEnabled;
      if (success) noteTyping(visit.world, id, 'team');
      return { success };
    },

    CustomerConnect_updateContactDetails(
      _,
      { input }: Input<{ id: string; email?: string | null; contactNumber?: string | null }>,
      visit,
    ) {
      visit.demand('MANAGE_CUSTOMER_CONNECT');
      // Managing conversations isn't enough here: whoever changes contact details must also be
      // allowed to see them.
      visit.demand('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
      const { id, email, contactNumber } = input;
      const mistakes = mistakesIn({ email, contactNumber }, false);
      if (mistakes.length) throw refusedForm(mistakes);
      // A detail that is undefined in the input is left out of the patch, whereas an email of null
      // is part of it. The function takes and returns lists, hence the single id and the
      // destructuring.
      const [customer] = changeClients(visit, [id], () => ({
        ...(email !== undefined && { email }),
        ...(contactNumber !== undefined && { mobileNumber: spaced(contactNumber) ?? null }),
      }));
      return { customer };
    },
  },

  Subscription: {
    CustomerConnect_providerSubscription(_, _args, visit) {
      // Refuses at the start whoever lacks the rights. `inboxEvents` asks again at each change,
      // since this check runs only once per connection.
      demandSight(visit);
      return inboxEvents(visit);
    },
    CustomerConnect_customerTyping(_, { conversationId }: { conversationId: string }, visit) {
      demandSight(visit);
      // `typingOf` compares nothing but the conversation's id, so its ownership has to be settled
      // here.
      return typingOf(visit, visit.own(visit.tables.conversations, conversationId).id);
    },
  },
} satisfies Resolvers;
