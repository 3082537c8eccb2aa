/*
 * Keeps permissions and role by workspace in a store and fills it from a GraphQL query. Loading
 * passes the server's answer on together with the requested ids, so that workspaces missing from
 * the answer get an entry too. Readers can therefore tell a refused workspace, which has the role
 * "none", from one that hasn't loaded, which has no entry.
 */
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { WorkspacePermissionsQuery } from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { NO_PERMISSIONS, type PermissionMap, toPermissionMap } from './permissionMap.ts';
import { WorkspacePermissions } from './workspacePermissions.graphql.ts';

interface WorkspaceEntry {
  permissions: PermissionMap;
  /** As sent by the server: see `normalizeRole`. */
  role: string;
}
type Entries = Readonly<Record<string, WorkspaceEntry>>;

/** The signed-in person's permissions, by workspace. */
export const workspacePermissionsStore = createResettableStore(
  (): { workspaces: Entries } => ({ workspaces: {} }),
  ({ get, set }) => {
    // Merges into the present entries, so loading one workspace keeps the others. An entry with
    // the same id is replaced as a whole.
    const setAllWorkspacePermissions = (entries: Entries) =>
      set({ workspaces: { ...get().workspaces, ...entries } });
    return {
      setAllWorkspacePermissions,
      setWorkspacePermissions: (workspaceId: string, entry: WorkspaceEntry) =>
        setAllWorkspacePermissions({ [workspaceId]: entry }),
    };
  },
);

/** For code outside the view tree; null before they have loaded. */
export const getCurrentWorkspacePermissionsOrNull = (): PermissionMap | null =>
  workspacePermissionsStore.getState().workspaces[getCurrentWorkspaceId() ?? '']?.permissions ?? null;

/**
 * Falls back to the shared `NO_PERMISSIONS` object itself, so comparing by identity still
 * recognises "not loaded".
 */
export const getCurrentWorkspacePermissions = () => getCurrentWorkspacePermissionsOrNull() ?? NO_PERMISSIONS;

type Answer = WorkspacePermissionsQuery['currentEmployeePermissions'];

export function populateWorkspacePermissions(answer: Answer, workspaceIds: readonly (string | number)[]) {
  // Each refused workspace gets a map of its own, since reusing `NO_PERMISSIONS` would make the
  // refusal look like "not yet".
  const refused = workspaceIds.map((id) => [String(id), { permissions: toPermissionMap([]), role: 'none' }]);
  const granted = answer.map(({ providerId, permissions: ids, role }) => {
    const permissions = toPermissionMap(ids);
    // The mismatch is only reported; the entry is stored all the same. Ids that match no known key
    // don't count, because `toPermissionMap` drops them.
    if (role !== 'none' && !Object.values(permissions).includes(true)) {
      reportError(
        new Error('Provider has a role assigned but all permissions resolved to false'),
        { providerId, role },
        { feature: 'permissions', action: 'populateStore' },
      );
    }
    return [providerId, { permissions, role }];
  });
  // The last pair for an id wins, so the granted ones must come second. With 5 and 7 requested and
  // only 7 answered, 5 stays refused and 7 gets its permissions.
  workspacePermissionsStore.setAllWorkspacePermissions(
    Object.fromEntries([...refused, ...granted]) as Entries,
  );
}

/** Never rejects: callers check whether the store has the permissions. */
export async function loadWorkspacePermissions(workspaceIds: readonly string[]): Promise<void> {
  try {
    // `network-only` passes over cached results, so a role changed on the server is seen by the
    // next load.
    const { data, error } = await mainGraphqlClient
      .query(WorkspacePermissions, { providerIds: [...workspaceIds] }, { requestPolicy: 'network-only' })
      .toPromise();
    // The server refuses people who no longer work there.
    const answer =
      (error?.response as Response | undefined)?.status === 403 ? [] : data?.currentEmployeePermissions;
    // The empty list made from a 403 is truthy, so it marks all requested workspaces as refused. A
    // missing answer leaves the store untouched, and permissions loaded earlier remain.
    if (answer) populateWorkspacePermissions(answer, workspaceIds);
    else reportError(new Error('currentEmployeePermissions returned null from GQL'));
  } catch (error) {
    reportError(error instanceof Error ? error : new Error(String(error)));
  }
}
