/*
 * Opens the ownership transfer as a modal route and lets only the workspace's owner in. The role
 * is checked at the first render and that answer is kept, because a successful transfer takes the
 * role away while the success step still has to be shown.
 */
import { useEffect, useState } from 'react';
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { ACCOUNT_ROUTES, workspaceRoute } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountWizardModal } from '#src/accounts/user-account/accountWizard.tsx';
import { useWorkspaceRole } from '#src/accounts/workspaces/workspaceRoles.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

/**
 * The wizard's code is fetched only when it is rendered, so people who aren't owners don't load
 * it.
 */
const TransferOwnershipWizard = lazyPage(() => import('./TransferOwnershipWizard.tsx'));

function TransferOwnershipModal({ workspaceId, closeModal }: RoutedModalProps & { workspaceId: string }) {
  const role = useWorkspaceRole(workspaceId);
  // At the last step, the person is no longer the owner.
  const [wasOwner] = useState(isOwnerRole(role));
  // Closing changes state outside this component, so it waits for the effect; until then nothing
  // is rendered.
  useEffect(() => {
    if (!wasOwner) closeModal({ redirect: true });
  }, [wasOwner, closeModal]);
  return (
    wasOwner && (
      <AccountWizardModal title={__('Transfer ownership')} onClose={closeModal}>
        <TransferOwnershipWizard
          basePath={workspaceRoute(workspaceId, ACCOUNT_ROUTES.TRANSFER_OWNERSHIP)}
          workspaceId={workspaceId}
          onClose={closeModal}
        />
      </AccountWizardModal>
    )
  );
}

export const TransferOwnershipRoute = createModalRoute(TransferOwnershipModal, 'transfer-ownership').Route;
