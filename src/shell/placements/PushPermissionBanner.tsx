/*
 * Draws nothing while the context says that the permission is granted, and otherwise renders the
 * separately imported notice inside its own boundary, so the notice's code is not part of this
 * module.
 */
import { use } from 'react';
import { PushNotificationsPermissionContext } from '#src/core/phone/PushNotificationsPermissionContext.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

const PushPermissionNotice = loadableWithRetry(() => import('./PushPermissionNotice.tsx'));

/** Only phones can refuse notifications, so only they load the notice. */
export const PushPermissionBanner = () =>
  use(PushNotificationsPermissionContext).pushNotificationsPermissionGranted ? null : (
    <AsideBoundary>
      <PushPermissionNotice />
    </AsideBoundary>
  );
