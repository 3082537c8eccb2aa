import { useEffect } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useRouteAccess } from '#src/accounts/access/PermissionsContext.tsx';
import { CLIENTS_PATHS } from '#src/core/paths/clientsPaths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CustomerList } from './CustomerList.tsx';

const ROUTES = [
  { path: CLIENTS_PATHS.LIST, Component: CustomerList },
  {
    path: CLIENTS_PATHS.MERGE_ALL,
    Component: lazyPage(() => import('#src/clients/merge/SmartMergePage.tsx')),
  },
  { path: CLIENTS_PATHS.MERGE, Component: lazyPage(() => import('#src/clients/merge/ManualMergePage.tsx')) },
  {
    path: `${CLIENTS_PATHS.IMPORT}/:step?`,
    Component: lazyPage(() => import('#src/clients/import/ImportPage.tsx')),
  },
];

function ToList() {
  useEffect(() => {
    if (location.pathname.startsWith(CLIENTS_PATHS.ROOT)) redirectTo(CLIENTS_PATHS.LIST);
  }, []);
  return null;
}

export default function ClientsRoot() {
  return (
    <PermissionGate {...useRouteAccess('CLIENTS')} withPlaceholder>
      <SubRoutes routes={ROUTES} fallback={<ToList />} />
    </PermissionGate>
  );
}
