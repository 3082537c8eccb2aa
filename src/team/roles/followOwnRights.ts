import { loadWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { liveCalendarSocket } from '#src/core/graphql/liveCalendarSocket.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { store } from '#src/core/store/store.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';

/** If the signed-in person's role changes, their new rights apply without a reload. */
liveCalendarSocket.onMessage(({ event, payload }) => {
  if (event !== SOCKET_EVENT.CHANGED) return;
  const me = employeeSelectors.getCurrentEmployee(store.getState());
  const workspaceId = getCurrentWorkspaceId();
  const ownIds: Record<string, string | null | undefined> = { employees: me?.id, roles: me?.roleId };
  const ownId = ownIds[String(payload.table)];
  if (ownId && workspaceId && (payload.ids as string[]).includes(ownId))
    void loadWorkspacePermissions([workspaceId]);
});
