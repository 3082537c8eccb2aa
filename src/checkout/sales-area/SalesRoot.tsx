import { useEffect, useState } from 'react';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { deriveLocationRoutePath, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';
import { getSalesPages, SALES_MODULE } from './salesPages.ts';
import { usePosOverview } from './usePosOverview.ts';

const PosOverviewPage = loadableWithRetry(() => import('./PosOverviewPage.tsx'));

export default function SalesRoot() {
  const { isAsking, showOverview, closeOverview } = usePosOverview();
  const isAtRoot = useLocationValue(
    ({ pathname }) => deriveLocationRoutePath(pathname).replace(/\/$/, '') === SALES_MODULE.ROOT_URL,
  );
  const isUnderDrawer = useLocationValue(({ pathname }) => hasDrawerPath(pathname));
  const [hasSold, setHasSold] = useState(false);
  useEffect(() => orderChanges.on('changed', ({ saleId }) => saleId && setHasSold(true)), []);
  // The first sale ends the overview, once its own drawer has been closed.
  if (showOverview && hasSold && !isUnderDrawer) closeOverview();

  if (isAtRoot && showOverview) return <PosOverviewPage onClose={closeOverview} />;
  return (
    <AreaFrame
      title={SALES_MODULE.name()}
      rootUrl={SALES_MODULE.ROOT_URL}
      pages={getSalesPages()}
      // Nearly every salon has sold something, so the list is shown while the server is asked.
      keepsAddress={isAtRoot && isAsking}
    />
  );
}
