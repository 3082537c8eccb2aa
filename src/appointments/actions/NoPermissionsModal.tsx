/*
 * Tells people that they lack the right to an action. NoPermissions can stand in for another
 * dialog, which lends it closeModal, while NoPermissionsModal gives it a route of its own.
 */
import { __ } from '#src/appointments/texts.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/**
 * Confirming and closing do the same, since there is nothing to confirm.
 */
export const NoPermissions = ({ closeModal }: Pick<RoutedModalProps, 'closeModal'>) => (
  <ConfirmationModal
    isOpen
    qaType="no-permissions-modal"
    title={__('You don’t have permission')}
    description={__('Please ask the workspace admin to perform this action or update your permissions.')}
    confirmButtonText={__('Close')}
    cancelButtonText={null}
    onConfirm={() => closeModal()}
    onClose={() => closeModal()}
  />
);

export const NoPermissionsModal = createModalRoute(NoPermissions, 'no-permissions');
