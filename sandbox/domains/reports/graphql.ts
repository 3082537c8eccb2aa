/*
 * Answers questions about reports and saves changes to custom ones. A query only opens a report;
 * its figures are worked out when `data` is read, so an error there leaves the other fields
 * intact.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { MERCHANT_PAYMENTS_REPORT, REPORT_CUSTOMISATION_SECTION } from '#src/reports/wire.ts';
import { permissionsFor } from './access.ts';
import { answerReport, describeReport, openReport, type ReportQuestion } from './figures/answerReport.ts';
import { asTeamMember } from './figures/merchantPayments.ts';
import type { CustomisedSection } from './model.ts';

interface SentConfig {
  groupBy?: string | null;
  sections: CustomisedSection[];
}

/**
 * Typed as plain strings so that `includes` accepts whatever section name was sent.
 */
const SECTIONS: readonly string[] = Object.values(REPORT_CUSTOMISATION_SECTION);

export default {
  Query: {
    getReport(_, question: ReportQuestion, visit) {
      // This report is answered before `ACCESS_REPORTS` is demanded, so it doesn't need that
      // right. `asTeamMember` adapts the visit for it.
      if (question.id === MERCHANT_PAYMENTS_REPORT) return answerReport(asTeamMember(visit), question);
      visit.demand('ACCESS_REPORTS');
      return answerReport(visit, question);
    },

    getPermissions(_, { resourceId }: { resourceId: string }, visit) {
      visit.demand('ACCESS_REPORTS');
      return permissionsFor(visit, resourceId);
    },
  },

  Report: {
    // An error here doesn't affect the rest of the answer, so that the person can choose another range.
    data: (report: ReturnType<typeof answerReport>) => report.workOut(),
  },

  Mutation: {
    updateCustomReportConfig(_, { id, config }: { id: string; config: SentConfig }, visit) {
      const { world, tables, demand, own } = visit;
      demand('ACCESS_REPORTS');
      // `own` comes before the check on editing, and both before the change, so a refused request
      // leaves the report as it was.
      own(tables.customReports, id);
      if (!permissionsFor(visit, id).canEdit) throw new Refusal(403, 'You can’t change this report.');
      // A missing `groupBy` is stored as null, and sections with unknown names are dropped without
      // an error.
      tables.customReports.change(id, {
        groupBy: config.groupBy ?? null,
        sections: config.sections.filter(({ section }) => SECTIONS.includes(section)),
        updatedAt: world.clock.now().toString(),
      });
      // Opened again after the change, so that the answer describes what was saved.
      return describeReport(visit, openReport(visit, id));
    },
  },
} satisfies Resolvers;
