import type { Visit } from '#sandbox/http/Visit.ts';
import { isAgentProvisioned } from '#src/communication/shared/isAgentProvisioned.ts';
import { provisionLater } from './setUp.ts';

/** After a restart, the voice service continues with the receptionists that it was setting up. */
export default function takeUp({ world, tables }: Visit) {
  for (const agent of tables.receptionists.where((one) => !isAgentProvisioned(one, true)))
    provisionLater(world, agent);
}
