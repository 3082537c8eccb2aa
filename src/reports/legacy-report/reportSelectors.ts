/*
 * Keeps the latest answer for each legacy report in the store as two records: a payload with
 * everything but the rows, and a table with the rows. Both are put under the same id, and the
 * table's `report` field leads the selectors back to the payload.
 */
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { ReportPayload, ReportTable } from '#src/reports/shared/ReportTable.ts';
import type { ReportAnswer } from '#src/reports/wire.ts';

export const reportPayloadSelectors = wrapSelectors({
  getReportPayload: (session, id: string) => session.get(ReportPayload, id) ?? null,
  getReportPayloadTablesInfo: (session, id: string) => session.get(ReportPayload, id)?.tables ?? [],
  getReportPayloadPage(session, id: string) {
    const payload = session.get(ReportPayload, id);
    return payload ? { limit: payload.limit, offset: payload.offset } : null;
  },
  getReportPayloadMultipleLocations: (session, id: string) =>
    session.get(ReportPayload, id)?.multipleLocations ?? false,
});

export const reportTableSelectors = wrapSelectors({
  getReportTable: (session, id: string) => session.get(ReportTable, id),
  getReportTableReportPayload: (session, id: string) =>
    session.get(ReportPayload, session.get(ReportTable, id)?.report),
});

export const { keepReport, clearReportTable } = bindDispatchers(
  store,
  createOrmActions({
    keepReport(session, id: string, { rows, ...payload }: ReportAnswer) {
      // `id` comes after the spread, so an `id` inside the answer can't replace the one the report
      // is looked up by.
      session.put(ReportPayload, { ...payload, id, tables: [{ id, renderAs: 'table' }] });
      session.put(ReportTable, { id, rows, report: id });
    },
    // Removes the tables of all reports at once and leaves the payload records alone.
    clearReportTable: (session) => session.deleteAll(ReportTable),
  }),
);
