/*
 * Reads a legacy report over REST, either one page at a time through the hook or whole through a
 * plain async call. The hook writes its answer into the store and returns what the selectors find
 * there, so a page exists only once the answer, its table and its payload are all present. Changes
 * to the given tables or to an order lead to a new read, and unmounting clears the stored rows.
 */
import { useEffect, useLayoutEffect } from 'react';
import { useSelector } from 'react-redux';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import type { ReportAnswer, ReportQuery } from '#src/reports/wire.ts';
import type { TableName } from '#src/core/wire.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';
import { clearReportTable, keepReport, reportTableSelectors } from './reportSelectors.ts';

const REPORT_PAGE_SIZE = 25;

const queryParams = paramNames<ReportQuery & Record<'limit' | 'offset', number>>({
  search: true,
  dateFrom: true,
  dateTo: true,
  locationId: true,
  employeeId: true,
  status: true,
  type: true,
  vouchers: true,
  deposits: true,
  amountFrom: true,
  amountTo: true,
  sortBy: true,
  sortOrder: true,
  limit: true,
  offset: true,
});

const { readReport, readWholeReport } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          report: { url: 'reports', operations: [['read', { queryParams }]] },
          wholeReport: { url: 'reports/:id/all', operations: [['read', { queryParams }]] },
        },
        { rootUrl: `${serviceAt('REPORTS_URL')}/api`, adapter: 'raw' },
      ],
    ],
    'legacy-reports-api',
  ),
);

/**
 * Drops only empty strings, the value of a filter nobody has filled in. `{ search: '', amountFrom:
 * '0' }` becomes `{ amountFrom: '0' }`; a zero, `false` or `null` would stay.
 */
const filled = (query: object) =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value !== ''));

/** Every row that passes the filters. */
export const readAllRows = async (type: string, query: ReportQuery) =>
  (await readWholeReport<ReportAnswer>(type, filled(query))).body;

/** One page of a report, kept in the tables and read again when one of `changedBy` changes. */
export function useLegacyReport(
  type: string,
  query: ReportQuery,
  offset: number,
  changedBy: readonly TableName[],
) {
  // The paging values come after the filters, so nothing in `query` can override them.
  const question = { ...filled(query), limit: REPORT_PAGE_SIZE, offset };
  const read = async () => (await readReport<ReportAnswer>(type, question)).body;
  const { lastData: data, error, isLoading, reload, retry } = useNewestRead(question, read);
  // Only the newest answer may change the tables.
  useLayoutEffect(() => {
    // In a layout effect the store is written before the browser paints the render that brought
    // the new answer.
    if (data) keepReport(type, data);
  }, [type, data]);
  // The empty dependency list makes this cleanup run on unmount, not on a change of `type`.
  useEffect(() => () => clearReportTable(), []);
  useTableChanges(changedBy, reload);
  // A change that carries no sale id is ignored.
  useEffect(() => orderChanges.on('changed', ({ saleId }) => saleId && void reload()), [reload]);

  const table = useSelector((state: StoreState) => reportTableSelectors.getReportTable(state, type));
  const payload = useSelector((state: StoreState) =>
    reportTableSelectors.getReportTableReportPayload(state, type),
  );
  // `data` is checked as well as the store, so rows that are already stored under this `type`
  // aren't shown before this hook has an answer of its own.
  return {
    page: data && table && payload ? { ...payload, rows: table.rows } : undefined,
    error,
    isLoading,
    reload,
    retry,
  };
}
