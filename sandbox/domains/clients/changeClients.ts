/*
 * Applies a computed change to each named client, stamps them all with the same time and publishes
 * one event for the batch.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';

/** Changes all of these clients or none, and tells the open pages. */
export function changeClients(
  { world, tables, workspace, own }: Visit,
  ids: readonly string[] | undefined,
  changesFor: (client: Client) => Partial<Client>,
): Client[] {
  if (!Array.isArray(ids) || !ids.length) throw new Refusal(422, 'No client is named.');
  const updatedAt = world.clock.now().toString();
  // Each `map` ends before the next begins, so a failed lookup or a throwing `changesFor` stops
  // the batch before its first write.
  const clients = ids
    .map((id) => own(tables.clients, id))
    .map((client) => ({ id: client.id, changes: changesFor(client) }))
    .map(({ id, changes }) => tables.clients.change(id, { ...changes, updatedAt }));
  world.publish({ table: 'clients', businessId: workspace.id, ids });
  return clients;
}
