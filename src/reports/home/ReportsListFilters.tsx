/*
 * Creates the context for the filters of the reports list, with the hook that reads it and the
 * provider that supplies it.
 */
import type { ReactNode } from 'react';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { ANYONE, BY_CATEGORY } from './listReports.ts';

/**
 * Uses the constants that listReports and ReportsList compare with, so an untouched list stays
 * grouped and includes every maker.
 */
const DEFAULTS = { sortBy: BY_CATEGORY, sortOrder: 'ASC', createdBy: ANYONE, search: '' };

const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();

/** How the list of reports is narrowed and ordered, in its address: "reports-list-sort-by=name". */
export const useReportsListFilters = useContext;

export const ReportsListFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="reports-list" defaultValues={DEFAULTS}>
    {children}
  </FiltersProvider>
);
