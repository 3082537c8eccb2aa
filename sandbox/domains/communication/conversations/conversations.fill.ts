/*
 * Fills the main salon with conversations, one for each of its first clients, 60 unless the counts
 * say otherwise. fill gives a client a plain dialogue or, at a few places in the list, a special
 * case, whose ids it records by name in `cases`. talk then puts the client's last booking into the
 * words, dates the messages backwards from now, and adds the conversation after them. The place in
 * the list decides age, status and unread count, so moving a case changes these, too.
 */
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import {
  CONVERSATION_STATUS,
  MESSAGE_BODY_TYPE,
  RECEPTIONIST_STATUS,
  SENDER_TYPE,
} from '#src/communication/wire.ts';
import { appointmentBody } from './appointmentMessages.ts';
import {
  CHATTY,
  DIALOGUES,
  ESCALATED,
  LED_BY_RECEPTIONIST,
  WITH_UNSAFE_LINK,
  type Line,
} from './dialogues.ts';
import type { Conversation, Message } from '#sandbox/model/conversations.ts';
import { clientSidePath } from '#sandbox/engines/conversations/sendLink.ts';
import { newConversation, RISKY } from '#sandbox/engines/conversations/writing.ts';

const MINUTE = 60_000;

/** Between two messages of a conversation. */
const PAUSE = 4 * MINUTE;

/**
 * Keyed by the letters that start the lines in dialogues.ts.
 */
const SENDERS = { c: SENDER_TYPE.CLIENT, t: SENDER_TYPE.TEAM, a: SENDER_TYPE.RECEPTIONIST } as const;

/** More and more minutes ago: the first ones today, the last ones weeks back. */
const minutesAgo = (index: number) => 3 + index + Math.round(Math.min(index, 60) ** 2.6 * 1.7);

/** This many of the latest conversations are unread, if the client wrote last. */
const UNREAD = 12;

/**
 * That is 16, 20, 24 and so on, 11 of 60 conversations. None of them is at a place that can be
 * unread.
 */
const isClosed = (index: number) => index > UNREAD && index % 4 === 0;

interface Talk {
  lines: readonly Line[];
  /** A message after the lines of the dialogue. */
  end?: Pick<Message, 'senderType' | 'body'>;
  /**
   * Applied last, so these win over what talk works out.
   */
  changes?: Partial<Conversation>;
}

/** By their place in the list; the names are those of the salon's `cases`. */
const SPECIAL: Record<number, Talk & { name: string; isWithBlocked?: true }> = {
  0: { name: 'an unread conversation', lines: DIALOGUES[0]! },
  2: {
    name: 'a conversation led by the receptionist',
    lines: LED_BY_RECEPTIONIST,
    end: {
      senderType: SENDER_TYPE.RECEPTIONIST,
      body: {
        type: 'slot_selection',
        text: 'These times are available tomorrow:',
        options: ['10:00', '13:30', '16:15'].map((label) => ({ id: label, label })),
      },
    },
    changes: { receptionistStatus: RECEPTIONIST_STATUS.LEADING },
  },
  4: {
    name: 'an escalated conversation',
    lines: ESCALATED,
    end: { senderType: SENDER_TYPE.RECEPTIONIST, body: { type: MESSAGE_BODY_TYPE.ESCALATION, text: '' } },
    changes: { receptionistStatus: RECEPTIONIST_STATUS.PAUSED, unreadCount: 1 },
  },
  6: { name: 'a conversation with an unsafe link', lines: WITH_UNSAFE_LINK },
  8: { name: 'a conversation with a blocked client', lines: DIALOGUES[3]!, isWithBlocked: true },
  10: { name: 'a long conversation', lines: CHATTY },
};

/** The words filled into a dialogue: what the client last booked, and with whom. */
function wordsFor(site: Site, client: Client) {
  const { tables, business } = site;
  const visit = tables.latestAppointmentsOfClient(client.id).at(-1);
  const [booking] = visit ? tables.bookingsOf(visit.id) : [];
  // A client without an appointment has no booking. The salon's first employee and a haircut then
  // fill the gaps.
  const member = tables.employees.get(booking?.employeeId) ?? tables.employeesOf(business.id)[0]!;
  const words: Record<string, string> = {
    client: client.firstName,
    member: member.firstName,
    service: booking ? serviceOf(tables, booking.pricingLevelId).service.name.toLowerCase() : 'haircut',
  };
  // "Hi $client" becomes "Hi Ada"; an unknown word stays, without its dollar sign.
  const fill = (text: string) => text.replaceAll(/\$(\w+)/g, (_, word: string) => words[word] ?? word);
  /** A time that the client can press, and that the receptionist then books. */
  const idOfTime = (time: string) =>
    `time|${booking?.pricingLevelId ?? ''}|${site.day(1)}|${toSeconds(time)}`;
  return { visit, memberId: member.id, fill, idOfTime };
}

