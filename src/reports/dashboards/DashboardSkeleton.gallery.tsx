/*
 * Gallery examples of the waiting states: a dashboard with its own skeleton, one given by another
 * id, and the set-up notice.
 */
import { DASHBOARD_ID } from '#src/reports/wire.ts';
import { DashboardBeingSetUp } from './DashboardBeingSetUp.tsx';
import { DashboardSkeleton } from './DashboardSkeleton.tsx';

export default {
  Loyalty: () => <DashboardSkeleton dashboardId={DASHBOARD_ID.LOYALTY} />,
  'Any other': () => <DashboardSkeleton dashboardId={DASHBOARD_ID.ONLINE_PRESENCE} />,
  'Being set up': () => <DashboardBeingSetUp title="Loyalty" />,
};
