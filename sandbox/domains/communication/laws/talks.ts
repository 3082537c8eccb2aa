// Clients ask, chat and call, and the team writes to them.
import { linksOfVisit } from '#sandbox/engines/calendar/linksOfVisit.ts';
import { hiddenIn } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { partOf } from '#sandbox/domains/communication/client-page/openChat.ts';
import { noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { CLIENT_COOKIE } from '#sandbox/http/cookies.ts';
import { type Crowd, keyOf } from './crowd.ts';

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** Who was promised an answer by the team. */
    awaits?: string | null;
    /** Who has the chat open. */
    isInChat?: string;
    /** To whom the team has written. */
    writesTo?: string;
    /** The conversation that somebody of the team has read. */
    hasRead?: string;
    /** The last words of the assistant. */
    agreed?: { client: string | null; text: string };
  }
}

const REQUESTS = [
  'I’d like a Blow-dry',
  'I need to cancel my appointment',
  'I’d like to move my appointment',
  'I want to talk to somebody',
];

const FORMS = '/services/consultation-forms';

interface ChatMessage {
  id: string;
  isOwn: boolean;
  type: string;
  text: string;
  options?: { id: string }[];
}

interface CallLine {
  speaker: string;
  text: string;
}

/** The clients' phones have shown the code that opens their conversations. */
const PHONE = { cookie: `${CLIENT_COOKIE}=phone` };

/** Posts to the chat that a link opens, as its page does. */
const post = (link: string, part: string, body: FormData | Blob) =>
  fetch(partOf(link, part), { method: 'POST', body, headers: PHONE });

function write(link: string, text: string) {
  const body = new FormData();
  body.set('key', crypto.randomUUID());
  body.set('text', text);
  return post(link, 'messages', body);
}

async function lastMessage(link: string) {
  const answer = await fetch(partOf(link, 'state'), { headers: PHONE });
  return answer.ok ? ((await answer.json()) as { messages: ChatMessage[] }).messages.at(-1) : undefined;
}

/** Takes the first of all that the assistant offers, and gives its last words. */
async function agree(link: string) {
  let last = await lastMessage(link);
  for (
    let turn = 0;
    turn < 5 && last?.options?.length && !last.isOwn && last.type !== 'price_quote';
    turn++
  ) {
    const choice = JSON.stringify({ messageId: last.id, optionId: last.options[0]!.id });
    await post(link, 'choice', new Blob([choice], { type: 'application/json' }));
    last = await lastMessage(link);
  }
  // As the page does while somebody looks at it.
  await post(link, 'read', new Blob());
  return last && !last.isOwn ? last.text : '';
}

