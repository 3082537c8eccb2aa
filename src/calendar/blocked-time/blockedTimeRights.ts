import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { store } from '#src/core/store/store.ts';

interface BlockedTimeRights {
  manageAllBlockedTimes?: boolean;
  manageOwnBlockedTimes?: boolean;
}

export const canManageBlockedTime = (
  { manageAllBlockedTimes, manageOwnBlockedTimes }: BlockedTimeRights,
  currentEmployeeId: string | undefined,
  employeeId: string | undefined,
) =>
  Boolean(manageAllBlockedTimes || (manageOwnBlockedTimes && employeeId && employeeId === currentEmployeeId));

/** One's own right reaches only what concerns nobody else. */
export const canManageBlockedTimeForSelection = (
  rights: BlockedTimeRights,
  currentEmployeeId: string | undefined,
  employeeIds: readonly string[],
) => canManageBlockedTime(rights, currentEmployeeId, employeeIds.length === 1 ? employeeIds[0] : undefined);

/** Whether the signed-in person may block the time of these team members; of none, that of resources. */
export function mayBlock(...employeeIds: (string | undefined)[]) {
  const rights = getCurrentWorkspacePermissions();
  return canManageBlockedTimeForSelection(
    {
      manageAllBlockedTimes: rights.manage_all_blocked_times,
      manageOwnBlockedTimes: rights.manage_own_blocked_times,
    },
    userAccountSelectors.getCurrentWorkspaceEmployee(store.getState())?.id,
    employeeIds.filter((id) => id !== undefined),
  );
}
