// One way to filter, search, sort, add up and page every list of the sales area.
import { MINOR_UNITS, minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { clientNames, reaches } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { fold } from '#sandbox/world/List.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { ReportAnswer, ReportCell, ReportQuery } from '#src/reports/wire.ts';

export type Cells<Row> = Record<string, (row: Row) => ReportCell>;

export interface Report<Row> {
  /** One of them is enough. */
  rights: PermissionId[];
  rows: (visit: Visit) => Row[];
  locationOf: (row: Row) => string;
  /** In epoch milliseconds. It is what a range of days and the usual order go by. */
  timeOf: (row: Row) => number;
  /** Only called for the rows of a page, unless the list is searched, sorted or totalled by that column. */
  cells: (visit: Visit) => Cells<Row>;
  searched: string[];
  /** The columns of money. */
  totalled: string[];
  /** Of what passes, the part that the query is about. Nothing if it is about none of it. */
  partFor?: (visit: Visit, row: Row, query: Partial<ReportQuery>) => Row | undefined;
  passes?: (row: Row, query: Partial<ReportQuery>) => boolean;
}

export const text = (value: ReportCell['value'] | undefined): ReportCell => ({ value: value ?? null });

/** An amount that always shows, but only counts while its record is valid. */
export const counted = (amount: string, isStanding: boolean): ReportCell =>
  isStanding ? { value: amount } : { value: '0', struck: amount };

export const saleCell = ({ id, receiptNumber }: Sale): ReportCell => ({
  value: receiptNumber,
  interlink: { id, target: 'INVOICE_DRAWER' },
});

/** The cells that name people and places, as this person may see them. */
export function namedCells(visit: Visit) {
  const { tables } = visit;
  const nameOf = clientNames(visit);
  return {
    client(id: string | null): ReportCell {
      const client = tables.clients.get(id);
      return client
        ? { value: nameOf(client), interlink: { id: client.id, target: 'CUSTOMER_DRAWER' } }
        : text(null);
    },
    employee(id: string | null): ReportCell {
      const employee = tables.employees.get(id);
      if (!employee) return text(null);
      const value = fullNameOf(employee);
      return { value, interlink: { id: employee.id, target: 'TEAM_MEMBER_DRAWER' } };
    },
    location: (id: string) => text(teamNameOf(tables.locations.need(id))),
  };
}

const collator = new Intl.Collator('en', { numeric: true, sensitivity: 'base' });

export function runReport<Row>(
  visit: Visit,
  report: Report<Row>,
  query: Partial<ReportQuery>,
  page: { limit: number; offset: number },
): ReportAnswer {
  const { workspace } = visit;
  visit.demand(...report.rights);
  const cells = report.cells(visit);
  const valueOf = (row: Row, key: string) => cells[key]!(row).value ?? '';
  const startOf = (day: string, days: number) =>
    readDay(day).add({ days }).toZonedDateTime(workspace.timeZone).epochMilliseconds;
  const from = query.dateFrom ? startOf(query.dateFrom, 0) : -Infinity;
  const until = query.dateTo ? startOf(query.dateTo, 1) : Infinity;
  const words = fold(query.search ?? '')
    .split(/[\s#]+/)
    .filter(Boolean);
  const holdsWords = (row: Row) => {
    const searched = words.length ? fold(report.searched.map((key) => valueOf(row, key)).join(' ')) : '';
    return words.every((word) => searched.includes(word));
  };

  const all = report.rows(visit).filter((row) => reaches(visit, report.locationOf(row)));
  const parts = report.partFor ? all.flatMap((row) => report.partFor!(visit, row, query) ?? []) : all;
  const found = parts
    .map((row, index) => ({ row, index, time: report.timeOf(row) }))
    .filter(({ time }) => time >= from && time < until)
    .filter(({ row }) => !query.locationId || report.locationOf(row) === query.locationId)
    .filter(({ row }) => !query.status || !cells.status || valueOf(row, 'status') === query.status)
    .filter(({ row }) => (report.passes?.(row, query) ?? true) && holdsWords(row));

  const sortBy = query.sortBy && Object.hasOwn(cells, query.sortBy) ? query.sortBy : 'date';
  const isNumber = report.totalled.includes(sortBy);
  const keys = new Map(sortBy === 'date' ? [] : found.map(({ row }) => [row, valueOf(row, sortBy)]));
  const byKey = (a: Row, b: Row) =>
    isNumber
      ? Number(keys.get(a)) - Number(keys.get(b))
      : collator.compare(String(keys.get(a)), String(keys.get(b)));
  const direction = query.sortOrder === 'asc' ? 1 : -1;
  found.sort(
    (a, b) => direction * ((keys.size && byKey(a.row, b.row)) || a.time - b.time || a.index - b.index),
  );

  // In whole units, which add up exactly, and a year of them in no time.
  const places = placesOf(workspace.currencyCode);
  const totalOf = (key: string) =>
    (found.reduce((sum, { row }) => sum + minorOf(Number(valueOf(row, key))), 0) / MINOR_UNITS).toFixed(
      places,
    );

  const lastPage = Math.floor(Math.max(found.length - 1, 0) / page.limit) * page.limit;
  const offset = Math.min(page.offset, lastPage);
  return {
    offset,
    sortBy,
    limit: page.limit,
    multipleLocations: new Set(all.map(report.locationOf)).size > 1,
    totalCount: found.length,
    totalEntries: all.length,
    rows: found.slice(offset, offset + page.limit).map(({ row }) => ({
      cells: Object.fromEntries(Object.entries(cells).map(([key, cellOf]) => [key, cellOf(row)])),
    })),
    totals: Object.fromEntries(report.totalled.map((key) => [key, totalOf(key)])),
  };
}
