import { loadWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { store } from '#src/core/store/store.ts';

/** If the signed-in person's role changes, their new rights apply without a reload. */
followTables(['employees', 'roles'], (ids) => {
  const me = employeeSelectors.getCurrentEmployee(store.getState());
  const workspaceId = getCurrentWorkspaceId();
  const isAboutMe = !ids || ids.some((id) => id === me?.id || id === me?.roleId);
  if (workspaceId && isAboutMe) void loadWorkspacePermissions([workspaceId]);
});
