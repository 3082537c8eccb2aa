import { forgetEverything, restartSession, startSession } from '#src/accounts/session/session.ts';
import { followWorkspace } from '#src/accounts/session/switchWorkspace.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { onApiEvent } from '#src/core/rest/apiEvents.ts';
import { workspaceChannel } from '#src/core/session/workspaceChannel.ts';
import { announceUpdates } from './announceUpdates.tsx';

/** Begins the session, and follows whoever changes it: this window, another one, or the services. */
export function startShell() {
  if (isPhoneApp()) import('./startPhone.ts').then(({ startPhone }) => startPhone()).catch(reportError);
  announceUpdates();
  void startSession();
  moduleRegistry.eventBus.on('user-authenticated', () => void restartSession());
  onApiEvent('unauthorized', () => forgetEverything('signed-out'));
  workspaceChannel.listen((message) => {
    if (message.type === 'SIGNED_OUT') return forgetEverything('signed-out');
    followWorkspace(message.payload.currentWorkspaceId);
  });
}
