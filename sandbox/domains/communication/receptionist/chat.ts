// The receptionist's part in conversations with clients.
import type { Conversation, Message } from '#sandbox/model/conversations.ts';
import { changeConversation, openWith, write } from '#sandbox/engines/conversations/writing.ts';
import { offersAt } from '#sandbox/engines/calendar/onlineOffers.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  CONVERSATION_STATUS,
  MESSAGE_BODY_TYPE,
  RECEPTIONIST_STATUS,
  SENDER_TYPE,
} from '#src/communication/wire.ts';
import { speakingTo, whoAnswersChat } from './agents.ts';
import type { Receptionist } from './model.ts';
import { choiceInstead, optionIn } from './choosing.ts';
import { answer, replyToChoice } from './reply.ts';
import type { Choice, Reply, Talk } from './talk.ts';
import { replyTo, todayOf } from './replyTo.ts';
import { isAllKnown, isNo, wants } from './understanding.ts';
import { payFor } from './usage.ts';

/** The location that the client usually visits. */
function placeOf({ tables }: World, { businessId, clientId }: Conversation): string {
  const known = tables.latestAppointmentsOfClient(clientId).at(-1)?.locationId;
  const places = tables.locationsOf(businessId).filter(({ deletedAt }) => !deletedAt);
  return (places.find(({ id }) => id === known) ?? places[0])!.id;
}

/**
 * Nothing while the team has taken over. If no receptionist can answer any more, for example without a balance, the
 * team has to.
 */
function talkIn(world: World, conversation: Conversation, about?: string): Talk | undefined {
  const { id, businessId, clientId, sentTo, receptionistStatus, unreadCount } = conversation;
  if (receptionistStatus !== RECEPTIONIST_STATUS.LEADING) return undefined;
  const locationId = placeOf(world, conversation);
  const agent = whoAnswersChat(world, businessId, locationId, true);
  const client = world.tables.clients.need(clientId);
  if (agent) return { world, agent: speakingTo(agent, client), locationId, client, address: sentTo, about };
  changeConversation(world, id, {
    receptionistStatus: RECEPTIONIST_STATUS.PAUSED,
    unreadCount: Math.max(unreadCount, 1),
  });
  return undefined;
}

function say({ world, agent }: Talk, conversation: Conversation, reply: Reply) {
  const { text, type = MESSAGE_BODY_TYPE.CONTENT, options, isHandedOver } = reply;
  const sender = { senderType: SENDER_TYPE.RECEPTIONIST, senderId: agent.id } as const;
  payFor(world, agent.businessId, 'messages', 1);
  write(world, conversation, { ...sender, body: { type, text, ...(options && { options }) } });
  if (!isHandedOver) return;
  write(world, conversation, { ...sender, body: { type: MESSAGE_BODY_TYPE.ESCALATION, text: '' } });
  changeConversation(world, conversation.id, {
    receptionistStatus: RECEPTIONIST_STATUS.PAUSED,
    unreadCount: 1,
  });
}

interface Caller {
  client: Client;
  locationId: string;
  /** The caller's last words. */
  said: string;
}

/** Leaves a client's call for whoever reads the messages: only few people see the receptionist's calls. */
export function askToCallBack(world: World, agent: Receptionist, { client, locationId, said }: Caller) {
  const { tables } = world;
  const conversation = openWith(world, client);
  const { id, receptionistStatus } = conversation;
  tables.conversations.change(id, {
    receptionistStatus: receptionistStatus && RECEPTIONIST_STATUS.PAUSED,
  });
  write(world, conversation, {
    senderType: SENDER_TYPE.RECEPTIONIST,
    senderId: agent.id,
    body: {
      type: MESSAGE_BODY_TYPE.SYSTEM,
      text: 'Called $1. Please call back: “$2”',
      values: [tables.locations.need(locationId).name, said],
    },
  });
}

/**
 * If a client writes in a new conversation or a closed one, the receptionist takes the lead, if there is one.
 * `conversation` is its state before that.
 */
export function beginLeading(world: World, conversation: Conversation) {
  const { id, businessId, status, lastMessageId } = conversation;
  if (status !== CONVERSATION_STATUS.CLOSED && lastMessageId) return;
  if (!whoAnswersChat(world, businessId, placeOf(world, conversation))) return;
  world.tables.conversations.change(id, { receptionistStatus: RECEPTIONIST_STATUS.LEADING });
}

/** Marks what the client has chosen. */
export function choose(world: World, { id, businessId, conversationId, body }: Message, optionId: string) {
  world.tables.conversationMessages.change(id, { body: { ...body, chosenOptionId: optionId } });
  world.publish({ table: 'conversations', businessId, ids: [conversationId, id] });
}

/** Once the team has taken over, it reads what the client has pressed. */
export function answerChoice(world: World, conversationId: string, { id, label }: Choice) {
  const conversation = world.tables.conversations.need(conversationId);
  const talk = talkIn(world, conversation);
  if (talk) say(talk, conversation, replyToChoice(talk, id));
  else
    write(world, conversation, {
      senderType: SENDER_TYPE.CLIENT,
      senderId: null,
      body: { type: MESSAGE_BODY_TYPE.CONTENT, text: label },
    });
}

/** What the client was asked last, if their message comes straight after it. */
function questionBefore({ tables }: World, { id, conversationId }: Message): Message | undefined {
  const messages = tables.messagesIn(conversationId);
  const before = messages[messages.findIndex((one) => one.id === id) - 1];
  const isOpen = before?.senderType === SENDER_TYPE.RECEPTIONIST && !before.body.chosenOptionId;
  return isOpen && before.body.options ? before : undefined;
}

/** “How much is it?” is about the service of which a day or time was offered. */
function withService({ world, locationId }: Talk, text: string, asked: Message | undefined) {
  const [, levelId] = /(?:^|\|)(?:day|time)\|(\w+)/.exec(asked?.body.options?.[0]?.id ?? '') ?? [];
  const { tables } = world;
  const offer = offersAt(tables, tables.locations.need(locationId)).find(({ level }) => level.id === levelId);
  return offer && wants(text, 'aPrice') && isAllKnown(text, () => false) ? `${text} ${offer.name}` : text;
}

/**
 * Typing an answer counts as pressing its button, but not on the page of a visit (`about`): only the chat is sure to be the
 * client's own. A message that arrives twice is only answered once.
 */
export function answerMessage(world: World, message: Message, about?: string) {
  const { id, conversationId, body } = message;
  const conversation = world.tables.conversations.need(conversationId);
  const talk = talkIn(world, conversation, about);
  if (!talk || conversation.lastMessageId !== id) return;
  const asked = about ? undefined : questionBefore(world, message);
  const chosen = asked && optionIn(asked.body, body.text);
  if (asked && chosen) {
    choose(world, asked, chosen.id);
    answerChoice(world, conversationId, chosen);
  } else if (asked && isNo(body.text))
    say(talk, conversation, answer('All right, I’ll leave everything as it is.'));
  else {
    const instead = asked && choiceInstead(asked.body, body.text, todayOf(talk));
    say(
      talk,
      conversation,
      instead ? replyToChoice(talk, instead) : replyTo(talk, withService(talk, body.text, asked)),
    );
  }
}
