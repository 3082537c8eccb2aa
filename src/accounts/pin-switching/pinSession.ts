import { createStore } from 'zustand/vanilla';
import type { PinSwitchingState } from '#src/accounts/wire.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { holdRequests, releaseRequests } from '#src/core/rest/heldRequests.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { clientWork } from './clientWork.ts';

export const DEFAULT_PIN_LENGTH = 5;

/** `state` is the server's last answer; the screen locks without waiting for it. */
export const pinSessionStore = createStore<{ state: PinSwitchingState | null; isLocked: boolean }>(() => ({
  state: null,
  isLocked: false,
}));

export const isScreenLocked = () => pinSessionStore.getState().isLocked;

/**
 * For the first paint and the other tabs. "unsent": the server may not know yet, so a reload must not unlock. "form":
 * client mode.
 */
export const storedLock = () => STORAGE_KEYS.get(STORAGE_KEYS.pinSwitchingLocked);

export function storeLock(lock: 'true' | 'unsent' | 'form' | null) {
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
  if (!isLocked) storeLock(null);
  else if (state?.isLocked) storeLock(state.formId ? 'form' : 'true');
  if (!state?.formId) clientWork.forget();
  pinSessionStore.setState({ state, isLocked });
}

/** The form that a client fills in on this device. */
export const getClientFormId = () => pinSessionStore.getState().state?.formId ?? null;

/** Locks this page when a service or another tab reports a lock. */
export function followLock(restart: () => void) {
  // In client mode, the form takes the place of the keypad.
  onApiEvent('locked', () => !getClientFormId() && setLockScreenState(true));
  moduleRegistry.eventBus.on('user-authenticated', () => storeLock(null));
  window.addEventListener('storage', ({ key, newValue }) => {
    if (key !== STORAGE_KEYS.pinSwitchingLocked || !newValue) return;
    // Without a PIN, nobody could continue here.
    if (newValue === 'form' && !pinSessionStore.getState().state?.isEnabled) restart();
    else setLockScreenState(true);
  });
}
