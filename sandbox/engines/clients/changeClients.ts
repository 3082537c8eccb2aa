import { withoutNumber } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import { changeMarketingConsent } from '#sandbox/engines/messages/marketingConsent.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { followAddress } from './followAddress.ts';
import { leaveUnproven } from './leaveUnproven.ts';

/**
 * Changes all of these clients or none, and tells the open pages. An email address that the team enters is the client’s, and so
 * is a number where that was in doubt. What a form sends back as it was says nothing: `unprovenEmail` is then only taken away by name.
 */
export function changeClients(
  { world, tables, workspace, employee, own }: Visit,
  ids: readonly string[] | undefined,
  changesFor: (client: Client) => Partial<Client>,
): Client[] {
  if (!Array.isArray(ids) || !ids.length) throw new Refusal(422, 'Choose at least one client.');
  const updatedAt = world.clock.now().toString();
  const clients = ids
    .map((id) => own(tables.clients, id))
    .map((client) => ({ client, changes: changesFor(client) }))
    .map(({ client, changes }) => {
      const { id, email, mobileNumber } = client;
      if (changes.marketingConsent) changeMarketingConsent(world, id, changes.marketingConsent, employee.id);
      const isOther = (sent: string | null | undefined, known: string | null) =>
        sent !== undefined && !isSameAddress(sent ?? '', known ?? '');
      const isEntered = isOther(changes.email, email);
      const isNumberEntered = isOther(changes.mobileNumber, mobileNumber);
      const changed = tables.clients.change(id, {
        ...changes,
        ...(isEntered && { unprovenEmail: undefined }),
        ...(isNumberEntered && { toAskFor: withoutNumber(client) }),
        updatedAt,
      });
      leaveUnproven(world, changed, [client], false);
      return changed;
    });
  for (const { id } of clients) followAddress(world, id, employee);
  const areGone = clients.every(({ deletedAt }) => deletedAt);
  world.publish({ table: 'clients', businessId: workspace.id, ids, areGone });
  return clients;
}
