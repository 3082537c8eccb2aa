import * as v from 'valibot';
import { createStore } from 'zustand/vanilla';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { TapToPay } from '#src/core/phone/tapToPay.ts';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';

const KEY = STORAGE_KEYS.tapToPayActivatedLocations;

/** What this device can do, and for which locations somebody has set it up. */
export const tapToPayDevice = createStore<{
  isSupported: boolean;
  installationId: string;
  activatedIds: readonly string[];
}>(() => ({
  isSupported: false,
  installationId: '',
  activatedIds: readStoredJson(KEY, v.array(v.string())) ?? [],
}));

async function readStatus() {
  if (!isPhoneApp()) return;
  const { isSupported } = (await TapToPay.deviceStatus()) as { isSupported: boolean };
  if (!isSupported) return;
  const { installationId } = (await TapToPay.getInstallationId()) as { installationId: string };
  tapToPayDevice.setState({ isSupported, installationId });
}

let status: Promise<void> | undefined;
/** Asked once. A phone without the plugin can't take cards. */
export const askDevice = () => (status ??= readStatus().catch(() => {}));

let ready: { locationId: string; isReady: Promise<void> } | undefined;

async function beginSession(locationId: string, earlier: typeof ready) {
  if (earlier) {
    await Promise.allSettled([earlier.isReady]);
    await TapToPay.invalidateLocationSession({ locationId: earlier.locationId });
  }
  await askDevice();
  await TapToPay.initialize({ locationId, installationId: tapToPayDevice.getState().installationId });
}

/** The phone takes cards for one location at a time. Another one starts again, even in the middle of a sale. */
export function makeReadyFor(locationId: string): Promise<void> {
  if (ready?.locationId === locationId) return ready.isReady;
  const session = { locationId, isReady: beginSession(locationId, ready) };
  ready = session;
  session.isReady.catch(() => {
    if (ready === session) ready = undefined;
  });
  return session.isReady;
}

export async function activateTapToPay(locationId: string) {
  await makeReadyFor(locationId);
  const activatedIds = [...new Set([...tapToPayDevice.getState().activatedIds, locationId])];
  safeLocalStorage.set(KEY, JSON.stringify(activatedIds));
  tapToPayDevice.setState({ activatedIds });
}
