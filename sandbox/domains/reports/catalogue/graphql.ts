/*
 * Answers the queries and mutations for the report catalogue: groups, folders and favourites.
 * Nearly everything goes through offeredReports, which lists what the visitor may open; groups,
 * folder contents and new favourites are all drawn from that list. Each query and mutation demands
 * ACCESS_REPORTS before it reads or changes a table. Favourites are rows per employee, so one
 * person's stars don't show for another.
 */
import { permissionsFor } from '#sandbox/domains/reports/access.ts';
import { offeredDashboards } from '#sandbox/domains/reports/dashboards/dashboards.ts';
import { describeReport, openReport } from '#sandbox/domains/reports/figures/answerReport.ts';
import { DEFINITIONS } from '#sandbox/domains/reports/figures/definitions.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { MERCHANT_PAYMENTS_REPORT } from '#src/reports/wire.ts';
import type { ReportFolder } from './model.ts';

type Entry = ReturnType<typeof describeReport>;

/** All that a person may open. */
function offeredReports(visit: Visit) {
  const { tables, workspace, may } = visit;
  // Built-in definitions come first, then the custom reports of this business; the later filters
  // keep this order.
  const ids = [...Object.keys(DEFINITIONS), ...tables.customReportsOf(workspace.id).map(({ id }) => id)];
  // Access by level is checked on the bare id, but rights and isPersonal stand in the definition,
  // so a report has to be opened before they can be tested. Where several rights are listed, they
  // are passed to `may` together.
  const reports = ids
    .filter((id) => permissionsFor(visit, id).canView)
    .map((id) => openReport(visit, id))
    .filter(({ definition: { rights, isPersonal } }) => !isPersonal && (!rights || may(...rights)))
    .map((report) => describeReport(visit, report));
  return [...offeredDashboards(visit), ...reports];
}

const starOf = ({ tables, employee }: Visit, id: string) =>
  tables.reportFavouritesOf(employee.id).find(({ reportId }) => reportId === id);

/**
 * Has the shape of a resolver, so ReportEntry uses it as it is, while Report calls it after ruling
 * out one id.
 */
const isFavourite = ({ id }: { id: string }, _: unknown, visit: Visit) => Boolean(starOf(visit, id));

/**
 * Reports that the visitor may not open are left out, and itemCount counts only the rest: a folder
 * of three with one closed to the visitor says 2. They come in the order of offeredReports, not of
 * reportIds. The folder's id goes through the same shares as a report's.
 */
function asFolder(visit: Visit, { id, name, description, reportIds }: ReportFolder) {
  const reports = offeredReports(visit).filter((report) => reportIds.includes(report.id));
  const { canManage } = permissionsFor(visit, id);
  return { id, name, description, canManage, itemCount: reports.length, reports };
}

export default {
  Query: {
    getReportGroups(_, _args, visit) {
      visit.demand('ACCESS_REPORTS');
      const { tables, employee, words } = visit;
      const reports = offeredReports(visit);
      // The category is tested first, so that only custom reports are looked up in customReports.
      const isShared = ({ id, category }: Entry) =>
        category === 'custom' && tables.customReports.need(id).createdBy !== employee.id;
      // The groups overlap on purpose of their tests: a colleague's custom report with a star
      // appears under favourites, shared and custom.
      const groups = [
        { id: 'favourites', name: 'Favorites', holds: ({ id }: Entry) => Boolean(starOf(visit, id)) },
        { id: 'shared', name: 'Shared with me', holds: isShared },
        { id: 'dashboards', name: 'Dashboards', holds: ({ category }: Entry) => category === 'dashboards' },
        { id: 'standard', name: 'Standard', holds: ({ category }: Entry) => category === 'standard' },
        { id: 'custom', name: 'Custom', holds: ({ category }: Entry) => category === 'custom' },
      ];
      return groups
        .map(({ id, name, holds }) => ({ id, name: words.say(name), reports: reports.filter(holds) }))
        .filter((group) => group.reports.length);
    },

    // Leaves out folders that the visitor may not view, and also those in which no report is left
    // for them.
    getAllFolders(_, _args, visit) {
      visit.demand('ACCESS_REPORTS');
      return visit.tables
        .reportFoldersOf(visit.workspace.id)
        .filter(({ id }) => permissionsFor(visit, id).canView)
        .map((folder) => asFolder(visit, folder))
        .filter(({ itemCount }) => itemCount);
    },

    // Unlike the list, this refuses a closed folder with a 403, and returns a viewable one even
    // when it has no reports for the visitor.
    getFolder(_, { id }: { id: string }, visit) {
      visit.demand('ACCESS_REPORTS');
      const folder = visit.own(visit.tables.reportFolders, id);
      if (!permissionsFor(visit, id).canView) throw new Refusal(403, 'You don’t have access to this folder.');
      return asFolder(visit, folder);
    },
  },

  Report: {
    // Self-employed people have no favourites in the business that this report comes from.
    isFavourite: (report: Entry, _, visit) =>
      report.id !== MERCHANT_PAYMENTS_REPORT && isFavourite(report, _, visit),
  },
  ReportEntry: {
    isFavourite,
    updatedAt: ({ id }: Entry, _, { tables }) => tables.customReports.get(id)?.updatedAt ?? null,
    createdBy({ id }: Entry, _, { tables }) {
      // No employee is found for a report without a row in customReports, and a fixed name is
      // given instead.
      const maker = tables.employees.get(tables.customReports.get(id)?.createdBy);
      return maker ? fullNameOf(maker) : 'Quorvel';
    },
  },

  Mutation: {
    addToFavourites(_, { reportId }: { reportId: string }, visit) {
      const { tables, workspace, employee } = visit;
      visit.demand('ACCESS_REPORTS');
      // An id outside the visitor's own list is answered as if it didn't exist, whether it is
      // unknown or merely closed to them.
      if (!offeredReports(visit).some(({ id }) => id === reportId))
        throw new Refusal(404, 'This report doesn’t exist.');
      // Adding twice is harmless: the existing star is returned, and no second row is made.
      // deleteFromFavourites relies on this, as it removes a single row.
      const star =
        starOf(visit, reportId) ??
        tables.reportFavourites.add({
          id: tables.reportFavourites.newId(workspace.id),
          businessId: workspace.id,
          employeeId: employee.id,
          reportId,
        });
      return star;
    },

    deleteFromFavourites(_, { reportId }: { reportId: string }, visit) {
      const { tables } = visit;
      visit.demand('ACCESS_REPORTS');
      // Looks only for the star and not in offeredReports, so a favourite can still be removed
      // after its report has been closed to the employee.
      const star = starOf(visit, reportId);
      if (!star) throw new Refusal(404, 'This can’t be added to your favorites.');
      tables.reportFavourites.remove(star.id);
      return star;
    },
  },
} satisfies Resolvers;
