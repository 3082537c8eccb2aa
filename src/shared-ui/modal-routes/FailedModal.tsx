import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/shared-ui/texts.ts';

/** Stands in for a modal that broke or never arrived. */
export function FailedModal({ onRetry, onClose }: { onRetry: () => void; onClose: () => void }) {
  return (
    <ConfirmationModal
      isOpen
      title={__('Something went wrong')}
      description={__("This window couldn't be shown. Your data is safe.")}
      confirmButtonText={__('Retry')}
      onConfirm={onRetry}
      cancelButtonText={__('Close')}
      onClose={onClose}
    />
  );
}
