/*
 * Reads and sets which payment methods a business offers for quick payment, as an ordered list in
 * its selling settings. A business that has never chosen gets an empty list.
 */
import { changed } from '#sandbox/http/changed.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { QuickPayKind } from '#src/settings/wire.ts';

export default {
  Query: {
    Checkout_quickPaySettings: (_, _args, { tables, workspace }) => ({
      priorities: tables.sellingSettings.need(workspace.id).quickPayPriorities ?? [],
    }),
  },
  Mutation: {
    Checkout_setQuickPayPriority: (
      _,
      { input: { priorities } }: { input: { priorities: QuickPayKind[] } },
      visit,
    ) => {
      const { tables, workspace, demand } = visit;
      demand('POINT_OF_SALE_SETTINGS');
      // A set drops repeats, so two equal methods give a size of 1 against a length of 2 and are
      // refused. An empty list passes and clears the choice.
      if (priorities.length > 2 || new Set(priorities).size < priorities.length)
        throw new Refusal(422, 'Choose no more than two different payment methods.');
      tables.sellingSettings.change(workspace.id, { quickPayPriorities: priorities });
      changed(visit, 'sellingSettings', workspace.id);
      return { quickPaySettings: { priorities } };
    },
  },
} satisfies Resolvers;
