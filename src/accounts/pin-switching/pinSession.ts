import { createStore } from 'zustand/vanilla';
import type { PinSwitchingState } from '#src/accounts/wire.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { holdRequests, releaseRequests } from '#src/core/rest/heldRequests.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';

export const DEFAULT_PIN_LENGTH = 5;

/** `state` is the server's last answer; the screen locks without waiting for it. */
export const pinSessionStore = createStore<{ state: PinSwitchingState | null; isLocked: boolean }>(() => ({
  state: null,
  isLocked: false,
}));

export const isScreenLocked = () => pinSessionStore.getState().isLocked;

/** For the first paint and the other tabs. "unsent": the server may not know yet, so a reload must not unlock. */
export const storedLock = () => STORAGE_KEYS.get(STORAGE_KEYS.pinSwitchingLocked);

export function storeLock(lock: 'true' | 'unsent' | null) {
  if (lock) STORAGE_KEYS.set(STORAGE_KEYS.pinSwitchingLocked, lock);
  else STORAGE_KEYS.remove(STORAGE_KEYS.pinSwitchingLocked);
}

export function setLockScreenState(isLocked: boolean) {
  pinSessionStore.setState({ isLocked });
  if (!isLocked) releaseRequests();
  // Without a workspace, no page is mounted, and the sign-in's requests have to get through.
  else if (getCurrentWorkspaceId()) holdRequests();
}

/** The state with which a session begins; null when there is none. */
export function takeSessionState(state: PinSwitchingState | null) {
  const isLocked = Boolean(state?.isLocked || (state?.isEnabled && storedLock() === 'unsent'));
  if (!isLocked || state?.isLocked) storeLock(isLocked ? 'true' : null);
  pinSessionStore.setState({ state, isLocked });
}

/** Locks this page when a service or another tab reports a lock. */
export function followLock() {
  onApiEvent('locked', () => setLockScreenState(true));
  moduleRegistry.eventBus.on('user-authenticated', () => storeLock(null));
  window.addEventListener('storage', ({ key, newValue }) => {
    if (key === STORAGE_KEYS.pinSwitchingLocked && newValue) setLockScreenState(true);
  });
}
