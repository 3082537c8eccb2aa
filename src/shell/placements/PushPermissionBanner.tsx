import { use } from 'react';
import { PushNotificationsPermissionContext } from '#src/core/phone/PushNotificationsPermissionContext.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

const PushPermissionNotice = loadableWithRetry(() => import('./PushPermissionNotice.tsx'));

/** Only a phone says no, so nobody else loads the notice. */
export const PushPermissionBanner = () =>
  use(PushNotificationsPermissionContext).pushNotificationsPermissionGranted ? null : (
    <AsideBoundary>
      <PushPermissionNotice />
    </AsideBoundary>
  );
