import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';

/** Whether a page deals with another workspace than the one that the application works in. */
export function useIsOtherWorkspace(workspaceId: string | number | null | undefined) {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const current = useSelector(userAccountSelectors.getCurrentWorkspace);
  return hasWorkspaces && Boolean(workspaceId) && String(workspaceId) !== current?.providerId;
}
