import type { World } from '#sandbox/world/World.ts';
import type { Channels } from '#src/clients/wire.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';

/** Writes down to which marketing messages a client agrees from now on, and who has entered it: nobody for the client. */
export function changeMarketingConsent(
  { clock, tables }: World,
  clientId: string,
  changes: Partial<Channels>,
  employeeId: string | null,
) {
  const { businessId, marketingConsent: earlier } = tables.clients.need(clientId);
  const consent = { ...earlier, ...changes };
  if (deepEqual(consent, earlier)) return;
  const at = clock.now().toString();
  const id = tables.consentChanges.newId(businessId);
  tables.consentChanges.add({ id, businessId, clientId, employeeId, at, consent });
  tables.clients.change(clientId, { marketingConsent: consent });
}
