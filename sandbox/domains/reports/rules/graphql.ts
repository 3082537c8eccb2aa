/*
 * Turns the filters somebody has chosen for a report into a stored code, which answerReport later
 * takes as advancedFiltersCode.
 */
import { answerReport } from '#sandbox/domains/reports/figures/answerReport.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { readRules } from './readRules.ts';

interface Input {
  reportId: string;
  filterExpressionTree: unknown;
}

export default {
  Mutation: {
    applyFilters(_, { input: { reportId, filterExpressionTree } }: { input: Input }, visit) {
      visit.demand('ACCESS_REPORTS');
      // Only the settings are needed, so the figures aren't worked out. The filters on offer tell
      // readRules which fields the report has.
      const { filterOptions } = answerReport(visit, { id: reportId }).config;
      const fields = Object.fromEntries(filterOptions.map((option) => [option.value, option]));
      const { tables, workspace } = visit;
      const { id: filterCode } = tables.reportFilterCodes.add({
        id: tables.reportFilterCodes.newId(workspace.id),
        businessId: workspace.id,
        reportId,
        rules: readRules(filterExpressionTree, fields),
      });
      return { filterCode };
    },
  },
} satisfies Resolvers;
