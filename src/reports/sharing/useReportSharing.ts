import { getModalRouteUrl } from '#src/core/routing/modalUrl.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { REPORT_RESOURCE_KIND } from '#src/reports/wire.ts';
import { getPermissions, getSharedWith } from './sharing.graphql.ts';

export const openSharing = (kind: 'report' | 'folder', resourceId: string) =>
  navigateTo(getModalRouteUrl(ANALYTICS_PATHS.SHARING_MODAL)({ kind, resourceId }));

/** With whom a report is shared, and for those who may change that the way there. Without an id nothing is asked. */
export function useReportSharing(reportId?: string) {
  const asked = reportId ? { resourceId: reportId, resourceType: REPORT_RESOURCE_KIND.REPORT } : undefined;
  const permissions = useReportingQuery(getPermissions, asked);
  const sharing = useReportingQuery(getSharedWith, asked);
  const canManage = Boolean(permissions.data?.getPermissions.canManage);
  return {
    sharedWith: sharing.data?.getSharedWith,
    onSharedWithAction: reportId && canManage ? async () => openSharing('report', reportId) : undefined,
  };
}
