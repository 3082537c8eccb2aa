import { hasUnprovenEmail } from '#sandbox/engines/calendar/unprovenEmail.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { clientsReachedBy } from './duplicates.ts';

/**
 * Call it for a client who has got an address. If two records share one, nobody knows as which of them somebody comes, so only
 * the team can say whose an email address is that was typed online.
 */
export function doubtSharing(tables: Tables, client: Client) {
  const sharing = new Set(clientsReachedBy(tables, client));
  for (const one of sharing)
    if (sharing.size > 1 && !one.needsAsking && hasUnprovenEmail(tables, one))
      tables.clients.change(one.id, { needsAsking: true });
}
