/*
 * Answers what depends on a set of records by passing their ids to the function registered for
 * their kind. The dependents.ts files of the domains supply those functions, gathered once when
 * the module loads.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { DependentsOf } from '#sandbox/http/dependents.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import type { DependentKind } from '#src/shared-ui/wire.ts';

const FILES = await importAll<{ default: DependentsOf }>('domains/**/dependents.ts');
/**
 * If two files name the same kind, the later one replaces the earlier.
 */
const KINDS = new Map(FILES.flatMap((file) => Object.entries(file.default)));

export default restDomain({
  /** What depends on these records. */
  'GET /dependents/:kind': (visit) => {
    const { params, query } = visit;
    // Whoever has left their last team can still delete their account.
    if (params.kind !== 'own-account') visit.admit();
    const dependentsOf = KINDS.get(params.kind as DependentKind);
    if (!dependentsOf) throw new Refusal(404, 'This type doesn’t exist.');
    // “7,,8” gives 7 and 8, and a missing parameter gives an empty list.
    const dependents = dependentsOf(visit, (query.get('ids') ?? '').split(',').filter(Boolean));
    // A dependent's own type becomes the id of its resource.
    return jsonApi(dependents.map(({ type: id, ...one }) => resource('dependents', { id, ...one })));
  },
});
