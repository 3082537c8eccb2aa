/*
 * Passes each 'user-logout' event to the callback, with null if the payload has no state; a
 * callback that changes identity causes a new subscription.
 */
import { useEffect } from 'react';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';

type PinSwitchingSessionState = 'active' | 'expired' | null;

export function useUserLogoutListener(onLogout: (state: PinSwitchingSessionState) => void) {
  useEffect(
    () =>
      moduleRegistry.eventBus.on('user-logout', (payload) =>
        onLogout(payload?.pinSwitchingSessionState ?? null),
      ),
    [onLogout],
  );
}
