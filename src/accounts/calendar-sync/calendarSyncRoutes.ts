/*
 * Defines the paths of the wizard and its success page, once under the calendar sync root and once
 * under the workspace settings, with a builder for each.
 */
import { ACCOUNT_ROUTES, workspaceRoute } from '#src/accounts/paths.ts';

const ROOT = ACCOUNT_ROUTES.CALENDAR_SYNC;

export const CALENDAR_SYNC_ROUTES = {
  ROOT,
  WIZARD: `${ROOT}/:workspaceId/sync`,
  SUCCESS: `${ROOT}/:workspaceId/sync-success`,
  WORKSPACE_WIZARD: `${ACCOUNT_ROUTES.WORKSPACE_SETTINGS}/calendar-sync`,
  WORKSPACE_SUCCESS: `${ACCOUNT_ROUTES.WORKSPACE_SETTINGS}/calendar-sync-success`,
} as const;

/**
 * Fixes the route first, so that callers only have to supply the workspace's id.
 */
const builder = (route: string) => (workspaceId: string) => workspaceRoute(workspaceId, route);

export const buildCalendarSyncPath = builder(CALENDAR_SYNC_ROUTES.WIZARD);
export const buildCalendarSyncSuccessPath = builder(CALENDAR_SYNC_ROUTES.SUCCESS);
export const buildWorkspaceCalendarSyncPath = builder(CALENDAR_SYNC_ROUTES.WORKSPACE_WIZARD);
export const buildWorkspaceCalendarSyncSuccessPath = builder(CALENDAR_SYNC_ROUTES.WORKSPACE_SUCCESS);
