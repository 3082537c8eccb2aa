import { useEffect } from 'react';
import { useStore } from 'zustand';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import {
  askDevice,
  makeReadyFor,
  tapToPayDevice,
} from '#src/payment-processing/tap-to-pay/tapToPayDevice.ts';

/** Prepares the phone for payments at this location. If nobody has activated it there, nothing happens. */
async function initialize(locationId: string) {
  await askDevice();
  const { isSupported, activatedIds } = tapToPayDevice.getState();
  if (!isSupported) throw new Error('Tap to Pay is not available on this device.');
  if (!activatedIds.includes(locationId)) throw new Error('Tap to Pay is not activated for this location.');
  await makeReadyFor(locationId);
}

/** The phone as a card terminal, for people who may take cards on it. */
export function useTapToPay() {
  const { canUseTapToPay } = usePermissions();
  const { isSupported, activatedIds } = useStore(tapToPayDevice);
  useEffect(() => void askDevice(), []);
  return {
    initialize,
    isAvailable: isSupported && canUseTapToPay,
    isActivated: (locationId: string) => activatedIds.includes(locationId),
  };
}
