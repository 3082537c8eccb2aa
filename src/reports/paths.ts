import { buildDrawerPath, DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = '/analytics';

export const ANALYTICS_PATHS = {
  ROOT,
  LIST: `${ROOT}/list`,
  REPORT: `${ROOT}/report/:reportType`,
  COMMISSION_DETAILED: `${ROOT}/report/commission-detailed`,
  PERFORMANCE_INSIGHTS_DRAWER: '/performance-insights',
} as const;

export const reportPath = (reportType: string) => fillPattern(ANALYTICS_PATHS.REPORT, { reportType });

export const performanceInsightsDrawerUrl = (
  location: Pick<Location, 'pathname' | 'search'>,
  path: string = ANALYTICS_PATHS.PERFORMANCE_INSIGHTS_DRAWER,
) => buildDrawerPath(DRAWER_SEGMENT, path)(location);