function talk(site: Site, client: Client, index: number, { lines, end, changes }: Talk): Conversation {
  const { tables, business, clock } = site;
  const { visit, memberId, fill, idOfTime } = wordsFor(site, client);
  // Taken before the conversation exists, because the messages point to it, and the conversation
  // in turn needs the id of its last message.
  const id = tables.conversations.newId(business.id);
  const messages: Pick<Message, 'senderType' | 'body'>[] = lines.map(([speaker, line]) => ({
    senderType: SENDERS[speaker],
    body: { type: MESSAGE_BODY_TYPE.CONTENT, text: fill(line) },
  }));
  // In SPECIAL the ids of the options are just labels such as "10:00". They are replaced by ids
  // that carry the service, the day and the time.
  const options = end?.body.options?.map(({ label }) => ({ id: idOfTime(label), label }));
  // An ending of its own wins. Otherwise the conversations at 5, 10, 15 and so on end with the
  // client's appointment, if there is one.
  if (end) messages.push({ ...end, body: { ...end.body, ...(options && { options }) } });
  else if (visit && index % 5 === 0 && index > 0)
    messages.push({ senderType: SENDER_TYPE.TEAM, body: appointmentBody(tables, visit) });

  // At place 10 this is 3 + 10 + 677 = 690 minutes ago, about half a day.
  const latest = clock.milliseconds - minutesAgo(index) * MINUTE;
  // The last message gets the latest time, and each one before it is four minutes older: the three
  // messages at place 0 are 11, 7 and 3 minutes old.
  const written = messages.map((message, place) =>
    tables.conversationMessages.add({
      id: tables.conversationMessages.newId(business.id),
      businessId: business.id,
      conversationId: id,
      clientMessageId: null,
      senderId: message.senderType === SENDER_TYPE.TEAM ? memberId : null,
      sentAt: Temporal.Instant.fromEpochMilliseconds(
        Math.round(latest - (messages.length - 1 - place) * PAUSE),
      ).toString(),
      attachments: [],
      isUnsafe: message.senderType === SENDER_TYPE.CLIENT && RISKY.test(message.body.text),
      ...message,
    }),
  );
  const last = written.at(-1)!;
  // Counts the client's lines since somebody else wrote: c, t, c gives 3 - 1 - 1 = 1. If only the
  // client wrote, findLastIndex gives -1 and all lines count. An `end` doesn't count, which is why
  // the escalated case sets its unreadCount itself.
  const unread = lines.length - 1 - lines.findLastIndex(([speaker]) => speaker !== 'c');
  return tables.conversations.add({
    ...newConversation(client, id, last.sentAt),
    sentTo: client.mobileNumber ?? client.email,
    status: isClosed(index) ? CONVERSATION_STATUS.CLOSED : CONVERSATION_STATUS.OPEN,
    lastMessageId: last.id,
    clientReadAt: index % 3 ? last.sentAt : written[0]!.sentAt,
    teamReadAt: last.sentAt,
    unreadCount: index < UNREAD ? unread : 0,
    ...changes,
  });
}

export default {
  tables: ['conversations', 'conversationMessages'],
  salons: ['main'],
  fill(site) {
    const { tables, business, cases, counts } = site;
    // Once the clients have their tags, the salon's special clients exist, too.
    const hasCases = tables.clientTags.size > 0;
    const all = tables.clientsOf(business.id);
    const blocked = hasCases ? all.find((client) => client.blocked) : undefined;
    // The dialogues address clients by first name, so those without one are left out. Blocked
    // clients appear only in the case made for them.
    const clients = all.filter((client) => !client.blocked && client.firstName);

    for (const [index, client] of clients.slice(0, counts.conversations ?? 60).entries()) {
      const special = SPECIAL[index];
      if (!special) {
        // Goes round the twelve dialogues: place 13 takes DIALOGUES[1].
        talk(site, client, index, { lines: DIALOGUES[index % DIALOGUES.length]! });
        continue;
      }
      const length = special.lines === CHATTY ? (counts.messages ?? 90) : special.lines.length;
      const lines = Array.from({ length }, (_, line) => special.lines[line % special.lines.length]!);
      // As long as there is no blocked client to find, the regular one at this place takes the
      // part, so the case exists anyway.
      const partner = special.isWithBlocked ? (blocked ?? client) : client;
      const { id, clientId, token } = talk(site, partner, index, { ...special, lines });
      cases[special.name] = { conversationId: id, clientId, clientSide: clientSidePath(token) };
    }
  },
} satisfies Filling;
