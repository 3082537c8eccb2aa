// What has changed in a step, and which messages it brought.
import { protectionsWithLink } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { linksOfVisit } from '#sandbox/engines/calendar/linksOfVisit.ts';
import type { Laws } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import type { ClientMessage } from '#sandbox/model/automatedMessages.ts';
import type { SentMessage } from '#sandbox/world/World.ts';
import { firstDayOfDiary, newsOf, readDiary } from './diary.ts';
import { keyOf } from './crowd.ts';
import { has, readersOf } from './readers.ts';
import type { News } from './settings.ts';
import { linksOf } from './texts.ts';

export const HOUR = 3_600_000;

export const DAY = 24 * HOUR;

/** How long before a visit, unless the salon has set something else. */
export const REMINDERS: Record<string, number> = { REMINDER_1: DAY, REMINDER_2: 3 * DAY, REMINDER_3: HOUR };

const OF_VISIT = /^(CONFIRMATION|RESCHEDULE|CANCELLATION|NO_SHOW|REMINDER_\d)$/;

/** Whom and what a link opens, by the secret in it. */
interface Owner {
  path: string;
  client: string;
  visit?: string;
  form?: string;
}
export interface SentLink extends Owner {
  to: string;
  sentAt: number;
}

export type Reading = ReturnType<typeof readingOf>;

type Look = ReturnType<Reading['look']>;

type Compared = ReturnType<Reading['compare']>;

/** The laws about one subject. */
export type LawGroup = Pick<Laws<Look, Compared, object>, 'always' | 'evenings'>;

