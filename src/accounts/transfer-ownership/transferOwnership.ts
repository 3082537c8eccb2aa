/*
 * Holds the form type of the transfer, its hooks and the request itself. The request goes out as a
 * JSON:API command, and if its outcome is unclear, the person's role is loaded again to find out.
 */
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import {
  loadWorkspacePermissions,
  workspacePermissionsStore,
} from '#src/accounts/access/workspacePermissions.ts';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { loadUserData } from '#src/accounts/session/loadUserData.ts';
import type { OwnershipTransferOptionsQuery } from '#src/core/graphql/types.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';

const Fields = FormBinding.of<TransferValues>();

export interface TransferValues {
  newOwnerId: string;
  /** The role that the current owner keeps. */
  roleId: string;
}

export type TransferOptions = OwnershipTransferOptionsQuery['options'];

export const useTransferOwnershipWizard = useWizardContext;
export const useTransferOwnershipForm = () => Fields.useFormContext();

const { createOwnershipTransfer } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { ownershipTransfer: { url: 'ownership-transfer-requests', operations: ['create'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'ownership-transfer-api',
  ),
);

/**
 * Resolves only if the transfer went through. Errors with a status, and all errors of a call
 * without a run token, go back to the caller.
 */
export async function transferOwnership(
  workspaceId: string,
  values: TransferValues,
  twoFactorRunToken?: string,
) {
  const body = command('ownership-transfer-requests', { ...values, twoFactorRunToken });
  try {
    await createOwnershipTransfer(body, { __pid: workspaceId });
  } catch (error) {
    // Without an answer, the transfer may still have succeeded.
    if (!twoFactorRunToken || (error as ApiRequestError).status) throw error;
    // The store still holds the role from before the request, so it must be refreshed before it
    // can prove anything.
    await loadWorkspacePermissions([workspaceId]);
    // Still being the owner means that nothing was transferred, so the first error is the right
    // one to throw.
    if (isOwnerRole(workspacePermissionsStore.getState().workspaces[workspaceId]?.role)) throw error;
  }
  // A failed refresh must not reject: the transfer is done, and the wizard would show it as
  // failed.
  await loadUserData().catch(reportError);
}
