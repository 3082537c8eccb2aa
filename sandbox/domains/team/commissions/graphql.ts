/*
 * Reads and changes the commission rules of a business, which are stored as a list of those
 * switched on but answered as one boolean for each known rule. A change also keeps the rules that
 * applied before it, with the day on which they ended.
 */
import { changed } from '#sandbox/http/changed.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { COMMISSION_RULES, type CommissionRule } from '#src/team/wire.ts';

const NO_RULES: { rules: CommissionRule[]; before: { until: string; rules: CommissionRule[] }[] } = {
  rules: [],
  before: [],
};

function rulesOf({ tables, workspace }: Visit) {
  const known = tables.commissionRules.get(workspace.id);
  return (
    known && {
      id: known.id,
      ...Object.fromEntries(COMMISSION_RULES.map((rule) => [rule, known.rules.includes(rule)])),
    }
  );
}

export default {
  Query: {
    globalCommissionSettings: (_, _args, visit) => {
      visit.demand('VIEW_COMPENSATION_SETTINGS');
      return rulesOf(visit);
    },
  },
  Mutation: {
    updateGlobalCommissionSettings: (
      _,
      { input }: { input: Partial<Record<CommissionRule, boolean | null>> },
      visit,
    ) => {
      visit.demand('VIEW_COMPENSATION_SETTINGS');
      const { id } = visit.workspace;
      const known = visit.tables.commissionRules.get(id) ?? NO_RULES;
      // A rule that is missing or null in the input keeps its state; only true or false changes
      // it.
      const rules = COMMISSION_RULES.filter((rule) => input[rule] ?? known.rules.includes(rule));
      const until = todayAt(visit);
      // A second change on the same day adds no entry, so the last one still holds the rules from
      // before that day.
      const before =
        known.before.at(-1)?.until === until
          ? known.before
          : [...known.before, { until, rules: known.rules }];
      visit.tables.commissionRules.add({ id, rules, before });
      changed(visit, 'commissionRules', id);
      return rulesOf(visit);
    },
  },
} satisfies Resolvers;
