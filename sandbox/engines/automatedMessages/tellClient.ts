import { sendAbout } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { senderOf, signText } from '#sandbox/engines/messages/sender.ts';
import { companionsOf, type Reader, readerAt, readerOf } from '#sandbox/engines/calendar/companions.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { clientWords, type ClientWords, type Telling } from '#sandbox/engines/messages/clientWords.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { calledName } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { SentMessage, World } from '#sandbox/world/World.ts';
import { addressLine } from '#sandbox/engines/messages/addressLine.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { distinct } from '#sandbox/world/distinct.ts';
import { hasLeftBy } from '#sandbox/engines/work/employment.ts';
import { hasUnprovenNumber, mayWriteTo } from './fewMessages.ts';
import { withRequestLink } from './requestLinks.ts';

type Way = Pick<SentMessage, 'kind' | 'to'>;

/** Every address that is known for a client, the latest first. None if they don't want to be reached there. */
export function allWaysTo(client: Reader | undefined): Way[] {
  if (!client) return [];
  const { typedEmail, email, mobileNumber, notifications } = client;
  // What the client wants to get at their own address says nothing of another.
  const mails = [typedEmail, notifications.email && email].filter((to) => typeof to === 'string');
  const takesTexts = notifications.sms || notifications.whatsapp;
  return [
    ...distinct(mails, (to) => to.toLowerCase()).map((to) => ({ kind: 'email' as const, to })),
    ...(mobileNumber && takesTexts ? [{ kind: 'text' as const, to: mobileNumber }] : []),
  ];
}

/** Those at which the client of a visit may read what it costs, the latest first. */
export const waysToPayer = (tables: Tables, visit: Appointment): Way[] =>
  allWaysTo(readerOf(tables, visit)).filter(({ to }) => openTo(tables, visit, { address: to }).price);

/** Nothing for a client who can't be reached, or doesn't want to be. */
export const wayTo = (client: Reader | undefined): Way | undefined => allWaysTo(client)[0];

/** For pages, which are in English. */
const englishOf = (tables: Tables, { businessId }: Appointment) =>
  clientWords(tables, businessId, { languageCode: 'en' });

export const describeStart = (
  tables: Tables,
  appointment: Appointment,
  words: ClientWords = englishOf(tables, appointment),
) => words.start(startOf(tables, appointment).toPlainDateTime());

/** "Marylebone, 18 Chiltern Street, London W1U 7AB." */
export const describePlace = (tables: Tables, locationId: string) =>
  `${addressLine(tables, tables.locations.need(locationId))}.`;

interface Served {
  pricingLevelId: string;
  employeeId: string | null;
  date?: string;
}

/** "Cut and finish with Priya", unless Priya has left by then and the visit still waits for somebody else. */
export function describeService(
  tables: Tables,
  { pricingLevelId, employeeId, date }: Served,
  { say }: ClientWords,
): string {
  const { name } = tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId);
  const person = tables.employees.get(employeeId);
  const isHere = person && !person.deletedAt && !(date && hasLeftBy(tables, person.id, date));
  return isHere ? say('$1 with $2', name, person.firstName) : name;
}

/** How many come at the time of the client's visit, and when friends come at other times. */
export function peopleIn(tables: Tables, appointment: Appointment, words?: ClientWords) {
  const start = describeStart(tables, appointment, words);
  const starts = companionsOf(tables, appointment).map((one) => describeStart(tables, one, words));
  const others = starts.filter((one) => one !== start);
  return { people: 1 + starts.length - others.length, others: [...new Set(others)] };
}

/** What, with whom and where: "Cut and finish with Priya. Marylebone, 18 Chiltern Street, London W1U 7AB." */
export function describeVisit(tables: Tables, appointment: Appointment, words: ClientWords): string {
  const services = tables
    .bookingsOf(appointment.id)
    .toSorted((a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds)
    .map((booking) => describeService(tables, booking, words));
  const { people, others } = peopleIn(tables, appointment, words);
  return [
    `${services.join(words.language === 'ar' ? '، ' : ', ')}.`,
    people > 1 && words.say('For $1 people.', people),
    ...others.map((start) => words.say('For friends: $1.', start).replace('..', '.')),
    describePlace(tables, appointment.locationId),
  ]
    .filter(Boolean)
    .join(' ');
}

interface About {
  businessId: string;
  /** Replies go there. */
  locationId: string;
  /** Remembers the message. */
  appointmentId: string | null;
}

/** `subject` is the English text. Returns whether the message could be sent. */
export function tellReader(
  world: World,
  client: Reader | undefined,
  { businessId, locationId, appointmentId }: About,
  subject: string,
  text: Telling,
  ways = allWaysTo(client).slice(0, 1),
): boolean {
  const { tables } = world;
  if (!client || !ways.length) return false;
  const { name } = tables.businesses.need(businessId);
  const isFromOutside = hasUnprovenNumber(tables.appointments.get(appointmentId));
  for (const way of ways) {
    if (isFromOutside && !mayWriteTo(world, way.to)) continue;
    const reader = readerAt(client, way.to);
    sendAbout(world, appointmentId, reader, (words) => ({
      ...way,
      ...(way.kind === 'email' && senderOf(tables, businessId, locationId)),
      subject: words.say(subject),
      text: signText(words.greet(calledName(reader), withRequestLink(world, text(words), way.to)), name),
    }));
  }
  return true;
}

/** The same about a visit, to its client. It may say what the visit costs. */
export function tellClient(
  world: World,
  appointment: Appointment,
  subject: string,
  text: Telling,
  ways = waysToPayer(world.tables, appointment).slice(0, 1),
): boolean {
  const { id: appointmentId, businessId, locationId } = appointment;
  const client = readerOf(world.tables, appointment);
  return tellReader(world, client, { businessId, locationId, appointmentId }, subject, text, ways);
}
