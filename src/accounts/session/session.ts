import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { USER_PATHS } from '#src/accounts/paths.ts';
import {
  getClientFormId,
  isScreenLocked,
  pinSessionStore,
  takeSessionState,
} from '#src/accounts/pin-switching/pinSession.ts';
import { __ } from '#src/accounts/texts.ts';
import { sleep } from '#src/core/browser/timers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { loadAnew, needsNewPage } from '#src/core/registry/loadAnew.ts';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { ownWorkspace } from '#src/core/session/ownWorkspace.ts';
import { workspaceChannel } from '#src/core/session/workspaceChannel.ts';
import { dropAfterReset, resetData } from '#src/core/store/dataEpoch.ts';
import { loadUserData } from './loadUserData.ts';
import { endSession } from './sessionApi.ts';

/** "locked": the page was opened behind the lock, and has no data. A page that locks later stays "signed-in". */
type SessionStatus = 'loading' | 'signed-in' | 'signed-out' | 'locked' | 'failed';

/** How a session ended if not by signing out here. */
type SessionEnd = 'elsewhere' | 'expired';

const sessionStore = createStore<{ status: SessionStatus; end?: SessionEnd }>(() => ({ status: 'loading' }));
export const getSessionStatus = () => sessionStore.getState().status;

export function setSessionStatus(status: SessionStatus, end?: SessionEnd) {
  sessionStore.setState({ status, end });
  if (status !== 'signed-out') return;
  takeSessionState(null);
  ownWorkspace.forget();
}

/** While the session is loading: settles once it is known who is signed in, and their first page has its data. */
export const whenSessionIsKnown = () =>
  new Promise<void>((resolve) => {
    const stop = sessionStore.subscribe(() => {
      stop();
      resolve();
    });
  });

export const useSessionStatus = () => useStore(sessionStore, ({ status }) => status);

let failure: unknown;

let prepare = async () => {};

/** Registers the first page's requests, which are sent before the frame renders. */
export const beforeFirstPage = (ask: () => Promise<void>) => void (prepare = ask);

export async function startSession(): Promise<void> {
  setSessionStatus('loading');
  try {
    await loadUserData();
    // The form needs the business, and nothing else was sent.
    if (getClientFormId()) return setSessionStatus('locked');
    if (isScreenLocked()) return forgetEverything('locked');
    await dropAfterReset(prepare());
    setSessionStatus('signed-in');
  } catch (error) {
    const isSignedOut = (error as ApiRequestError).status === 401;
    failure = error;
    if (!isSignedOut) reportError(error, {}, { area: 'session' });
    setSessionStatus(isSignedOut ? 'signed-out' : 'failed');
  }
}

/** After a failure: code that failed to load needs a reload of the whole page. */
export const startSessionAgain = () => (needsNewPage(failure) ? loadAnew() : startSession());

// The status changes first: this unmounts the pages, so that none of them renders with an empty store.
export function forgetEverything(status: SessionStatus, end?: SessionEnd) {
  setSessionStatus(status, end);
  resetData();
}

/** A service no longer recognises the session. Several requests may notice that. */
export function followExpiry() {
  const status = getSessionStatus();
  if (status !== 'signed-out') forgetEverything('signed-out', status === 'signed-in' ? 'expired' : undefined);
}

/** The person has signed out in another window. The next person to sign in here begins at their own start page. */
export const followSignOut = () => forgetEverything('signed-out', 'elsewhere');
export const getSessionEnd = () => sessionStore.getState().end;

/** For a new person or another workspace: clears all data of the previous one. */
export function restartSession(): Promise<void> {
  ownWorkspace.forget();
  forgetEverything('loading');
  return startSession();
}

const farewells = new Set<() => Promise<unknown>>();
/** In milliseconds. Signing out doesn't wait longer, whatever is still to do. */
const LONGEST_FAREWELL = 3000;

/**
 * For tasks that need the signed-in person, such as unregistering the phone's push token. The session ends afterwards.
 * Returns the function that ends the registration.
 */
export function beforeSignOut(farewell: () => Promise<unknown>): () => void {
  farewells.add(farewell);
  return () => void farewells.delete(farewell);
}

/** Ends the session without opening the sign-in first: for public pages and the lock screen. */
export async function signOutHere({ hasExpired = false } = {}) {
  const { state } = pinSessionStore.getState();
  const before = getSessionStatus();
  setSessionStatus('loading');
  const allDone = Promise.allSettled([...farewells].map(async (farewell) => farewell()));
  try {
    await Promise.race([allDone, sleep(LONGEST_FAREWELL)]);
    await endSession();
  } catch (error) {
    if ((error as ApiRequestError).status !== 401) {
      toastService.addErrorToast(__('We couldn’t sign you out. Please try again.'));
      return setSessionStatus(isScreenLocked() ? 'locked' : before);
    }
  }
  workspaceChannel.postMessage({ type: 'SIGNED_OUT' });
  forgetEverything('signed-out');
  const pinSwitchingSessionState = hasExpired ? 'expired' : 'active';
  moduleRegistry.eventBus.emit('user-logout', state?.isEnabled ? { pinSwitchingSessionState } : undefined);
}

/** Opens the sign-in page first and ends the session there, because a page with unsaved changes may want to ask. */
export function signOut() {
  const stopListening = currentHistory().listen(({ location }) => {
    stopListening();
    if (location.pathname === USER_PATHS.SIGN_IN) void signOutHere();
  });
  navigateTo(USER_PATHS.SIGN_IN);
}
