import { flushSync } from 'react-dom';
import {
  getSessionStatus,
  restartSession,
  setSessionStatus,
  signOutHere,
} from '#src/accounts/session/session.ts';
import type { LockReason, PinSwitchingState } from '#src/accounts/wire.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { sendRequest } from '#src/core/rest/sendRequest.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { withCurrentWorkspace } from '#src/core/session/currentWorkspace.ts';
import { settings } from '#src/core/startup/settings.ts';
import { dropAfterReset, resetData } from '#src/core/store/dataEpoch.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { keepUnfinished, takeUnfinishedAddress } from '#src/shared-ui/forms/useUnfinished.ts';
import { isScreenLocked, pinSessionStore, setLockScreenState, storedLock, storeLock } from './pinSession.ts';

let latest: Promise<unknown> = Promise.resolve();

/** One after the other: a slow lock request must not arrive after the PIN that ends the lock. */
function ask(action: '' | '/client-mode' | '/heartbeat' | '/lock' | '/unlock', body?: object) {
  const url = withCurrentWorkspace(`${settings.API_URL}/pin-switching-session${action}`);
  const answer = latest.then(() =>
    sendRequest({ url, method: action ? 'POST' : 'GET', body, passesLock: true }, 'raw'),
  );
  latest = answer.catch(() => {});
  return answer as Promise<PinSwitchingState>;
}

const isSamePerson = ({ employeeId }: PinSwitchingState) =>
  pinSessionStore.getState().state?.employeeId === employeeId;

function keep(state: PinSwitchingState) {
  if (!deepEqual(state, pinSessionStore.getState().state)) pinSessionStore.setState({ state });
}

/** Immediately, so that no form can ask about its unsaved changes. */
function dropPages(status: 'loading' | 'locked') {
  flushSync(() => setSessionStatus(status));
  resetData();
}

/** The same person continues where they were. A colleague finds none of their data, and they what they had begun. */
function open(state: PinSwitchingState) {
  const goesOn = isSamePerson(state);
  if (!goesOn) keepUnfinished();
  const needsSession = !goesOn || getSessionStatus() === 'locked';
  if (needsSession) dropPages('loading');
  if (!goesOn) redirectTo(takeUnfinishedAddress(state.employeeId) ?? '/');
  storeLock(null);
  keep(state);
  setLockScreenState(false);
  if (needsSession) moduleRegistry.eventBus.emit('user-authenticated');
}

/** Locks the screen immediately. If the request fails, the stored mark keeps it locked. */
export async function lockScreen({ reason }: { reason?: LockReason } = {}): Promise<void> {
  storeLock('unsent');
  setLockScreenState(true);
  const state = await ask('/lock', { reason }).catch(() => undefined);
  if (!state || !isScreenLocked()) return;
  if (state.isLocked) storeLock('true');
  // This person's PIN has been removed in the meantime: they couldn't unlock the screen again.
  else open(state);
}

export const useLockScreen = () => lockScreen;

export async function unlockScreen(pin: string): Promise<void> {
  try {
    open(await ask('/unlock', { pin }));
  } catch (error) {
    // The request may have arrived, so the session may be unlocked while this screen is still locked.
    if (!(error as ApiRequestError).status && storedLock()) storeLock('unsent');
    throw error;
  }
}

/** Tells the server that somebody is working, and receives changes from there. It never unlocks the screen. */
export async function sendHeartbeat(): Promise<void> {
  // A failure can be ignored: the next activity sends another one, and an ended session shows in any other request.
  const state = await dropAfterReset(ask('/heartbeat')).catch(() => undefined);
  if (!state || isScreenLocked()) return;
  if (state.isLocked) {
    storeLock('true');
    setLockScreenState(true);
  } else if (isSamePerson(state)) keep(state);
  else open(state);
}

/** Somebody may have unlocked it in another tab. This one unlocks only if the server confirms that. */
export async function followUnlock(): Promise<void> {
  const state = await ask('').catch(() => undefined);
  if (state && !state.isLocked && isScreenLocked() && !storedLock()) open(state);
}

/** From here on, the server answers only what this form needs, and the page keeps nothing else. */
export async function enterClientMode(formId: string): Promise<void> {
  await ask('/client-mode', { formId }).catch((error: ApiRequestError) => {
    // The answer to an earlier try was lost, or another tab was first.
    if (error.status !== 423) throw error;
  });
  await restartSession();
}

/** Shows what has taken the form's place: the keypad or, after a PIN in another tab, that person's start page. */
export function closeClientForm(): Promise<void> {
  // Immediately, so that the form lets go of the address.
  flushSync(() => pinSessionStore.setState({ state: null }));
  redirectTo('/');
  return restartSession();
}

/** Takes the form away from the lock. Only a PIN opens it. */
export async function leaveClientMode(): Promise<void> {
  await ask('/lock');
  await closeClientForm();
}

export function signOutFromLock(hasExpired: boolean): Promise<void> {
  dropPages('locked');
  redirectTo('/');
  return signOutHere({ hasExpired });
}
