import { workspacePermissionsStore } from '#src/accounts/access/workspacePermissions.ts';
import { p__ } from '#src/accounts/texts.ts';

export interface ProviderRole {
  id: string;
  name: string;
}

/** The signed-in person's role in one of their workspaces. */
export const useWorkspaceRole = (workspaceId: string) =>
  workspacePermissionsStore(({ workspaces }) => workspaces[workspaceId]?.role);

/** The usual roles are translated; a business's own keep their names. */
export function describeRole(role: string, providerRoles: readonly ProviderRole[] = []) {
  const name = providerRoles.find(({ id }) => id === role)?.name ?? role;
  const usual = new Map([
    ['none', p__('permission role', 'No access')],
    ['basic', p__('permission role', 'Basic')],
    ['low', p__('permission role', 'Low')],
    ['medium', p__('permission role', 'Medium')],
    ['high', p__('permission role', 'High')],
    ['owner', p__('permission role', 'Owner')],
  ]);
  return usual.get(name.toLowerCase()) ?? name;
}
