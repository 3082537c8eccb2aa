import { workspacePermissionsStore } from '#src/accounts/access/workspacePermissions.ts';

export interface ProviderRole {
  id: string;
  name: string;
}

/** The signed-in person's role in one of their workspaces. */
export const useWorkspaceRole = (workspaceId: string) =>
  workspacePermissionsStore(({ workspaces }) => workspaces[workspaceId]?.role);
