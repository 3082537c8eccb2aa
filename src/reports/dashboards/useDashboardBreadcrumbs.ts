import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { useDashboardContext } from './DashboardContext.tsx';

/** The way from the list of reports to this page. */
export function useDashboardBreadcrumbs() {
  const { config } = useDashboardContext().response;
  return [
    { id: 'all-reports', text: __('All reports'), linkTo: ANALYTICS_PATHS.LIST },
    { id: 'current-dashboard', text: config?.title ?? '', isSelected: true },
  ];
}
