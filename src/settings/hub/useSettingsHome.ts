import { use } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { getRouteAccess } from '#src/accounts/access/routeTable.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';

/** The settings' home, for anyone who may open it: for some people it contains only a single page. */
export const useSettingsHome = () =>
  hasPermissions(use(PermissionsContext), getRouteAccess('SETTINGS')) ? SETTINGS_PATHS.ROOT : undefined;
