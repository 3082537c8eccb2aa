import { use } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { getRouteAccess } from '#src/accounts/access/routeTable.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';

/** The settings' home, for whoever may open it: one of its pages may be all that somebody sees. */
export const useSettingsHome = () =>
  hasPermissions(use(PermissionsContext), getRouteAccess('SETTINGS')) ? SETTINGS_PATHS.ROOT : undefined;
