import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';

/** The prefix of its address parameters and of its controls' test ids. */
export const EMBEDDED_DASHBOARD_PREFIX = 'embeded-dashboard';

interface EmbeddedDashboardFilters {
  /** One of `DATE_RANGE_PRESET`. */
  shortcut: string;
}

const { Context, useContext } = createFiltersContext<EmbeddedDashboardFilters>();

export const EmbeddedDashboardFiltersContext = Context;
export const useEmbeddedDashboardFilters = useContext;
