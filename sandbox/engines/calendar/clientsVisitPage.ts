// The page on which clients see an appointment, and move or cancel it.
import { isSameAddress, stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { readerOf } from './companions.ts';
import { linksOfVisit } from './linksOfVisit.ts';
import { openTo } from './openTo.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { startOf } from './startOf.ts';

/** Whether the client still has every address that the link went to. */
function opens(tables: Tables, appointment: Appointment, key: string): boolean {
  const sent = linksOfVisit(appointment).filter((link) => link.key === key);
  return sent.length > 0 && sent.every(({ sentTo }) => stillReaches(readerOf(tables, appointment), sentTo));
}

const openLinksOf = (tables: Tables, appointment: Appointment) =>
  linksOfVisit(appointment).filter(({ key }) => opens(tables, appointment, key));

/** Whether an address that a link went to isn’t the client’s any more. */
export const hasLostLink = (tables: Tables, appointment: Appointment): boolean =>
  openLinksOf(tables, appointment).length < linksOfVisit(appointment).length;

export const hasLinkAt = (tables: Tables, appointment: Appointment, address: string): boolean =>
  openLinksOf(tables, appointment).some(({ sentTo }) => isSameAddress(sentTo, address));

/**
 * For a message to this address. Each address has a link of its own, so that one ends without the others. Clients pass on
 * messages, so the link opens the visits with which the salon repeats it only if the message names them: `isForSeries`.
 */
export function linkToVisit(
  { tables, addressOf }: World,
  appointmentId: string,
  address: string,
  isForSeries = false,
): string {
  const appointment = tables.appointments.need(appointmentId);
  const links = openLinksOf(tables, appointment);
  const isAlone = appointment.seriesId === null;
  const isForOne = isAlone || !isForSeries;
  const known = links.find(
    (one) => isSameAddress(one.sentTo, address) && (isAlone || Boolean(one.isForOne) === isForOne),
  );
  const link = known ?? { key: crypto.randomUUID(), sentTo: address, ...(isForOne && { isForOne }) };
  if (!known) tables.appointments.change(appointmentId, { clientLinks: [...links, link] });
  return addressOf(`/booked/${link.key}`);
}

/**
 * By the key of their link, or by the one with which the client's own browser has booked them: one visit, and those that its
 * services have become since on other days. If it repeats, the client’s others to come follow behind a link whose message names
 * them. Canceled ones are there, too, so that the page can say so.
 */
export function visitsWithKey({ tables, clock }: World, key: string): Appointment[] {
  const inOrder = (visits: readonly Appointment[]) =>
    visits.toSorted((a, b) => Temporal.ZonedDateTime.compare(startOf(tables, a), startOf(tables, b)));
  const visits = inOrder(
    tables.appointments.where(
      (one) => (Boolean(one.channel) && one.saveKey === key) || opens(tables, one, key),
    ),
  );
  const opensRepeats = (visit: Appointment) =>
    openTo(tables, visit, { page: key }).repeats &&
    linksOfVisit(visit).some((link) => link.key === key && !link.isForOne);
  const repeats = visits.flatMap((visit) => {
    const { seriesId, clientId } = visit;
    return (seriesId && opensRepeats(visit) ? tables.appointmentsOfSeries(seriesId) : [])
      .filter((one) => one.clientId === clientId)
      .filter((one) => startOf(tables, one).epochMilliseconds > clock.milliseconds);
  });
  return [...new Set([...visits, ...inOrder(repeats)])];
}
