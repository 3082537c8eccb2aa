import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';

/** Before the parameters of its address, and the test ids of its controls. */
export const EMBEDDED_DASHBOARD_PREFIX = 'embeded-dashboard';

export interface EmbeddedDashboardFilters {
  /** One of `DATE_RANGE_PRESET`. */
  shortcut: string;
}

const { Context, useContext } = createFiltersContext<EmbeddedDashboardFilters>();

export const EmbeddedDashboardFiltersContext = Context;
export const useEmbeddedDashboardFilters = useContext;
