import * as v from 'valibot';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { getCurrentWorkspaceId } from './currentWorkspace.ts';

// Kept in the tab's storage: a reload in the middle of a switch still ends where the person wanted to go.
const KEY = 'quorvelPartners.pendingWorkspaceSwitch';

interface PendingWorkspaceSwitch {
  pid: string;
  /** Where to continue once the workspace's data has loaded. */
  path: string;
}

const readPending = (): PendingWorkspaceSwitch | undefined =>
  readStoredJson(KEY, v.object({ pid: v.string(), path: v.string() }), safeSessionStorage);

export const keepPendingSwitch = (pending: PendingWorkspaceSwitch) =>
  void safeSessionStorage.set(KEY, JSON.stringify(pending));

export const forgetPendingSwitch = () => void safeSessionStorage.remove(KEY);

function completeWorkspaceSwitch() {
  const pending = readPending();
  if (!pending) return;
  forgetPendingSwitch();
  if (pending.pid === getCurrentWorkspaceId()) redirectTo(pending.path);
}

/** Completes a switch to another workspace once its data has loaded. Does nothing if no switch has begun. */
export const useWorkspaceSwitch = () => ({ completeWorkspaceSwitch });
