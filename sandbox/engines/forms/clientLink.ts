// The link with which clients fill in a form on their own device.
import { asReached, ownAddressesOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { stillReaches, tokenFor } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { FormRequest } from '#sandbox/model/forms.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';

/** A form for a visit goes where the client hears of that visit, any other only where it is surely the client. */
export const readerOfForm = (tables: Tables, { clientId, appointmentId }: FormRequest) => {
  const client = tables.clients.get(clientId);
  const visit = tables.appointments.get(appointmentId);
  if (!client) return undefined;
  return visit ? asReached(tables, client, visit) : { ...client, ...ownAddressesOf(tables, client) };
};

/**
 * Whoever was first to type a client’s number online may have answered a form for a visit of their own. That says nothing for
 * this visit of hers, or without one, for her record.
 */
export function isOthersAnswer(
  tables: Tables,
  { clientId, appointmentId, clientLink, completedById }: FormRequest,
  visit?: Appointment,
): boolean {
  const client = tables.clients.get(clientId);
  const answered = tables.appointments.get(appointmentId);
  if (!client || !answered || !clientLink || completedById || answered.id === visit?.id) return false;
  const isUnsure = answered.status !== 'COMPLETED' && answered.channel !== undefined;
  const reader = visit ? asReached(tables, client, visit) : ownAddressesOf(tables, client);
  return isUnsure && !stillReaches(reader, clientLink.sentTo);
}

/**
 * Whether the form that is asked for one visit also waits for whoever comes to the other. What somebody has booked in the
 * client’s name, or before she came herself, is apart from her own visits.
 */
export function isForSamePerson(tables: Tables, one: Appointment, other: Appointment): boolean {
  const client = tables.clients.get(other.clientId);
  const emailAt = (visit: Appointment) => client && asReached(tables, client, visit).email;
  return (
    one.id === other.id ||
    (Boolean(one.isClaimed) === Boolean(other.isClaimed) && emailAt(one) === emailAt(other))
  );
}

const isStillTheirs = (tables: Tables, request: FormRequest) => {
  const client = readerOfForm(tables, request);
  return client?.deletedAt === null && stillReaches(client, request.clientLink?.sentTo);
};

/** Whether the link went to an address that the client no longer has. */
export const hasLostLink = (tables: Tables, request: FormRequest) =>
  request.clientLink !== undefined && !isStillTheirs(tables, request);

/** For a mail to this address of the client. */
export function linkToForm({ tables, addressOf }: World, { id, clientLink }: FormRequest, sentTo: string) {
  const token = tokenFor(sentTo, clientLink);
  tables.formRequests.change(id, { clientLink: { token, sentTo } });
  return addressOf(`/forms/${id}/${token}`);
}

export function requestWithToken(tables: Tables, id: string, token: string): FormRequest | undefined {
  const request = tables.formRequests.get(id);
  return request?.clientLink?.token === token && isStillTheirs(tables, request) ? request : undefined;
}
