// Anybody can type a client’s name and number when booking online. Whoever opens a link that went to the client’s own
// address or number is the client.
import { isOwnLink, linksOfVisit } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { leaveWaitlist } from '#sandbox/engines/waitlist/leaveWaitlist.ts';
import type { Appointment, Booker } from '#sandbox/model/appointments.ts';
import { digitsOf } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';

function prove(world: World, { id, businessId, clientId, wantsNews }: Appointment) {
  const visit = world.tables.appointments.change(id, { isClaimed: undefined, wantsNews: undefined });
  if (clientId && wantsNews) changeMarketingConsent(world, clientId, wantsNews, null);
  leaveWaitlist(world, visit);
  world.publish({ table: 'appointments', businessId, ids: [id] });
}

/** Call it when somebody opens the page of visits with this key. The browser that has booked them has another. */
export function noteOpened(world: World, key: string) {
  const { appointments } = world.tables;
  const isSent = (visit: Appointment) => linksOfVisit(visit).some((link) => link.key === key);
  for (const visit of appointments.where((one) => Boolean(one.isClaimed ?? one.booker) && isSent(one))) {
    if (visit.booker) appointments.change(visit.id, { booker: undefined });
    if (visit.isClaimed && isOwnLink(world.tables, visit, key)) prove(world, visit);
  }
}

/** Bookings whose links nobody has opened, within a day. A family books together, and a street may share a connection. */
const MOST = { person: 5, connection: 10 };
const DAY = 86_400_000;

export function hasBookedTooOften({ tables, clock }: World, { email, mobileNumber, connection }: Booker) {
  const waiting = tables.appointments.where(
    ({ booker, createdAt }) => booker !== undefined && clock.milliseconds - Date.parse(createdAt) < DAY,
  );
  const count = (isSame: (booker: Booker) => boolean) => waiting.filter((one) => isSame(one.booker!)).length;
  const digits = digitsOf(mobileNumber);
  return (
    count((one) => one.email.toLowerCase() === email.toLowerCase()) >= MOST.person ||
    (digits !== '' && count((one) => digitsOf(one.mobileNumber) === digits) >= MOST.person) ||
    (connection !== undefined && count((one) => one.connection === connection) >= MOST.connection)
  );
}
