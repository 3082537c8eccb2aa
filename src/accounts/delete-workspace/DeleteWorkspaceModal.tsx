/*
 * Shows the workspace deletion wizard in a modal with its own route. The wizard is imported
 * lazily, so its code is fetched separately from this module. Closing works the same from the
 * modal frame and from within the wizard, as both get the same closeModal.
 */
import { workspaceRoute } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { AccountWizardModal } from '#src/accounts/user-account/accountWizard.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

const DeleteWorkspaceWizard = lazyPage(() => import('./DeleteWorkspaceWizard.tsx'));

/**
 * This is both the route's key and the last segment of the wizard's basePath. The two must agree,
 * or the step addresses would fall outside the modal's route.
 */
const WORD = 'delete-workspace';

function DeleteWorkspace({
  workspaceId,
  name,
  closeModal,
}: RoutedModalProps & { workspaceId: string; name: string }) {
  return (
    <AccountWizardModal title={__('Delete workspace')} onClose={closeModal}>
      <DeleteWorkspaceWizard
        basePath={`${workspaceRoute(workspaceId)}/${WORD}`}
        workspaceId={workspaceId}
        name={name}
        onClose={closeModal}
      />
    </AccountWizardModal>
  );
}

export const DeleteWorkspaceModal = createModalRoute(DeleteWorkspace, WORD);
