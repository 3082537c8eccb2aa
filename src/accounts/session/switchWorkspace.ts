import { isScreenLocked } from '#src/accounts/pin-switching/pinSession.ts';
import { __ } from '#src/accounts/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { ownWorkspace } from '#src/core/session/ownWorkspace.ts';
import { forgetPendingSwitch, keepPendingSwitch } from '#src/core/session/pendingWorkspaceSwitch.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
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
 * The session moved in another window. This one stays where it is, since its requests name their workspace, and asks
 * once whether to come along. Only where somebody else has signed in it has to follow.
 */
export function followSession({ currentWorkspaceId: pid, userAccountId }: MovedSession) {
  const state = store.getState();
  const current = getCurrentWorkspaceId();
  if (!current) return;
  // Behind the lock, a colleague's PIN is noticed by the lock screen.
  const person = userAccountSelectors.getUserAccountProfile(state)?.id;
  if (userAccountId && userAccountId !== person && !isScreenLocked()) {
    keepPendingSwitch({ pid, path: '/' });
    return void restartSession();
  }
  if (pid === current || ownWorkspace.get()) return undefined;

  ownWorkspace.keep(current);
  const workspaces = userAccountSelectors.getUserAccountAccessibleWorkspaces(state) ?? [];
  const name = workspaces.find(({ providerId }) => providerId === pid)?.name;
  // One that was founded just now is not known here yet.
  if (!name || isScreenLocked()) return undefined;
  return void confirm({
    title: __('Switch to %{name} here, too?', { name }),
    content: __('You opened %{name} in another window. This one still works in %{current}.', {
      name,
      current: providerSelectors.getProviderName(state) ?? '',
    }),
    ctaLabel: __('Switch'),
    cancelLabel: __('Stay here'),
    // By the address, so that an open sale or a form can hold the way.
    onConfirm: () => navigateTo(workspacePath(pid)),
  });
}
