import { followLock, storedLock } from '#src/accounts/pin-switching/pinSession.ts';
import {
  beforeFirstPage,
  followExpiry,
  followSignOut,
  restartSession,
  startSession,
  whenSessionIsKnown,
} from '#src/accounts/session/session.ts';
import { followSession } from '#src/accounts/session/switchWorkspace.ts';
import { sleep } from '#src/core/browser/timers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { getFlagPerson } from '#src/core/flags/flagPerson.ts';
import { bringFlags } from '#src/core/flags/FlagContextUpdater.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { store } from '#src/core/store/store.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { workspaceChannel } from '#src/core/session/workspaceChannel.ts';
import { settings } from '#src/core/startup/settings.ts';
import { findPage } from '#src/shell/pages/findPage.ts';
import { preloadSignedInApp } from './SignedInApp.tsx';
import { announceUpdates } from './announceUpdates.tsx';

/** How long the first render waits, in milliseconds, for who is signed in: usually all answers are there. */
const PUBLIC_PATIENCE = 50;
/** Without this, an empty frame would appear for a moment and delay the real one. */
const FRAME_PATIENCE = 1000;

/** With a good connection, the page's code, flags and first answers arrive in this time. Nobody waits longer. */
const PAGE_PATIENCE = 600;

let reading: Promise<void> | undefined;

/** Settles once the data of the first page has arrived. A drawer over it gets the focus immediately. */
export function whenFirstPageIsRead() {
  const { pathname } = currentHistory().location;
  const isPageAlone = pathname === deriveLocationRoutePath(pathname);
  return isPageAlone && reading ? Promise.race([reading, sleep(PAGE_PATIENCE)]) : undefined;
}

/** Makes the page at this address request its data before its code has rendered, if it can. */
async function readAhead() {
  const page = findPage(currentHistory().location.pathname)?.route;
  const ask = page?.readAhead?.().then(({ default: read }) => {
    reading = read()
      .catch(reportError)
      .finally(() => (reading = undefined));
  });
  const flags = bringFlags(getFlagPerson(store.getState()));
  await Promise.race([
    Promise.all([ask?.catch(() => {}), preloadSignedInApp(), flags]),
    sleep(PAGE_PATIENCE),
  ]);
}

/**
 * Begins the session and follows its changes, whether from this window, another one or the services. Resolves when the
 * first screen can be rendered completely, or has waited long enough.
 */
export async function startShell() {
  if (isPhoneApp()) import('./startPhone.ts').then(({ startPhone }) => startPhone()).catch(reportError);
  announceUpdates();
  if (settings.KEEPS_NOTHING)
    import('./warnOfLoss.ts').then(({ warnOfLoss }) => warnOfLoss()).catch(reportError);
  followLock(() => void restartSession());
  beforeFirstPage(readAhead);
  const isPublic = findPage(currentHistory().location.pathname)?.route.isPublic;
  // The code and the person's data load in parallel.
  if (!isPublic && !storedLock()) void preloadSignedInApp();
  void startSession();
  const isKnown = whenSessionIsKnown();
  moduleRegistry.eventBus.on('user-authenticated', () => void restartSession());
  moduleRegistry.eventBus.on('user-registered', (registration) =>
    importWithRetry(() => import('./trackRegistration.ts'))
      .then(({ trackRegistration }) => trackRegistration(registration))
      .catch(reportError),
  );
  onApiEvent('unauthorized', followExpiry);
  workspaceChannel.listen((message) => {
    if (message.type === 'SIGNED_OUT') return followSignOut();
    followSession(message.payload);
  });
  await Promise.race([isKnown, sleep(isPublic ? PUBLIC_PATIENCE : FRAME_PATIENCE)]);
}
