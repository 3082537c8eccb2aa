import { hasUnprovenEmail } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { AddressKind, Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/**
 * Call it for a client who has got an address. Whoever types online what is another client’s, too, may have put an address of
 * their own beside it. Nobody knows then as which of the two somebody comes, so coming doesn’t prove that one.
 */
export function doubtSharing(tables: Tables, client: Client) {
  const { businessId, email, mobileNumber } = client;
  const isOther = (one: Client) => one.id !== client.id;
  const withNumber = tables.clientsWithNumber(businessId, mobileNumber).filter(isOther);
  const withEmail = tables.clientsWithEmail(businessId, email).filter(isOther);
  const askFor = (one: Client, ...toAskFor: AddressKind[]) => {
    if (!one.toAskFor && hasUnprovenEmail(tables, one)) tables.clients.change(one.id, { toAskFor });
  };
  for (const one of withNumber)
    if (!isSameAddress(one.email ?? '', email ?? '')) for (const each of [client, one]) askFor(each, 'email');
  // Either of the two may be the stranger’s. Whoever came first goes on being known by their number.
  const isLater = withEmail.some(({ createdAt }) => Date.parse(createdAt) <= Date.parse(client.createdAt));
  if (isLater && !withNumber.length && mobileNumber) askFor(client, 'email', 'mobileNumber');
}
