/*
 * Turns an error into a dialog that is open for as long as it is rendered, offering a retry or
 * closing.
 */
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { explainAbsence, retryText } from '#src/shared-ui/loading/absence.ts';
import { __ } from '#src/shared-ui/texts.ts';

interface FailedModalProps {
  error: unknown;
  onRetry: () => void;
  onClose: () => void;
}

/** Replaces a modal that crashed or failed to load. */
export function FailedModal({ error, onRetry, onClose }: FailedModalProps) {
  // Can be empty for an error without a special explanation; title and description then each fall
  // back to a general text.
  const absence = explainAbsence(error);
  return (
    <ConfirmationModal
      isOpen
      title={absence?.header ?? __('Something went wrong')}
      description={absence?.description ?? __('This window couldn’t be shown. Your data is safe.')}
      confirmButtonText={retryText(error)}
      onConfirm={onRetry}
      cancelButtonText={__('Close')}
      onClose={onClose}
    />
  );
}