export function readingOf(salon: Salon) {
  const { world, tables, today } = salon;
  const readers = readersOf(salon);
  const { heirOf, clientNow } = readers;
  const now = () => world.clock.milliseconds;

  function textsPaidFor() {
    const { month, freeUsed } = tables.messageAccounts.get(SALON) ?? { month: '', freeUsed: 0 };
    return (month === today().slice(0, 7) ? freeUsed : 0) + tables.messageChargesOf(SALON).length;
  }
  function ownerOf(link: string): Owner | undefined {
    const [, path = '', key = ''] = /^https?:\/\/[^/]+\/([\w-]+)\/([\w-]+)/.exec(link) ?? [];
    const clientOfPayment = () => {
      const payment = tables.payments.get(tables.chargesWithToken(key)[0]?.id);
      return tables.orders.get(payment?.orderId)?.clientId;
    };
    const visitWithKey = () =>
      path === 'booked'
        ? tables.appointments.find((one) => linksOfVisit(one).some((own) => own.key === key))
        : tables.appointments.get(protectionsWithLink(tables, key)[0]?.id);
    const find: Record<string, () => { client?: string | null; visit?: string; form?: string }> = {
      booked: () => ({ client: visitWithKey()?.clientId, visit: visitWithKey()?.id }),
      confirm: () => ({ client: visitWithKey()?.clientId, visit: visitWithKey()?.id }),
      pay: () => ({ client: clientOfPayment() }),
      'client-messages': () => ({ client: tables.conversationsWithToken(key)[0]?.clientId }),
      forms: () => ({ client: tables.formRequests.get(key)?.clientId, form: key }),
    };
    const { client, ...more } = find[path]?.() ?? {};
    return client ? { path, client, ...more } : undefined;
  }

  /** All links that clients have, and the messages that asked them for a deposit. */
  const links = new Map<string, SentLink>();
  const requests = new Map<string, SentMessage>();
  /** Of each visit, its time, the kind of reminder and the channel. */
  const reminded = new Map<string, { clientId: string; at: number }>();
  const keyOfReminder = (visit: { id: string; at: string }, type: string, channel: string) =>
    `${visit.id} ${visit.at} ${type} ${channel}`;
  /** What isn't sent yet, with the addresses that have got it. */
  const news: (News & { did: string; wanted: string[]; got: string[] })[] = [];
  /** Since when each kind of message has its present rule. */
  const ruleSince = new Map<string, number>();

  const look = () => ({
    now: now(),
    diary: readDiary(salon, readers),
    textsPaidFor: textsPaidFor(),
    clients: new Map(tables.clientsOf(SALON).map((one) => [one.id, one])),
    outbox: world.outbox.length,
    messages: tables.clientMessages.size,
    notices: tables.staffNotifications.size,
    sales: tables.sales.size,
    deposits: tables.deposits.size,
  });

  function noteLinks(message: SentMessage, isAutomated: boolean) {
    for (const link of linksOf(message)) {
      const owner = ownerOf(link);
      if (owner) links.set(link, { ...owner, to: message.to, sentAt: now() });
      // Reminders have the link, too, but don't say how much.
      if (owner?.path === 'confirm' && !isAutomated) requests.set(keyOf(link), message);
    }
  }

  function compare(step: Step, before: ReturnType<typeof look>, after: ReturnType<typeof look>) {
    if (step.setType) ruleSince.set(step.setType, now());
    const sent = world.outbox.slice(before.outbox);
    const rows = tables.clientMessages
      .all()
      .slice(before.messages)
      .filter(({ businessId }) => businessId === SALON);

    const earliest = firstDayOfDiary(today());
    const visits = [...new Set([...before.diary.keys(), ...after.diary.keys()])]
      .map((id) => [before.diary.get(id), after.diary.get(id)] as const)
      // Since midnight, another day of the past is no longer looked at.
      .filter(([was, is]) => is || was!.at >= earliest);
    const changed = visits.filter(([was, is]) => JSON.stringify(was) !== JSON.stringify(is));
    const knownLines = new Set(
      [...before.diary.values()].flatMap(({ lines }) => lines.map(({ line }) => line)),
    );

    for (const message of sent)
      noteLinks(
        message,
        rows.some(({ to, subject }) => to === message.to && subject === message.subject),
      );
    const reminders = rows
      .filter(({ type }) => type in REMINDERS)
      .map((row) => {
        const id = row.appointmentId ?? '';
        // An address that was only typed for the visit is reminded besides the client's own.
        const isOwn = has(clientNow(row.clientId), row.to) || !readers.isTypedFor(id, row.to);
        const at = after.diary.get(id)?.at ?? '';
        const key = keyOfReminder({ id, at }, row.type, isOwn ? row.channel : row.to);
        const earlier = reminded.get(key);
        reminded.set(key, { clientId: row.clientId, at: Date.parse(row.createdAt) });
        return { row, earlier };
      });
    const concerned = [
      ...changed.flat().map((visit) => visit?.client ?? visit?.booker),
      ...(step.concerns ?? []),
      ...tables.sales
        .all()
        .slice(before.sales)
        .map(({ clientId }) => clientId),
      ...tables.deposits
        .all()
        .slice(before.deposits)
        .map(({ appointmentId }) => tables.appointments.get(appointmentId)?.clientId),
      ...sent.flatMap(linksOf).map((link) => ownerOf(link)?.client),
      ...news.flatMap(({ chosen }) => chosen),
    ];
    const gone = [...before.clients.values()].filter(({ id }) => !after.clients.has(id));
    const everybody = [...after.clients.values(), ...gone];
    /** Each message to clients, with those who have its address, or had it until now. */
    const letters = sent.flatMap((message) => {
      const whoReads = everybody.filter((one) => has(one, message.to));
      const isNews = [...news, step.news].some(
        (one) => one && `${message.subject} ${message.text}`.includes(one.text),
      );
      return whoReads.length ? [{ ...message, readers: whoReads, isNews }] : [];
    });
    return {
      did: step.did,
      sent,
      rows,
      notices: tables.staffNotifications.all().slice(before.notices),
      clientOf: (id: string | null | undefined) => clientNow(id) ?? before.clients.get(id ?? ''),
      /** The visit that a message is about, as it was when the message was due. */
      visitOf({ type, appointmentId }: ClientMessage) {
        const { diary } = /CANCELLATION|NO_SHOW/.test(type) ? before : after;
        return OF_VISIT.test(type) ? diary.get(appointmentId ?? '') : undefined;
      },
      visits,
      changed,
      /** Who should hear of what. */
      due: changed.flatMap((pair) => newsOf(salon, readers, pair, knownLines)),
      reminders,
      concerned: new Set(concerned.map(heirOf)),
      letters,
    };
  }

  return {
    ...readers,
    begin: now(),
    now,
    ownerOf,
    links,
    requests,
    reminded,
    keyOfReminder,
    news,
    ruleSince,
    /** How long a kind of message has had its present rule. */
    sinceRule: (type: string) => now() - (ruleSince.get(type) ?? 0),
    readDiary: () => readDiary(salon, readers),
    look,
    compare,
  };
}
