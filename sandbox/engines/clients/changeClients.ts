import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { followAddress } from './followAddress.ts';

/** Changes all of these clients or none, and tells the open pages. */
export function changeClients(
  { world, tables, workspace, employee, own }: Visit,
  ids: readonly string[] | undefined,
  changesFor: (client: Client) => Partial<Client>,
): Client[] {
  if (!Array.isArray(ids) || !ids.length) throw new Refusal(422, 'Choose at least one client.');
  const updatedAt = world.clock.now().toString();
  const clients = ids
    .map((id) => own(tables.clients, id))
    .map((client) => ({ id: client.id, changes: changesFor(client) }))
    .map(({ id, changes }) => {
      if (changes.marketingConsent) changeMarketingConsent(world, id, changes.marketingConsent, employee.id);
      // The team has asked the client, also if it is the address that was there.
      const isAsked = changes.email !== undefined;
      return tables.clients.change(id, {
        ...changes,
        ...(isAsked && { unprovenEmail: undefined }),
        updatedAt,
      });
    });
  for (const { id } of clients) followAddress(world, id, employee);
  const areGone = clients.every(({ deletedAt }) => deletedAt);
  world.publish({ table: 'clients', businessId: workspace.id, ids, areGone });
  return clients;
}
