import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { workspaceChannel } from '#src/core/session/workspaceChannel.ts';

/** Tells the browser's other windows which workspace the session is in now. */
export function CurrentWorkspaceBroadcaster() {
  const currentWorkspaceId = useSelector(userAccountSelectors.getCurrentWorkspace)?.id;
  useEffect(() => {
    if (!currentWorkspaceId) return;
    workspaceChannel.postMessage({ type: 'SET_CURRENT_WORKSPACE_ID', payload: { currentWorkspaceId } });
    workspaceChannel.current = currentWorkspaceId;
  }, [currentWorkspaceId]);
  return null;
}
