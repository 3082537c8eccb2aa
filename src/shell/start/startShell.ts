import { followLock } from '#src/accounts/pin-switching/pinSession.ts';
import {
  beforeFirstPage,
  followSignOut,
  forgetEverything,
  restartSession,
  startSession,
} from '#src/accounts/session/session.ts';
import { followSession } from '#src/accounts/session/switchWorkspace.ts';
import { sleep } from '#src/core/browser/timers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { workspaceChannel } from '#src/core/session/workspaceChannel.ts';
import { store } from '#src/core/store/store.ts';
import { findPage } from '#src/shell/pages/findPage.ts';
import { announceUpdates } from './announceUpdates.tsx';
import { trackRegistration } from './trackRegistration.ts';

/** How long the first drawing waits for an answer that has most likely arrived and only needs reading. */
const SESSION_PATIENCE = 50;

/** The page's code has come with the frame's. Where it hasn't, nobody waits for it here. */
const CODE_PATIENCE = 200;

/** Has the page at this address ask for what it shows, where it can before it is there. */
async function readAhead() {
  const page = findPage(currentHistory().location.pathname)?.route;
  const ask = page?.readAhead?.().then(({ default: read }) => void read());
  await Promise.race([ask?.catch(() => {}), sleep(CODE_PATIENCE)]);
}

/**
 * Begins the session, and follows whoever changes it: this window, another one, or the services. Resolves when the
 * requests that follow from the session have left, so that they travel while the first screen is drawn.
 */
export async function startShell() {
  if (isPhoneApp()) import('./startPhone.ts').then(({ startPhone }) => startPhone()).catch(reportError);
  announceUpdates();
  followLock();
  beforeFirstPage(readAhead);
  void startSession();
  moduleRegistry.eventBus.on('user-authenticated', () => void restartSession());
  moduleRegistry.eventBus.on('user-registered', trackRegistration);
  onApiEvent('unauthorized', () => forgetEverything('signed-out'));
  workspaceChannel.listen((message) => {
    if (message.type === 'SIGNED_OUT') return followSignOut();
    followSession(message.payload);
  });

  const { promise: hasRecords, resolve } = Promise.withResolvers<void>();
  const stop = store.subscribe(resolve);
  await Promise.race([hasRecords, sleep(SESSION_PATIENCE)]);
  stop();
}
