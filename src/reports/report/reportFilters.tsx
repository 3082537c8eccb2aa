/*
 * Keeps a report's quick filters in a context of its own, so the hook has to be called beneath the
 * provider that fills it.
 */
import type { ReactNode } from 'react';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

/**
 * One context at module level, shared by the hook and the provider; a second one would leave them
 * unconnected.
 */
const { Context, useContext } = createFiltersContext<Record<string, string>>();

/** The quick filters of a report, in its address: "report-employee-id=5000003". */
export const useReportFilters = useContext;

interface ReportFiltersProviderProps {
  defaultFilters: Record<string, string>;
  children: ReactNode;
}

export const ReportFiltersProvider = ({ defaultFilters, children }: ReportFiltersProviderProps) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="report"
    drawerName="drawer"
    defaultValues={defaultFilters}
  >
    {children}
  </FiltersProvider>
);
