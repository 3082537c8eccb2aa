import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** The address with which somebody has come online in a client’s name, for those who may add it to the client’s record. */
export function typedEmailFor(
  { tables, may }: Visit,
  { clientId, typedEmail }: { clientId: string | null; typedEmail?: string },
): string | null {
  const client = tables.clients.get(clientId);
  const isNew = typedEmail && client?.deletedAt === null && !isSameAddress(typedEmail, client.email ?? '');
  return isNew && may('CUSTOMERS') && may('CAN_SEE_CUSTOMER_CONTACT_DETAILS') ? typedEmail : null;
}
