/*
 * Puts the whole reports area behind a permission gate, with the access settings that the route
 * table holds for 'REPORTS_V2'.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { getRouteAccess } from '#src/accounts/access/routeTable.ts';
import { ReportsRoot } from './ReportsRoot.tsx';

export default function ReportsV2Route() {
  return (
    <PermissionGate {...getRouteAccess('REPORTS_V2')} withPlaceholder>
      <ReportsRoot />
    </PermissionGate>
  );
}
