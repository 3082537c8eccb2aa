// Anybody can type a client’s name and number when booking online. Whoever opens a link that went to the client’s own
// address or number is the client.
import { isOwnLink, linksOfVisit } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import { changeMarketingConsent, hasRefused } from '#sandbox/engines/messages/marketingConsent.ts';
import { leaveWaitlist } from '#sandbox/engines/waitlist/leaveWaitlist.ts';
import type { Appointment, Booker } from '#sandbox/model/appointments.ts';
import { digitsOf } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Channels } from '#src/clients/wire.ts';

function prove(world: World, { id, businessId, clientId, wantsNews = {}, typedEmail }: Appointment) {
  const { tables } = world;
  const changes = { isClaimed: undefined, typedName: undefined, wantsNews: undefined };
  const visit = tables.appointments.change(id, changes);
  // She may only look at what a stranger has booked, with an address of their own. Her “no” stays then.
  const isAgreed = (way: string) => !typedEmail || !hasRefused(tables, clientId!, way as keyof Channels);
  const agreed = Object.entries(wantsNews).filter(([way]) => isAgreed(way));
  if (clientId && agreed.length) changeMarketingConsent(world, clientId, Object.fromEntries(agreed), null);
  leaveWaitlist(world, visit);
  world.publish({ table: 'appointments', businessId, ids: [id] });
}

/** Call it when somebody opens the page of visits with this key. The browser that has booked them has another. */
export function noteOpened(world: World, key: string) {
  const { appointments } = world.tables;
  const linkOf = (visit: Appointment) => linksOfVisit(visit).find((link) => link.key === key);
  const isOpen = ({ isClaimed, booker }: Appointment) => isClaimed === true || booker !== undefined;
  for (const visit of appointments.where((one) => isOpen(one) && linkOf(one) !== undefined)) {
    const { id, booker, isClaimed } = visit;
    const isClients = Boolean(isClaimed) && isOwnLink(world.tables, visit, key);
    const isByMail = linkOf(visit)!.sentTo.includes('@');
    const isNumberOpen = booker && isByMail && !isClients && digitsOf(booker.mobileNumber) !== '';
    if (booker)
      appointments.change(id, { booker: isNumberOpen ? { ...booker, readsMail: true } : undefined });
    if (isClients) prove(world, appointments.need(id));
  }
}

/** Bookings whose links nobody has opened, within a day. A family books together, and a street may share a connection. */
const MOST = { person: 5, connection: 10 };
const DAY = 86_400_000;

export function hasBookedTooOften({ tables, clock }: World, { email, mobileNumber, connection }: Booker) {
  const waiting = tables.appointments.where(
    ({ booker, createdAt }) =>
      booker !== undefined && !booker.readsMail && clock.milliseconds - Date.parse(createdAt) < DAY,
  );
  const count = (isSame: (booker: Booker) => boolean) => waiting.filter((one) => isSame(one.booker!)).length;
  const digits = digitsOf(mobileNumber);
  return (
    count((one) => one.email.toLowerCase() === email.toLowerCase()) >= MOST.person ||
    (digits !== '' && count((one) => digitsOf(one.mobileNumber) === digits) >= MOST.person) ||
    (connection !== undefined && count((one) => one.connection === connection) >= MOST.connection)
  );
}
