import type { Visit } from '#sandbox/http/Visit.ts';
import { isAgentProvisioned } from '#src/communication/shared/isAgentProvisioned.ts';
import { provisionLater } from './setUp.ts';

/** The voice service goes on with those that it was making. */
export default function takeUp({ world, tables }: Visit) {
  for (const agent of tables.receptionists.where((one) => !isAgentProvisioned(one, true)))
    provisionLater(world, agent);
}
