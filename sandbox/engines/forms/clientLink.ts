// The link with which clients fill in a form on their own device.
import { stillReaches, tokenFor } from '#sandbox/engines/messages/addresses.ts';
import type { FormRequest } from '#sandbox/model/forms.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';

const isStillTheirs = ({ clients }: Tables, { clientId, clientLink }: FormRequest) => {
  const client = clients.get(clientId);
  return client?.deletedAt === null && stillReaches(client, clientLink?.sentTo);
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
