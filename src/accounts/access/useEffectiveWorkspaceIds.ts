/*
 * Combines a flag, the address, the caller's wish and the session into one pair of ids. With the
 * flag off, the session's pair is the result, and both the address and the arguments are ignored.
 * With it on, each of the two ids has its own chain of fallbacks.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';

interface Given {
  workspaceId?: string;
  employeeId?: string;
}

/** The workspace and team member that a page is about: those of `pid` in the address, or else the given ones. */
export function useEffectiveWorkspaceIds({ workspaceId, employeeId }: Given = {}) {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const { activeProvider } = useActiveWorkspace();
  const currentEmployeeId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  const workspaces = useSelector(userAccountSelectors.getUserAccountWorkspaces);
  const pid = useAddressParam('pid');

  if (!hasWorkspaces) {
    return { effectiveWorkspaceId: activeProvider, effectiveEmployeeId: currentEmployeeId };
  }
  const named = pid ? workspaces?.find(({ providerId }) => providerId === pid) : undefined;
  // A `pid` that matches no workspace is still used as the workspace id, while the employee falls
  // back to the given or current one. `||` also passes over empty strings.
  return {
    effectiveWorkspaceId: pid || workspaceId || activeProvider,
    effectiveEmployeeId: named?.employeeId || employeeId || currentEmployeeId,
  };
}
