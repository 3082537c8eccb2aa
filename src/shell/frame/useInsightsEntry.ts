/*
 * Gives the label, icon and link for the performance insights, or undefined unless the person may
 * access reports and the drawer's route is registered.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ChartUpIcon } from '#src/design-icons/ChartUpIcon.tsx';
import { ANALYTICS_PATHS, performanceInsightsDrawerUrl } from '#src/reports/paths.ts';
import { __ } from '#src/shell/texts.ts';

/** Opens the current figures over any page; undefined for people who may not see any. */
export function useInsightsEntry() {
  const { accessReports } = usePermissions();
  // Runs before the early return because hooks must be called in the same order on every render.
  const linkTo = useLocationValue((location) => performanceInsightsDrawerUrl(location));
  if (!accessReports || !moduleRegistry.hasRoute(ANALYTICS_PATHS.PERFORMANCE_INSIGHTS_DRAWER))
    return undefined;
  return { label: __('Performance insights'), icon: ChartUpIcon, linkTo };
}
