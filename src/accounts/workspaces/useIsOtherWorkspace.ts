import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';

/** Whether a page is about a workspace other than the current one. */
export function useIsOtherWorkspace(workspaceId: string | number | null | undefined) {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const current = useSelector(userAccountSelectors.getCurrentWorkspace);
  return hasWorkspaces && Boolean(workspaceId) && String(workspaceId) !== current?.providerId;
}
