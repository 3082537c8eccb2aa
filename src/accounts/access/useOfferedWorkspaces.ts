/*
 * Filters the account's accessible workspaces by the roles in the permissions store, and returns
 * them only when there is a choice to make.
 */
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { isNoneRole } from './permissionRoles.ts';
import { workspacePermissionsStore } from './workspacePermissions.ts';

/** The workspaces to switch between, with the current one. Those without any permission are left out. */
export function useOfferedWorkspaces() {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const accessible = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces) ?? [];
  const { activeProvider } = useActiveWorkspace();
  const held = workspacePermissionsStore(({ workspaces }) => workspaces);
  // A workspace whose permissions haven't loaded has no entry and so no role: it stays in the list
  // until "none" is stored for it.
  const offered = accessible.filter(({ id }) => id === activeProvider || !isNoneRole(held[id]?.role));
  // One remaining workspace gives an empty list, as nothing is left to switch to.
  return hasWorkspaces && offered.length > 1 ? offered : [];
}
