/*
 * Reads the business's permission roles and changes them through GraphQL mutations. The reading
 * hooks share `useRoles`, and each changing hook wraps `useRoleChange`, which runs the mutation,
 * tracks whether it is running, shows the toasts and reports failures. Changes that can affect
 * what people may do then wait for `refreshHolders`, which reloads the signed-in person's
 * permissions and any employees named. A failed mutation rejects, so that reload is skipped.
 */
import type { TypedDocumentNode } from '@urql/core';
import { useState } from 'react';
import { loadWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { readEmployeesWithDeletedList } from '#src/core/entities/employeesApi.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import type { getPermissionRolesQuery, staff_getPermissionRolesQuery } from '#src/core/graphql/types.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { __ } from '#src/team/texts.ts';
import { type PermissionArea, type PermissionRoleEditorState, toGrants } from './permissionEditorState.ts';
import {
  createPermissionRole,
  deletePermissionRole,
  getPermissionRoles,
  renamePermissionRole,
  setRoleAsDefault,
  staff_getPermissionRoles,
  staff_reassignEmployeesToRole,
  updatePermissionRolePermissions,
  updateProviderRolesOrder,
} from './permissionRoles.graphql.ts';

/**
 * These types are derived from the query results, so a field added to or removed from a query
 * changes them too.
 */
export type ProviderRole = staff_getPermissionRolesQuery['providerRoles'][number];
export type ProviderRoleWithMembers = getPermissionRolesQuery['providerRoles'][number];
export type RoleMember = ProviderRoleWithMembers['employees'][number];

// Named here because an answer without roles or members contains no types, so later changes wouldn't refresh it.
const FOLLOWS_ROLES = { additionalTypenames: ['Partners_ProviderRole', 'Partners_Employee'] };

/**
 * While `pause` is true, the query isn't sent by itself.
 */
function useRoles<Role>(
  query: TypedDocumentNode<{ providerRoles: readonly Role[] }, Record<string, never>>,
  pause = false,
) {
  // "cache-and-network" shows cached roles at once and still asks the server for the current ones.
  const [{ data, error, fetching }, readAgain] = useGatewayQuery({
    query,
    variables: {},
    pause,
    requestPolicy: 'cache-and-network',
    context: FOLLOWS_ROLES,
  });
  const retry = () => readAgain({ requestPolicy: 'network-only' });
  // The list is also empty while the first answer is pending, when the query is paused and after a
  // failure without data. Look at `loading` and `error` before taking it to mean that there are no
  // roles.
  return { loading: fetching, error, permissionRoles: data?.providerRoles ?? [], retry };
}

/** The roles that the business has made, in their order. */
export const usePermissionRoles = ({ pause }: { pause?: boolean } = {}) =>
  useRoles<ProviderRole>(staff_getPermissionRoles, pause);

export const usePermissionRolesWithMembers = () => useRoles<ProviderRoleWithMembers>(getPermissionRoles);

/** Reloads the roles, bypassing the cache, for every view that shows them. */
export const readPermissionRoles = () =>
  orFail(mainGraphqlClient.query(getPermissionRoles, {}, { requestPolicy: 'network-only' }));

/** The stored role, which its editor follows while it is open. */
export const storedRole = <Values>(
  id: string,
  valuesOf: (role: ProviderRoleWithMembers) => Values,
): StoredValues<Values> => ({
  async read() {
    // Goes to the network each time, so an open editor compares itself with what the server has
    // now and not with a cached role.
    const role = (await readPermissionRoles()).providerRoles.find((one) => one.id === id);
    // An answer that arrives without this role is told apart from a request that fails: only the
    // former ends in `GONE`.
    if (!role) throw GONE;
    return valuesOf(role);
  },
  tables: ['roles'] as const,
});

/** The signed-in person may have the changed role, so their permissions are reloaded too. */
async function refreshHolders(employeeIds: readonly string[] = []) {
  // By now the change itself has succeeded, so a failed reload must not make it look failed:
  // `allSettled` waits for both and ignores rejections. Without employee ids the second entry is
  // just `false`, which counts as settled.
  await Promise.allSettled([
    loadWorkspacePermissions([getCurrentWorkspaceId()!]),
    employeeIds.length > 0 && readEmployeesWithDeletedList({ employeeIds }),
  ]);
}

interface Outcome {
  /** The name used in error reports. */
  action: string;
  /** Left out where a form shows the failure. */
  failed?: string;
  /**
   * Left out where no success toast is wanted, or where the caller shows its own later.
   */
  done?: string;
}

interface Options {
  /** No toasts. */
  silent?: boolean;
}

/**
 * Runs one mutation for the hooks below and returns the function together with its running flag.
 * On failure it reports, shows the toast if there is one, and rejects, so a caller has to handle
 * the rejection.
 */
function useRoleChange<Input, Data>(
  document: TypedDocumentNode<Data, { input: Input }>,
  { action, failed, done }: Outcome,
) {
  const [isRunning, setRunning] = useState(false);
  const run = useStableCallback(
    async (input: Input, extra: Record<string, unknown> = {}, { silent }: Options = {}) => {
      setRunning(true);
      try {
        const data = await orFail(mainGraphqlClient.mutation(document, { input }));
        if (done && !silent) toastService.addSuccessToast(done);
        return data;
      } catch (error) {
        // `extra` goes into the report. A silent run is reported as well; `silent` only holds back
        // the toasts.
        reportError(error, extra, { feature: 'permissions', action });
        if (failed && !silent) toastService.addErrorToast(failed);
        // Thrown again so that the callers skip their reload and a form can show the failure.
        throw error;
      } finally {
        // Runs after success and failure alike. The flag therefore drops as soon as the mutation
        // has settled, before the reload that some callers wait for.
        setRunning(false);
      }
    },
  );
  // `as const` keeps this a pair; otherwise each element would have the type of either the
  // function or the flag.
  return [run, isRunning] as const;
}

/** Gives everybody the role, or "none". */
export function useReassignPermissionRole() {
  const [run, isReassigning] = useRoleChange(staff_reassignEmployeesToRole, {
    action: 'reassignEmployeesToRole',
    failed: __('Could not reassign team members'),
  });
  async function reassignToRole(roleId: string, employeeIds: readonly string[]) {
    const data = await run({ roleId, employeeIds: [...employeeIds] }, { roleId, employeeIds });
    // Waited for, so that whoever awaits `reassignToRole` continues only after the reloads have
    // settled. It shows no success toast itself.
    await refreshHolders(employeeIds);
    return data;
  }
  return { reassignToRole, isReassigning };
}

/** For a list or a form: returns the outcome and never rejects. */
export function useReassignEmployeesToRole() {
  const { reassignToRole, isReassigning } = useReassignPermissionRole();
  const reassignEmployeesToRole = (roleId: string, employeeIds: readonly string[], onSuccess?: () => void) =>
    reassignToRole(roleId, employeeIds).then(
      () => {
        // Shown here instead of through `done`, so it appears after the reloads and not right
        // after the mutation.
        toastService.addSuccessToast(__('Permission role updated successfully'));
        onSuccess?.();
      },
      () => {},
    );
  return { reassignEmployeesToRole, isReassigning };
}

/**
 * Has no `failed` text, so a failure shows no toast here: the form that calls `createRole` has to
 * show the rejection.
 */
export function useCreatePermissionRole() {
  const [run, isCreating] = useRoleChange(createPermissionRole, {
    action: 'createPermissionRole',
    done: __('Permission role added'),
  });
  async function createRole(input: Parameters<typeof run>[0]) {
    const { createProviderRole } = await run(input, { name: input.name });
    // A role can be created without members. Then `employeeIds` is undefined, the parameter falls
    // back to an empty list and only the signed-in person's permissions are reloaded.
    await refreshHolders(input.employeeIds?.map(String));
    return createProviderRole.id;
  }
  return { createRole, isCreating };
}

interface EmployeeReassignment {
  employeeId: string;
  roleId: string;
}

/** Each of the role's members needs a new one. */
export function useDeletePermissionRole() {
  const [run, isDeleting] = useRoleChange(deletePermissionRole, {
    action: 'deletePermissionRole',
    done: __('Permission role deleted'),
    failed: __('Could not delete permission role'),
  });
  async function deleteRole(
    providerRoleId: string,
    employeeReassignments: readonly EmployeeReassignment[],
    options?: Options,
  ) {
    const input = { providerRoleId, employeeReassignments: [...employeeReassignments] };
    const data = await run(input, { providerRoleId }, options);
    // The members who were given another role are the ones whose data is now out of date. For a
    // role without members the list is empty.
    await refreshHolders(employeeReassignments.map(({ employeeId }) => employeeId));
    return data;
  }
  return { deleteRole, isDeleting };
}

export function useSetDefaultPermissionRole() {
  const [run, isSettingDefault] = useRoleChange(setRoleAsDefault, {
    action: 'setRoleAsDefault',
    done: __('Default role updated'),
    failed: __('Could not set default role'),
  });
  // Returns the mutation's promise directly: no permissions or employees are reloaded afterwards,
  // and the same goes for renaming and reordering.
  const setDefaultRole = (roleId: string, options?: Options) => run({ roleId }, { roleId }, options);
  return { setDefaultRole, isSettingDefault };
}

export function useRenamePermissionRole() {
  const [run, isUpdating] = useRoleChange(renamePermissionRole, {
    action: 'renamePermissionRole',
    done: __('Permission role renamed'),
    failed: __('Could not rename permission role'),
  });
  const renameRole = (roleId: string, name: string) => run({ roleId, name }, { roleId });
  return { renameRole, isUpdating };
}

export function useUpdateRolePermissions() {
  const [run, isUpdating] = useRoleChange(updatePermissionRolePermissions, {
    action: 'updatePermissionRolePermissions',
    done: __('Permission role updated'),
    failed: __('Could not update permission role'),
  });
  async function updateRolePermissions(
    roleId: string,
    state: PermissionRoleEditorState,
    configuration: readonly PermissionArea[],
  ) {
    // `toGrants` turns the state into an explicit yes or no for every permission in
    // `configuration`. An enabled id that isn't in there is not sent, so the configuration passed
    // here decides which permissions are touched.
    const data = await run({ roleId, permissions: toGrants(state, configuration) }, { roleId });
    // Without ids, this reloads only the signed-in person's permissions, not the employees who
    // have the role.
    await refreshHolders();
    return data;
  }
  return { updateRolePermissions, isUpdating };
}

/**
 * The position in the list becomes the sort order, counted from 1: three roles get 1, 2 and 3.
 * Pass the complete list, since a part of it would be numbered from 1 again. Success shows no
 * toast.
 */
export function useReorderPermissionRoles() {
  const [run, isUpdating] = useRoleChange(updateProviderRolesOrder, {
    action: 'updateProviderRolesOrder',
    failed: __('Could not update permission roles order'),
  });
  /** Called with the roles in their new order. */
  const reorderRoles = (roles: readonly { id: string }[]) =>
    run({ roles: roles.map(({ id }, index) => ({ roleId: id, sortOrder: index + 1 })) });
  return { reorderRoles, isUpdating };
}
