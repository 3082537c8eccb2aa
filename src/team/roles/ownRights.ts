/*
 * Reloads the permissions of the current workspace and compares the role in the shared permissions
 * store before and after. If a role was there and is now "none", and the person is still in that
 * workspace, they are sent to the root path and told by an info toast. In every other case it ends
 * without a visible effect.
 */
import {
  loadWorkspacePermissions,
  workspacePermissionsStore,
} from '#src/accounts/access/workspacePermissions.ts';
import { enterAt } from '#src/accounts/session/enterAt.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { store } from '#src/core/store/store.ts';
import { __ } from '#src/team/texts.ts';

/** Reads the signed-in person's rights again. Somebody who has lost access to the business leaves it. */
export async function readOwnRights() {
  // Kept from before the load, so that a switch of workspace during it can be noticed.
  const workspaceId = getCurrentWorkspaceId();
  // A function rather than a value, because it has to read the store afresh after the reload. A
  // workspace without an entry in the store counts as the role "none".
  const worksHere = () =>
    (workspacePermissionsStore.getState().workspaces[workspaceId!]?.role ?? 'none') !== 'none';
  // Without a role beforehand there is no access to lose, so nothing is loaded.
  if (!workspaceId || !worksHere()) return;
  // Taken before the load, so that the toast names the business that was current when the call
  // began.
  const name = providerSelectors.getProviderName(store.getState()) ?? '';
  // If this rejects, nobody is sent away: the rejection goes to the caller and the lines below
  // don't run.
  await loadWorkspacePermissions([workspaceId]);
  // Somebody who moved to another workspace during the load stays there, whatever became of the
  // first one.
  if (worksHere() || getCurrentWorkspaceId() !== workspaceId) return;
  enterAt('/');
  toastService.addInfoToast(__('You no longer have access to %{name}.', { name }));
}
