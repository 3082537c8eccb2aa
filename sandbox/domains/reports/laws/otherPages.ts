// The same figures on the pages beside the reports: dashboards, lists and the stock of the catalog.
import { cents } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { ReportTableData } from '#src/reports/wire.ts';
import { REPORTING } from './questions.ts';

const LISTS = '/services/reports/api/reports';

/** One figure of a table's last line, in pence. */
export function totalIn(tables: readonly ReportTableData[], title: string, column?: string) {
  // Matched by the start of the title, so the first table with that beginning wins. A missing
  // table counts as 0.
  const table = tables.find((one) => one.title.startsWith(title));
  // Without a column the index is -1, which at() reads as the last figure of the line.
  const at = column ? table?.columns.findIndex(({ id }) => id === column) : -1;
  return cents(table?.totals.values.at(at ?? -1) ?? 0);
}

export type OtherPages = ReturnType<typeof otherPagesOf>;

/**
 * Wraps the salon's requests so that the laws get bare figures and ids. Nothing is cached, and
 * each call asks the pages again.
 */
export function otherPagesOf({ graphql, rest, ask }: Salon) {
  const list = async (path: string, query: Record<string, string>) =>
    (await ask(`${LISTS}/${path}?${new URLSearchParams(query)}`)).json();

  return {
    async dashboard(id: string, dateFrom: string, dateTo: string) {
      const query =
        'query ($id: String!, $range: DashboardDateRange) { getStatDashboard(id: $id, dateRange: $range) { data } }';
      return (await graphql(query, { id, range: { dateFrom, dateTo } }, REPORTING)).getStatDashboard.data;
    },
    // Always asks for the whole business rather than the current employee. Which locations count
    // is left to the ids and to the person signed in.
    async insights(period: string, locationIds: string[] = []): Promise<any[]> {
      const query = `query ($period: String!, $ids: [ID!]!) {
        performanceDashboard(period: $period, locationIds: $ids, useCurrentEmployee: false) { widgets } }`;
      return (await graphql(query, { period, ids: locationIds }, REPORTING)).performanceDashboard.widgets;
    },
    /** The money in a list, in pence, and how many rows it has. */
    async listTotals(id: string, dateFrom: string, dateTo: string, filter: Record<string, string> = {}) {
      // The filter is spread last, so it could also replace the dates.
      const { totals, totalCount } = await list(`${id}/all`, { dateFrom, dateTo, ...filter });
      // A fixed pair of money first and row count second, which the laws add up, compare and take
      // apart by position.
      return [cents(totals.total), totalCount as number] as const;
    },
    async listPage(id: string, query: Record<string, string>): Promise<string[]> {
      return (await list(id, query)).rows.map(({ cells }: any) => cells.id.value);
    },
    async allProducts(sortBy: string) {
      const all: { id: string; attributes: any }[] = [];
      // Goes on as long as all pages so far were full. With 250 products the lengths are 100, 200
      // and 250, and the loop ends because 250 isn't 300. With exactly 200, a third, empty page is
      // fetched before it ends.
      for (let page = 1; all.length === (page - 1) * 100; page++)
        all.push(
          ...(await rest('GET', `/api/inventory/inventory?pageSize=100&page=${page}&sortBy=${sortBy}`)).data,
        );
      return all;
    },
  };
}
