/*
 * Asks whether unsaved changes may be thrown away, in a confirmation dialog wrapped by
 * createModalRoute. Confirming calls the opener's onDiscard and nothing else here, while the
 * dialog's onClose only calls the closeModal that comes with the routed props.
 */
import { __ } from '#src/checkout/texts.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

const UnsavedChanges = ({ onDiscard, closeModal }: RoutedModalProps & { onDiscard: () => void }) => (
  <ConfirmationModal
    isOpen
    title={__('You have unsaved changes')}
    description={__('If you close this now, your changes will be lost.')}
    confirmButtonText={__('Discard changes')}
    cancelButtonText={__('Keep editing')}
    onConfirm={() => onDiscard()}
    onClose={() => closeModal()}
  />
);

export const UnsavedChangesModal = createModalRoute<{ onDiscard: () => void }>(
  UnsavedChanges,
  'unsaved-changes',
);
