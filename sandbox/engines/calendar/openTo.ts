// Whoever books online says themselves who they are. So what a visit opens depends on where somebody reads of it.
import { isSameAddress, stillReaches } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { linksOfVisit } from './linksOfVisit.ts';
import { hasUnprovenEmail, ownAddressesOf, typedAddressOf } from './unprovenEmail.ts';

/** Somebody with a message at this address, or with the page that has this key: by a link, or since they booked there. */
export type Holder = { address: string } | { page: string };

/** What a visit opens to somebody who reads of it there. */
export function openTo(tables: Tables, visit: Appointment, holder: Holder) {
  const { clientId, saveKey, isAnsweredElsewhere = false } = visit;
  const { isClaimed = false, hasCome = false, hasPaid = false } = visit;
  const client = tables.clients.get(clientId);
  const own = ownAddressesOf(tables, client);
  const typed = typedAddressOf(tables, visit) ?? '';
  const addresses =
    'address' in holder
      ? [holder.address]
      : linksOfVisit(visit).flatMap(({ key, sentTo }) => (key === holder.page ? sentTo : []));
  const isClients = addresses.length > 0 && addresses.every((address) => stillReaches(own, address));
  const hasBooked =
    ('page' in holder && holder.page === saveKey) ||
    addresses.some((address) => isSameAddress(address, typed));
  // The client has answered in another browser, so whoever has booked may be a stranger.
  const isOthers = isAnsweredElsewhere && hasBooked;
  return {
    /** The question whether it was the client who has booked. */
    claim: isClients && isClaimed,
    /** What it costs, which tells what the client holds once she has come. */
    price: isClients || !(isOthers || (isClaimed && hasCome)),
    /** Moving and canceling it, unless the client has paid for it. */
    changes: isClients || !(isOthers || (isClaimed && hasPaid)),
    /** Writing and paying as the client. Others leave a note for the team, and pay with a card of their own. */
    talk: isClients || !(isOthers || isClaimed),
    /** The visits with which the salon repeats it. */
    repeats: !(isOthers || isClaimed),
    /** What the salon shares with the client. */
    files: isClients && client !== undefined && !hasUnprovenEmail(tables, client),
  };
}
