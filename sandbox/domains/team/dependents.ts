/*
 * Connects three kinds of departure to the functions that find what depends on them. Only
 * `employees` prepares its input: it demands a permission, looks up each id among the business's
 * own employees and reads the replacements from the query.
 */
import {
  dependentsOfLeaving,
  dependentsOfOwnAccount,
  dependentsOfOwnPlace,
} from '#sandbox/engines/team/settleWallets.ts';
import type { DependentsOf } from '#sandbox/http/dependents.ts';

/** "5000003:5000007": at that location, that person takes over. */
const readReplacements = (query: URLSearchParams) =>
  Object.fromEntries(
    (query.get('replacements') ?? '')
      .split(',')
      .filter(Boolean)
      .map((pair) => pair.split(':')),
  );

export default {
  employees: (visit, ids) => {
    visit.demand('EMPLOYEES');
    const team = ids.map((id) => visit.own(visit.tables.employees, id));
    return dependentsOfLeaving(visit, team, readReplacements(visit.query));
  },
  'own-place': dependentsOfOwnPlace,
  'own-account': dependentsOfOwnAccount,
} satisfies DependentsOf;
