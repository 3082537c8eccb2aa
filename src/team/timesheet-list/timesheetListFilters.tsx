/*
 * Holds the filters and sort order of the timesheet list, with the choices offered for them. The
 * provider puts the defaults into a filters context, and useTimesheetListFilters reads that same
 * context, so components that call the hook belong below the provider.
 */
import type { ReactNode } from 'react';
import { NO_DATE_RANGE } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { __ } from '#src/team/texts.ts';

/**
 * The values also key the comparison rules in sortTimesheets. A field added here without a rule
 * there falls back to date, newest first.
 */
export const TIMESHEET_SORT_FIELDS = { DATE: 'date', TEAM_MEMBER: 'teamMember', BREAKS: 'breaks' } as const;

/** The period is "This week" until another is chosen. */
const DEFAULTS = {
  ...NO_DATE_RANGE,
  dateShortcut: 'week_to_date',
  employeeId: '',
  sortBy: TIMESHEET_SORT_FIELDS.DATE as string,
  sortOrder: 'desc',
};

const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();
export const useTimesheetListFilters = useContext;

export const TimesheetListFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="timesheets" defaultValues={DEFAULTS}>
    {children}
  </FiltersProvider>
);

/** Longer periods would be too much for one request. */
export const TIMESHEET_PERIODS = [
  'today',
  'yesterday',
  'week_to_date',
  'last_7_days',
  'month_to_date',
  'last_30_days',
  'last_month',
  'last_90_days',
] as const;

const { DATE, TEAM_MEMBER, BREAKS } = TIMESHEET_SORT_FIELDS;
/**
 * With 'breaks' and 'asc' the qaType is "sort-breaks-asc", and the values are named like the keys
 * in DEFAULTS that they replace.
 */
const sorting = (label: string, sortBy: string, sortOrder: 'asc' | 'desc') => ({
  label,
  qaType: `sort-${sortBy}-${sortOrder}`,
  values: { sortBy, sortOrder },
});

export const getSortOptions = () => [
  sorting(__('Date (newest first)'), DATE, 'desc'),
  sorting(__('Date (oldest first)'), DATE, 'asc'),
  sorting(__('Team member (A-Z)'), TEAM_MEMBER, 'asc'),
  sorting(__('Team member (Z-A)'), TEAM_MEMBER, 'desc'),
  sorting(__('Breaks (longest first)'), BREAKS, 'desc'),
  sorting(__('Breaks (shortest first)'), BREAKS, 'asc'),
];
