import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { currentFieldName } from './currentFieldName.ts';
import { toSentFilter } from './recordFilters.ts';
import { REPORT_URL_PARAM_NAMES, type ReportUrlParam } from '#src/reports/paths.ts';
import {
  type BusinessDay,
  isValidDay,
  resolveDateRange,
} from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';

export type ReportParams = Record<ReportUrlParam, string>;

const FILTERS_PREFIX = 'report-';
const USUAL_SHORTCUT = 'month_to_date';

/** What an address says of a report, as far as it makes sense. */
export function normaliseReportQueryParams(search: string): ReportParams {
  const query = new URLSearchParams(search);
  const params = Object.fromEntries(REPORT_URL_PARAM_NAMES.map((name) => [name, query.get(name) ?? '']));
  const dayIn = (name: string) => (isValidDay(params[name]) ? params[name] : '');
  const fieldIn = (name: string) => currentFieldName(params[name] ?? '');
  return {
    ...params,
    dateFrom: dayIn('dateFrom'),
    dateTo: dayIn('dateTo'),
    sortBy: fieldIn('sortBy'),
    groupBy: fieldIn('groupBy'),
  } as ReportParams;
}

/** Removes empty texts from the address. */
export function writeReportParams(changes: Partial<ReportParams & { advancedFiltersCode: string }>) {
  const { pathname, state } = currentHistory().location;
  redirectTo(pathname, { keepQueryParams: true, queryParams: changes, userState: state });
}

export function rangeIn({ shortcut: dateShortcut, dateFrom, dateTo }: ReportParams, day: BusinessDay) {
  const range = resolveDateRange({ dateShortcut, dateFrom, dateTo }, day);
  return range.dateFrom ? range : resolveDateRange({ dateShortcut: USUAL_SHORTCUT }, day);
}

/** The quick filters: "report-employee-id=5000003". Their ids have no hyphens. */
const filtersIn = (search: string) =>
  [...new URLSearchParams(search)].flatMap(([name, value]) =>
    name.startsWith(FILTERS_PREFIX) && value
      ? toSentFilter(name.slice(FILTERS_PREFIX.length).replaceAll('-', '_'), value)
      : [],
  );

/** Links of widgets use plain names for their filters: "location_id=5,7". */
const LINKED_FILTERS = ['location_id', 'employee_id', 'status'];

/** The query in the report's own form, for a link that uses those plain names. Undefined for any other link. */
function adoptLinkedFilters(search: string): string | undefined {
  const query = new URLSearchParams(search);
  const linked = LINKED_FILTERS.filter((id) => query.has(id));
  for (const id of linked) {
    query.set(FILTERS_PREFIX + id.replaceAll('_', '-'), query.get(id)!);
    query.delete(id);
  }
  return linked.length ? query.toString() : undefined;
}

/** Where an older link or one of a widget leads now. Undefined for a current address. */
export function currentAddress({ pathname, search }: Pick<Location, 'pathname' | 'search'>) {
  const path = pathname.replace(/\/filters-report(?=\/|$)/, '/filters-drawer');
  const query = adoptLinkedFilters(search);
  return path === pathname && !query ? undefined : path + (query ? `?${query}` : search);
}

/** What the reporting service is asked with, for the page as for a file. */
export function questionIn(id: string, search: string, day: BusinessDay) {
  const params = normaliseReportQueryParams(search);
  const { dateFrom, dateTo, dateShortcut: shortcut } = rangeIn(params, day);
  const { compareTo, dateColumn, groupBy, sortBy, sortOrder } = params;
  return {
    id,
    dateRange: { dateFrom, dateTo, shortcut, dateColumn: dateColumn || null, compareTo: compareTo || null },
    filters: filtersIn(search),
    groupBy: groupBy || null,
    sort: sortBy ? `${sortOrder === 'desc' ? '-' : ''}${sortBy}` : null,
    advancedFiltersCode: new URLSearchParams(search).get('advancedFiltersCode'),
  };
}
