// Anybody can type a client’s name and number when booking online. Whoever presses something behind a link that went to
// the client’s own address or number is the client.
import { visitsWithKey } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import { linksOfVisit } from '#sandbox/engines/calendar/linksOfVisit.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import { withoutBooker } from '#sandbox/engines/calendar/withoutBooker.ts';
import {
  isBookedWithRecord,
  isByEarlierStranger,
  proveAddress,
} from '#sandbox/engines/calendar/unprovenEmail.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { leaveWaitlist } from '#sandbox/engines/waitlist/leaveWaitlist.ts';
import type { Appointment, Booker } from '#sandbox/model/appointments.ts';
import { type Client, digitsOf } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';

function prove(world: World, claimed: Appointment, browser: string | undefined) {
  const { id, businessId, clientId, wantsNews = {}, typedEmail } = claimed;
  const { tables } = world;
  // The browser that has booked may be a stranger’s then, and so may the address that they have typed: the client may have
  // passed on her link, to ask them.
  const isElsewhere = browser === undefined || claimed.browser !== browser || typedEmail !== undefined;
  const answered = { isClaimed: undefined, typedName: undefined, wantsNews: undefined };
  const visit = tables.appointments.change(id, isElsewhere ? withoutBooker(claimed) : answered);
  // A stranger may have booked it, and ticked the box for news.
  if (clientId && !isElsewhere && Object.keys(wantsNews).length)
    changeMarketingConsent(world, clientId, wantsNews, null);
  leaveWaitlist(world, visit);
  world.publish({ table: 'appointments', businessId, ids: [id] });
}

/** The client has agreed on something about it with the assistant, at an address of her own. */
export function claimInTalk(world: World, visit: Appointment) {
  if (visit.isClaimed || isByEarlierStranger(world.tables, visit)) prove(world, visit, undefined);
}

const linkWith = (visit: Appointment, key: string) => linksOfVisit(visit).find((link) => link.key === key);

interface Reader {
  /** Whether they have pressed something on the page. */
  isSent: boolean;
  /** Whoever cancels a visit or writes about it may not have booked it. */
  isWanted: boolean;
  /** Marks their browser, if somebody has booked with it. */
  browser: string | undefined;
}

/**
 * Call it when the page of visits with this key is requested. Mail programs and messengers open links, too, so it takes a
 * press, or the browser that has booked: the page that it got then has another key.
 */
export function noteReader(world: World, key: string, { isSent, isWanted, browser }: Reader) {
  const { tables } = world;
  const { appointments } = tables;
  for (const visit of visitsWithKey(world, key))
    if (!visit.isClaimed && isByEarlierStranger(tables, visit))
      appointments.change(visit.id, { isClaimed: true });
  const isOpen = ({ isClaimed, booker, clientId }: Appointment) =>
    isClaimed === true || booker !== undefined || tables.clients.get(clientId)?.unprovenEmail !== undefined;
  // Whoever has typed another address may have been asked by the client what they have booked, and got her link with that.
  const isPerson = (visit: Appointment) =>
    isSent || (browser !== undefined && visit.browser === browser && !visit.typedEmail);
  const isRead = (visit: Appointment) => isPerson(visit) && linkWith(visit, key) !== undefined;
  for (const visit of appointments.where((one) => isOpen(one) && isRead(one))) {
    const { id, booker, clientId } = visit;
    const isClients = openTo(tables, visit, { page: key }).claim;
    const { sentTo } = linkWith(visit, key)!;
    const isByMail = sentTo.includes('@');
    const isNumberOpen = booker && isByMail && !isClients && digitsOf(booker.mobileNumber) !== '';
    if (booker)
      appointments.change(id, { booker: isNumberOpen ? { ...booker, readsMail: true } : undefined });
    // Whoever answers about another visit says nothing of the email address that came with their number.
    if (clientId && isWanted && isBookedWithRecord(visit)) proveAddress(tables, clientId, sentTo);
    if (isClients && isWanted) prove(world, appointments.need(id), browser);
  }
}

/**
 * Bookings whose links nobody has answered, within a day. A family books together, and a street may share a connection.
 * `answered` is for whoever answers each of them: a script can do that, too.
 */
const MOST = { person: 5, connection: 10, answered: 15 };
const DAY = 86_400_000;
/** What takes longer, or several people, counts as several bookings. */
const USUAL_LENGTH = 3 * 3600;

function countOf(tables: Tables, { id, groupId }: Appointment): number {
  const together = groupId ? tables.appointmentsOfGroup(groupId).map((one) => one.id) : [id];
  const lengths = together.flatMap(tables.bookingsOf).map(({ segments }) => lengthOf(segments));
  return Math.max(1, Math.ceil(lengths.reduce((sum, length) => sum + length, 0) / USUAL_LENGTH));
}

const isOfToday = ({ clock }: World, { createdAt }: Appointment) =>
  clock.milliseconds - Date.parse(createdAt) < DAY;

export const hasBookedAllDay = (world: World, { id }: Client) =>
  world.tables.latestAppointmentsOfClient(id).filter((one) => one.channel && isOfToday(world, one)).length >=
  MOST.answered;

export function hasBookedTooOften(world: World, { email, mobileNumber, connection }: Booker) {
  const { tables } = world;
  const waiting = tables.appointments.where(
    (one) => one.booker !== undefined && !one.booker.readsMail && isOfToday(world, one),
  );
  const count = (isSame: (booker: Booker) => boolean) =>
    waiting.filter((one) => isSame(one.booker!)).reduce((sum, one) => sum + countOf(tables, one), 0);
  const digits = digitsOf(mobileNumber);
  return (
    count((one) => one.email.toLowerCase() === email.toLowerCase()) >= MOST.person ||
    (digits !== '' && count((one) => digitsOf(one.mobileNumber) === digits) >= MOST.person) ||
    (connection !== undefined && count((one) => one.connection === connection) >= MOST.connection)
  );
}

/** Whether the page behind this link has to ask who reads it: only where their answer changes something. */
export function asksWhoReads(world: World, visit: Appointment, key: string): boolean {
  const { booker } = visit;
  if (openTo(world.tables, visit, { page: key }).claim) return true;
  const isWaiting = booker !== undefined && !booker.readsMail && linkWith(visit, key) !== undefined;
  return isWaiting && hasBookedTooOften(world, booker);
}
