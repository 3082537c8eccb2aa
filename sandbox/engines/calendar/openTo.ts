// Whoever books online says themselves who they are. So what a visit opens depends on where somebody reads of it.
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { linksOfVisit } from './linksOfVisit.ts';
import { hasUnprovenEmail, isByEarlierStranger, ownAddressesOf } from './unprovenEmail.ts';

/** Somebody with a message at this address, or with the page that has this key: by a link, or since they booked there. */
export type Holder = { address: string } | { page: string };

/**
 * What a visit opens to somebody who reads of it there. Once the client has answered in another browser, whoever has booked
 * reads nothing of it any more: see `withoutBooker.ts`.
 */
export function openTo(tables: Tables, visit: Appointment, holder: Holder) {
  const { hasCome = false, hasPaid = false } = visit;
  const isClaimed = visit.isClaimed === true || isByEarlierStranger(tables, visit);
  const client = tables.clients.get(visit.clientId);
  const own = ownAddressesOf(tables, client);
  const addresses =
    'address' in holder
      ? [holder.address]
      : linksOfVisit(visit).flatMap(({ key, sentTo }) => (key === holder.page ? sentTo : []));
  const isClients = addresses.length > 0 && addresses.every((address) => stillReaches(own, address));
  return {
    /** The question whether it was the client who has booked. */
    claim: isClients && isClaimed,
    /** What it costs, which tells what the client holds once she has come, or has paid herself. */
    price: isClients || !(isClaimed && (hasCome || hasPaid)),
    /** Moving and canceling it, unless the client has paid for it. */
    changes: isClients || !(isClaimed && hasPaid),
    /** Writing and paying as the client. Others leave a note for the team, and pay with a card of their own. */
    talk: isClients || !isClaimed,
    /** The visits with which the salon repeats it. */
    repeats: !isClaimed,
    /** What the salon shares with the client. */
    files: isClients && client !== undefined && !hasUnprovenEmail(tables, client),
  };
}
