/*
 * Keeps the filters of the activity list and turns them into the variables of a server query.
 * EInvoicingActivityFilters has to wrap both the filter bar and the caller of useAskedActivity,
 * because they share their values through one context. The bar writes plain strings into that
 * context. useAskedActivity checks those strings against the tables in activityRows.ts before they
 * reach the query.
 */
import type { ReactNode } from 'react';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/settings/texts.ts';
import type { EInvoicingActivityStatus, EInvoicingActivityType } from '#src/settings/wire.ts';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { NO_DATE_RANGE } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { ACTIVITY_STATUSES, ACTIVITY_TYPE_LABELS } from './activityRows.ts';

/**
 * Stand for "no filter" in the two selects. They must not equal a key of ACTIVITY_TYPE_LABELS or
 * ACTIVITY_STATUSES, since being absent there is what drops them from the query.
 */
const ALL_TYPES = 'All_Types';
const ALL_STATUSES = 'All_Statuses';

/**
 * dateShortcut has to come after the spread, so that it wins over a value of the same name in
 * NO_DATE_RANGE.
 */
const DEFAULTS = {
  ...NO_DATE_RANGE,
  dateShortcut: 'today',
  type: ALL_TYPES,
  status: ALL_STATUSES,
  search: '',
};

const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();
/**
 * Lets the shared search and date filters read this list's context instead of one of their own.
 */
const binding = { useFiltersContext: useContext };

export const EInvoicingActivityFilters = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="filter" defaultValues={DEFAULTS}>
    {children}
  </FiltersProvider>
);

/**
 * Narrows a string to a key of the table, or gives undefined. Object.hasOwn ignores inherited
 * names, so "toString" isn't accepted as a word.
 */
const wordOf = <Word extends string>(table: Record<Word, unknown>, word: string) =>
  Object.hasOwn(table, word) ? (word as Word) : undefined;

/** What to ask the server for. */
export function useAskedActivity() {
  const { filterValues } = useContext();
  const { dateFrom: fromDate, dateTo: toDate } = useDateRange(filterValues);
  const { search } = filterValues;
  // "REFUND" is kept, while "All_Types" or an unknown word becomes undefined and is left out
  // below.
  const type = wordOf<EInvoicingActivityType>(ACTIVITY_TYPE_LABELS, filterValues.type);
  const status = wordOf<EInvoicingActivityStatus>(ACTIVITY_STATUSES, filterValues.status);
  // Without a start date there is nothing to ask, so callers must handle undefined.
  if (!fromDate) return undefined;
  // Unset filters are omitted, not sent as undefined. With type "SALE", all statuses and no
  // search, the result holds just fromDate, toDate and type.
  return {
    fromDate,
    toDate,
    ...(type && { type }),
    ...(status && { status }),
    ...(search && { query: search }),
  };
}

export function ActivityFilterBar() {
  // The options below come from the same tables that useAskedActivity checks against, so a new
  // entry there becomes both selectable and accepted.
  const { filterValues, setFilterValue } = useContext();
  return (
    <ListToolbar
      prefix={
        <>
          <FilterSearch {...binding} searchKey="search" placeholder={__('Receipt number or address')} />
          <DateRangeFilter {...binding} />
          <FilterSelect
            label={__('Type')}
            value={filterValues.type}
            onChange={({ target }) => setFilterValue('type', target.value)}
          >
            <Select.Option value={ALL_TYPES}>{__('All types')}</Select.Option>
            {Object.entries(ACTIVITY_TYPE_LABELS).map(([type, label]) => (
              <Select.Option key={type} value={type}>
                {label()}
              </Select.Option>
            ))}
          </FilterSelect>
          <FilterSelect
            label={__('Status')}
            value={filterValues.status}
            onChange={({ target }) => setFilterValue('status', target.value)}
          >
            <Select.Option value={ALL_STATUSES}>{__('All statuses')}</Select.Option>
            {Object.entries(ACTIVITY_STATUSES).map(([status, { label }]) => (
              <Select.Option key={status} value={status}>
                {label()}
              </Select.Option>
            ))}
          </FilterSelect>
        </>
      }
    />
  );
}
