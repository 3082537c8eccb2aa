import { isScreenLocked } from '#src/accounts/pin-switching/pinSession.ts';
import { __ } from '#src/accounts/texts.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { ownWorkspace } from '#src/core/session/ownWorkspace.ts';
import { forgetPendingSwitch, keepPendingSwitch } from '#src/core/session/pendingWorkspaceSwitch.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { store } from '#src/core/store/store.ts';
import { restartSession, setSessionStatus } from './session.ts';
import { enterWorkspace } from './sessionApi.ts';

/** The address that switches to another of the person's workspaces, from a menu entry or a link. */
export const workspacePath = (workspaceId: string) => `/?ws_id_d=${encodeURIComponent(workspaceId)}`;

/** Moves the session to another workspace and continues at the path. */
export async function switchWorkspace(pid: string, path: string): Promise<void> {
  setSessionStatus('loading');
  keepPendingSwitch({ pid, path });
  try {
    await enterWorkspace(pid);
  } catch {
    forgetPendingSwitch();
    toastService.addErrorToast(__('The workspace couldn’t be opened. Please try again.'));
    return setSessionStatus('signed-in');
  }
  await restartSession();
}

interface MovedSession {
  currentWorkspaceId: string;
  userAccountId?: string;
}

/**
 * The session has moved to another workspace in another window. This window stays in its own, because its requests name
 * their workspace, and asks once whether to switch as well. It has to follow only if somebody else has signed in.
 */
export function followSession({ currentWorkspaceId: pid, userAccountId }: MovedSession) {
  const state = store.getState();
  const current = getCurrentWorkspaceId();
  if (!current) return;
  // While locked, the lock screen notices a colleague's PIN.
  const person = userAccountSelectors.getUserAccountProfile(state)?.id;
  if (userAccountId && userAccountId !== person && !isScreenLocked()) {
    keepPendingSwitch({ pid, path: '/' });
    return void restartSession();
  }
  if (pid === current || ownWorkspace.get()) return undefined;

  ownWorkspace.keep(current);
  const workspaces = userAccountSelectors.getUserAccountAccessibleWorkspaces(state) ?? [];
  const name = workspaces.find(({ providerId }) => providerId === pid)?.name;
  // A workspace that was just created isn't known here yet.
  if (!name || isScreenLocked()) return undefined;
  return void importWithRetry(() => import('./askToSwitch.ts'))
    .then(({ askToSwitch }) => askToSwitch(name, workspacePath(pid)))
    .catch(reportError);
}
