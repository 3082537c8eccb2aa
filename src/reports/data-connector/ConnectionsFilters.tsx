/*
 * Holds the filters of the connection list, a creator and a search text. The provider and the hook
 * work on the same context, which is created once here.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/reports/texts.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

export const CONNECTIONS_CREATED_BY = [
  { id: 'ANYONE', label: () => __('Anyone'), qaType: 'sort-by-anyone' },
  { id: 'ME', label: () => __('Me'), qaType: 'sort-by-me' },
] as const;

/**
 * ANYONE has to stay one of the ids in CONNECTIONS_CREATED_BY: createdBy is a plain string, so the
 * types don't tie the two together.
 */
const DEFAULTS = { createdBy: 'ANYONE', search: '' };

const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();

/** The filters of the list, in its address: "connections-created-by=ME". */
export const useConnectionsFilters = useContext;

export const ConnectionsFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="connections" defaultValues={DEFAULTS}>
    {children}
  </FiltersProvider>
);