export function talk(salon: Salon, crowd: Crowd): Record<string, Action> {
  const { tables, known, page, send, mutate } = salon;
  const { below, pick, chance, somebody, newNumber, linkOf } = crowd;
  const isInCast = ({ clientId }: { clientId: string }) => known.cast.includes(clientId);
  const visitorOf = (link: string) =>
    tables.appointments.find(
      (one) => one.saveKey === keyOf(link) || linksOfVisit(one).some(({ key }) => key === keyOf(link)),
    )?.clientId;

  const linkToChat = () => {
    const link = linkOf(somebody(), '/client-messages/');
    const [conversation] = link ? tables.conversationsWithToken(keyOf(link)) : [];
    if (conversation?.sentTo) noteProof({ tables, headers: PHONE }, conversation);
    return link;
  };

  return {
    async 'a client asks on the page of their visit'() {
      const link = linkOf(somebody(), '/booked/');
      const html = link ? (await page(link)).html : '';
      if (!link || !html.includes('name="message"')) return;
      const message = pick(['Can I bring my dog?', 'I’m allergic to henna.', 'I’ll be ten minutes late.']);
      const form = hiddenIn(html.slice(html.indexOf('name="key"') - 60));
      const { to } = await page(link, { ...form, message });
      if (!to) return;
      const isPromised = (await page(new URL(to, link).href)).html.includes('will answer');
      return {
        did: 'a client asks on the page of their visit',
        concerns: [visitorOf(link)],
        awaits: isPromised ? visitorOf(link) : undefined,
      };
    },
    async 'a client writes in the chat'() {
      const link = linkToChat();
      const text = pick(['Thank you!', 'Do you have anything on Friday?', 'Is parking free?']);
      if (!link || !(await write(link, text)).ok) return;
      const { clientId } = tables.conversationsWithToken(keyOf(link))[0]!;
      const did = 'a client writes in the chat';
      return { did, concerns: [clientId], awaits: clientId, isInChat: clientId };
    },
    async 'a client chats with the assistant'() {
      const link = linkToChat();
      const clientId = link && tables.conversationsWithToken(keyOf(link))[0]?.clientId;
      const says = pick([...REQUESTS, 'My scalp is burning after the colour, what should I do now']);
      if (!clientId || !(await write(link, says)).ok) return;
      const answered = await agree(link);
      const isPromised = !answered || /colleague|team know/i.test(answered);
      return {
        did: `a client chats: ${says.split(' ').slice(0, 5).join(' ')}`,
        concerns: [clientId],
        isInChat: clientId,
        awaits: isPromised ? clientId : undefined,
        agreed: { client: clientId, text: answered },
      };
    },
    async 'a client calls'() {
      const client = somebody(({ mobileNumber }) => Boolean(mobileNumber));
      const says = pick([
        ...REQUESTS,
        'I’m running late, sorry, can you tell Priya please',
        'How much is a Blow-dry?',
      ]);
      const call = await salon.control('receptionist-call', {
        location: 'Marylebone',
        number: chance(0.1) ? newNumber() : client.mobileNumber,
        says: [says],
      });
      if (call.answeredBy !== 'receptionist') return;
      const lines: CallLine[] = call.transcript;
      const isPromised =
        /call you back|let the team know/.test(lines.at(-1)!.text) ||
        (lines.some(({ text }) => text.includes('let the team know')) && !call.transferredTo);
      const agreed = lines.findLast(
        ({ speaker, text }) => speaker === 'agent' && !/transferring|call you back/.test(text),
      );
      const caller = call.clientId ?? client.id;
      return {
        did: `a client calls: ${says.split(' ').slice(0, 4).join(' ')}`,
        concerns: [caller],
        awaits: isPromised ? caller : undefined,
        agreed: { client: call.clientId, text: agreed?.text ?? '' },
      };
    },
    async 'the team writes to a client'() {
      const waiting = pick(tables.unreadConversationsOf(SALON).filter(isInCast));
      const { id } = tables.clients.get(waiting?.clientId) ?? somebody();
      await mutate('CustomerConnect_sendMessage', {
        customerId: id,
        clientMessageId: crypto.randomUUID(),
        text: `Please come at ${10 + below(8)}:${String(below(60)).padStart(2, '0')}.`,
        attachmentIds: [],
      });
      return { did: 'the team writes to a client', concerns: [id], writesTo: id };
    },
    async 'messages are read'() {
      const conversation = pick(tables.unreadConversationsOf(SALON));
      if (!conversation) return;
      await mutate('CustomerConnect_markConversationAsRead', { id: conversation.id });
      return { did: 'messages are read', hasRead: conversation.id };
    },
    async 'a conversation is closed'() {
      const conversation = pick(
        tables.conversations.where(
          (one) => one.businessId === SALON && one.status === 'OPEN' && !one.unreadCount && isInCast(one),
        ),
      );
      if (!conversation) return;
      await mutate('CustomerConnect_changeConversationStatus', { id: conversation.id, status: 'CLOSED' });
      return { did: 'a conversation is closed' };
    },
    async 'a client is asked for a form'() {
      const { id } = somebody(({ email }) => Boolean(email));
      const asked = tables.formRequestsOfClient(id).map(({ definitionId }) => definitionId);
      const form = pick(
        tables.formDefinitionsOf(SALON).filter((one) => one.status === 'active' && !asked.includes(one.id)),
      );
      if (!form) return;
      const request = { definitionId: form.id, target: { type: 'customer', id } };
      const { data } = await send('POST', `${FORMS}/requests`, request);
      await send('PUT', `${FORMS}/requests/${data.id}/send`, {});
      return { did: 'a client is asked for a form', concerns: [id] };
    },
  };
}
