// All that a salon has of a client, as lines that can be compared between two worlds.
import { herRecord } from './herSecrets.ts';
import type { Salon } from './openSalon.ts';
import { isHerDay } from './Stranger.ts';

interface Row {
  id: string;
  [field: string]: unknown;
}

/** Whose rows are about one client. */
const ABOUT_CLIENTS = [
  'clients',
  'consentChanges',
  'memberships',
  'packageInstances',
  'giftCards',
  'rewards',
  'pointsEntries',
  'cardsOnFile',
  'clientNotes',
  'clientFiles',
  'friendLinks',
  'appointments',
  'deposits',
] as const;

/** These also follow what else happens in a salon. */
const PASSING =
  /^(id|updatedAt|version|token|provenBrowsers|booker|receiptNumber|unreadCount|lastMessage.*|news.*|.*ReadAt)$/;

/** What he may add. Nothing may go. */
const MAY_ADD: Record<string, RegExp> = {
  'visits in her name': /^(appointments|bookings) /,
  'what he has paid for': /^(packageInstances|memberships|giftCards|pointsEntries|deposits|cardsOnFile) /,
  'what he writes to the team, also as the client behind the link that he was forwarded':
    /^messages .*("type":"system"|"senderType":"ai"|his words)/,
};

const withoutIds = (text: string) =>
  text.replaceAll(/[\w-]{20,}|\b\d{7,}\b/g, (id) => (/\d/.test(id) ? '#' : id));

export function standingOf(salon: Salon): string[] {
  const { tables } = salon;
  const herId = herRecord(salon)?.id ?? '-';
  const isHers = ({ id, clientId, ownerId }: Row) => [id, clientId, ownerId].includes(herId);
  const isOfHisVisit = ({ id, appointmentId = id }: Row) =>
    tables.bookingsOf(String(appointmentId)).some(({ date }) => !isHerDay(date));
  const write = (name: string, rows: readonly object[]) =>
    (rows as Row[])
      .filter((row) => !isOfHisVisit(row))
      .map((row) => JSON.stringify(row, (field, value) => (PASSING.test(field) ? undefined : value)))
      // The demo's past is written when somebody first asks for it. Some of it may be hers.
      .filter((text) => !text.includes('"past-'))
      .map((text) => `${name} ${withoutIds(text)}`);
  const parts = {
    messages: tables.conversationsOfClient(herId).flatMap(({ id }) => tables.messagesIn(id)),
    bookings: tables.latestAppointmentsOfClient(herId).flatMap(({ id }) => tables.bookingsOf(id)),
    sessionMovements: tables.membershipsOfClient(herId).flatMap(({ id }) => tables.sessionMovementsOf(id)),
  };
  return [
    ...ABOUT_CLIENTS.flatMap((name) => write(name, (tables[name].all() as unknown as Row[]).filter(isHers))),
    ...Object.entries(parts).flatMap(([name, rows]) => write(name, rows)),
  ];
}

/** What the first list has and the second one hasn't. */
function lost(from: readonly string[], list: readonly string[]) {
  const rest = [...list];
  return from.filter((line) => {
    const at = rest.indexOf(line);
    if (at >= 0) rest.splice(at, 1);
    return at < 0;
  });
}

export const changesIn = (before: readonly string[], after: readonly string[]) => [
  ...lost(before, after).map((line) => `- ${line}`),
  ...lost(after, before)
    .filter((line) => !Object.values(MAY_ADD).some((added) => added.test(line)))
    .map((line) => `+ ${line}`),
];
