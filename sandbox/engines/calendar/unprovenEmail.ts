// Whoever books online can type another’s name and number with an email address of their own. The salon then finds that
// record when the other calls, so the address only counts for what was booked with it.
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** Not by the salon, nor in a talk with the receptionist, nor for whoever has the visit now. */
export const isBookedOnPage = ({ channel, saveKey }: Appointment) =>
  channel !== undefined && saveKey !== undefined;

/** Online, with the email address that is on the client’s record. */
export const isBookedWithRecord = (visit: Appointment) => isBookedOnPage(visit) && !visit.typedEmail;

/** Whoever types a client’s number online, with an email address of their own, reads what is sent to that address. */
const isWithNumber = ({ mobileNumber, typedNumber }: Client) => Boolean(mobileNumber || typedNumber);

/** Whoever has come to it has also booked it, as far as anybody knows. */
const provesAddresses = (visit: Appointment) => visit.status === 'COMPLETED' && isBookedWithRecord(visit);

/** It may be a stranger’s until somebody comes to a visit that was booked with it, or the team has asked the client. */
export function hasUnprovenEmail(
  { latestAppointmentsOfClient }: Pick<Tables, 'latestAppointmentsOfClient'>,
  client: Client,
): boolean {
  const { id, email, unprovenEmail, answersMail, toAskFor } = client;
  if (unprovenEmail === undefined || !isSameAddress(unprovenEmail, email ?? '')) return false;
  if (answersMail && !isWithNumber(client)) return false;
  return toAskFor?.includes('email') === true || !latestAppointmentsOfClient(id).some(provesAddresses);
}

const hasNumberToAskFor = (client: Client | undefined) => client?.toAskFor?.includes('mobileNumber') === true;

/** What is still to be asked for once the team knows the number. */
export function withoutNumber({ toAskFor }: Client) {
  const left = toAskFor?.filter((one) => one !== 'mobileNumber');
  return left?.length ? left : undefined;
}

/**
 * The addresses behind which the client is sure to be. Whoever was first to type her number online, with an email address of
 * their own, isn’t her. It may also be the number that is a stranger’s, if another client has the email address.
 */
export function ownAddressesOf(tables: Tables, client: Client | undefined) {
  const { email = null, mobileNumber = null } = client ?? {};
  const isOpen = client !== undefined && isWithNumber(client) && hasUnprovenEmail(tables, client);
  return { email: isOpen ? null : email, mobileNumber: hasNumberToAskFor(client) ? null : mobileNumber };
}

/** The address with which it was booked online, if that may not be the client’s. */
export function typedAddressOf(tables: Tables, visit: Appointment): string | undefined {
  const client = tables.clients.get(visit.clientId);
  const isOpen = client && isBookedOnPage(visit) && client.email !== ownAddressesOf(tables, client).email;
  return visit.typedEmail ?? ((isOpen && client.email) || undefined);
}

/** Whether the email address on the record can’t be the client’s: she has booked or bought something without it. */
export const hasStrangersEmail = (tables: Tables, client: Client): boolean =>
  client.email !== ownAddressesOf(tables, client).email &&
  (tables.latestAppointmentsOfClient(client.id).some((one) => !isBookedOnPage(one)) ||
    tables.salesOfClient(client.id).some(({ orderId }) => !tables.orders.get(orderId)?.purchase));

/** Whether it was booked with an address that can’t be the client’s, and she hasn’t answered. */
export function isByEarlierStranger(tables: Tables, visit: Appointment): boolean {
  const client = tables.clients.get(visit.clientId);
  return client !== undefined && isBookedWithRecord(visit) && hasStrangersEmail(tables, client);
}

/** Whoever types a client’s number with an address of their own is asked for what anybody is who comes for the first time. */
export const isByAnybody = (tables: Tables, visit: Appointment): boolean =>
  Boolean(visit.isClaimed && visit.typedEmail) || isByEarlierStranger(tables, visit);

/** Whether it was booked with an email address that the team has to ask for. */
export const isBookedWithDoubt = (tables: Tables, visit: Appointment): boolean =>
  isBookedWithRecord(visit) && tables.clients.get(visit.clientId)?.toAskFor?.includes('email') === true;

/** Somebody has answered at this address. */
export function proveAddress({ clients }: Tables, clientId: string, read: string) {
  const client = clients.need(clientId);
  const { typedNumber, unprovenEmail, answersMail } = client;
  if (typedNumber && isSameAddress(read, typedNumber)) clients.change(clientId, { typedNumber: undefined });
  if (unprovenEmail && !answersMail && isSameAddress(read, unprovenEmail))
    clients.change(clientId, { answersMail: true });
}

/** The client as the salon may write to them, about that visit or anything else. */
export function asReached(tables: Tables, client: Client, visit?: Appointment): Client {
  const [isMailOpen, isNumberOpen] = [hasUnprovenEmail(tables, client), hasNumberToAskFor(client)];
  if (!(isMailOpen || isNumberOpen) || (visit && isBookedWithRecord(visit))) return client;
  return { ...client, ...(isMailOpen && { email: null }), ...(isNumberOpen && { mobileNumber: null }) };
}
