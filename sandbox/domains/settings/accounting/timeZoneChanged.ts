import type { TimeZoneChanged } from '#sandbox/engines/locations/changeTimeZone.ts';
import { catchUp, postDue } from './keepBooks.ts';

/** Days that have other sales now are posted anew. */
export default ((world, { id }) => {
  for (const integration of world.tables.accountingIntegrationsOf(id)) {
    if (integration.status !== 'ACTIVE') continue;
    catchUp(world, integration);
    postDue(world, integration);
  }
}) satisfies TimeZoneChanged;
