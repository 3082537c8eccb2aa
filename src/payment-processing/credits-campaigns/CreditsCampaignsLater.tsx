/*
 * Decides when the code of the campaign modals is worth loading, and mounts it. An address that
 * names the campaign is enough by itself; otherwise it takes the billing permission, a finished
 * page and a path outside the root and the calendar.
 */
import { useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useIsPageDone } from '#src/core/registry/openedNext.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { CREDITS_CAMPAIGNS_PATH } from '#src/payment-processing/paths.ts';

const CreditsCampaignsModals = loadableWithRetry(() => import('./CreditsCampaignsModals.tsx'));

/** For people who pay the bills. The calendar never loads it. */
export function CreditsCampaignsLater() {
  const { editBillingInfo } = usePermissions();
  const isPageDone = useIsPageDone();
  const isDue = useLocationValue(
    ({ pathname }) =>
      pathname.includes(CREDITS_CAMPAIGNS_PATH) ||
      (editBillingInfo && isPageDone && pathname !== '/' && !pathname.startsWith('/calendar')),
  );
  const [isHere, setHere] = useState(isDue);
  // A latch: once due, the modals stay mounted wherever the person goes next. Setting state while
  // rendering is allowed here because the isHere check stops it from repeating.
  if (isDue && !isHere) setHere(true);
  return (
    isHere && (
      <AsideBoundary>
        <CreditsCampaignsModals />
      </AsideBoundary>
    )
  );
}
