/*
 * Holds the push permission in state and shares it with everything below. In the phone app it also
 * mounts PushListener, whose answers set that state; elsewhere nothing changes it, so it stays
 * granted.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { PushNotificationsPermissionContext } from '#src/core/phone/PushNotificationsPermissionContext.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

const PushListener = loadableWithRetry(() => import('./PushListener.tsx'));

/** Doesn't wait for the phone: the permission counts as granted until the phone says otherwise. */
export function PushNotificationsProvider({ children }: { children: ReactNode }) {
  const [isGranted, setIsGranted] = useState(true);
  // Keeps the same object between renders, so the context's readers update only when the
  // permission itself changes.
  const permission = useMemo(() => ({ pushNotificationsPermissionGranted: isGranted }), [isGranted]);
  return (
    <PushNotificationsPermissionContext value={permission}>
      {children}
      {isPhoneApp() && (
        <AsideBoundary>
          <PushListener onPermission={setIsGranted} />
        </AsideBoundary>
      )}
    </PushNotificationsPermissionContext>
  );
}
