import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { ownWorkspace } from '#src/core/session/ownWorkspace.ts';
import { workspaceChannel } from '#src/core/session/workspaceChannel.ts';

/** Tells the browser's other windows which workspace and person the session belongs to now. */
export function CurrentWorkspaceBroadcaster() {
  const currentWorkspaceId = useSelector(userAccountSelectors.getCurrentWorkspace)?.id;
  const userAccountId = useSelector(userAccountSelectors.getUserAccountProfile)?.id;
  useEffect(() => {
    // A window that stayed in its old workspace must not report it as the session's.
    if (!currentWorkspaceId || ownWorkspace.get()) return;
    workspaceChannel.postMessage({
      type: 'SET_CURRENT_WORKSPACE_ID',
      payload: { currentWorkspaceId, userAccountId },
    });
    workspaceChannel.current = currentWorkspaceId;
  }, [currentWorkspaceId, userAccountId]);
  return null;
}
