import { __ } from '#src/accounts/access/texts.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { forgetPendingSwitch, keepPendingSwitch } from '#src/core/session/pendingWorkspaceSwitch.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { restartSession, setSessionStatus } from './session.ts';
import { enterWorkspace } from './sessionApi.ts';

/** The address that leads into another workspace of the person, from a menu entry or a link. */
export const workspacePath = (workspaceId: string, path = '/') =>
  `${path}?ws_id_d=${encodeURIComponent(workspaceId)}`;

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
 * The session moved in another window. It is one for all of them: what this window sent now would end up in the other
 * workspace, so it comes along.
 */
export function followWorkspace(pid: string) {
  const current = getCurrentWorkspaceId();
  if (!current || current === pid) return;
  keepPendingSwitch({ pid, path: '/' });
  void restartSession();
}
