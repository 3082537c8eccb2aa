/*
 * Finds what depends on the named clients, tags or sources, once the permission for that kind is
 * held. Clients go on as one batch, whereas tags and sources are looked up one by one and their
 * segments joined.
 */
import type { DependentsOf } from '#sandbox/http/dependents.ts';
import { dependentsOfClients } from './saving/endClients.ts';
import { segmentsWith } from './segments/segmentsWith.ts';

export default {
  clients: (visit, ids) => {
    visit.demand('CUSTOMERS');
    return dependentsOfClients(
      visit,
      ids.map((id) => visit.own(visit.tables.clients, id)),
    );
  },
  'client-tags': (visit, ids) => {
    visit.demand('CLIENT_SETTINGS');
    return ids.flatMap((id) => segmentsWith(visit.tables, 'TAG', visit.own(visit.tables.clientTags, id)));
  },
  'client-sources': (visit, ids) => {
    visit.demand('CLIENT_SETTINGS');
    return ids.flatMap((id) =>
      segmentsWith(visit.tables, 'SOURCE', visit.own(visit.tables.clientSources, id)),
    );
  },
} satisfies DependentsOf;
