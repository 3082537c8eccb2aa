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

/** The right to manage one's own blocked times covers only those that nobody else shares. */
export const canManageBlockedTimeForSelection = (
  rights: BlockedTimeRights,
  currentEmployeeId: string | undefined,
  employeeIds: readonly string[],
) => canManageBlockedTime(rights, currentEmployeeId, employeeIds.length === 1 ? employeeIds[0] : undefined);

/** Whether the signed-in person may block time for these team members, or for resources when no member is given. */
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
