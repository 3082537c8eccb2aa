import { isScreenLocked } from '#src/accounts/pin-switching/pinSession.ts';
import { __ } from '#src/accounts/texts.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { forgetPendingSwitch, keepPendingSwitch } from '#src/core/session/pendingWorkspaceSwitch.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { store } from '#src/core/store/store.ts';
import { restartSession, setSessionStatus } from './session.ts';
import { enterWorkspace } from './sessionApi.ts';

/** The address that leads into another workspace of the person, from a menu entry or a link. */
export const workspacePath = (workspaceId: string) => `/?ws_id_d=${encodeURIComponent(workspaceId)}`;

/** Moves the session to another workspace and goes on at the path. */
export async function switchWorkspace(pid: string, path: string): Promise<void> {
  setSessionStatus('loading');
  keepPendingSwitch({ pid, path });
  try {
    await enterWorkspace(pid);
  } catch {
    forgetPendingSwitch();
    toastService.addErrorToast(__("The workspace couldn't be opened. Please try again."));
    return setSessionStatus('signed-in');
  }
  await restartSession();
}

/**
 * The session moved in another window, or somebody else has signed in there. It is one for all of them: what this
 * window sent now would end up in the other workspace, or under the other name, so it comes along.
 */
export function followSession({
  currentWorkspaceId: pid,
  userAccountId,
}: {
  currentWorkspaceId: string;
  userAccountId?: string;
}) {
  const current = getCurrentWorkspaceId();
  const person = userAccountSelectors.getUserAccountProfile(store.getState())?.id;
  // Behind the lock, a colleague's PIN is noticed by the lock screen.
  const isSamePerson = !userAccountId || person === userAccountId || isScreenLocked();
  if (!current || (current === pid && isSamePerson)) return;
  keepPendingSwitch({ pid, path: '/' });
  void restartSession();
}
