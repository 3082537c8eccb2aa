import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { type LeavePromptOptions, useLeavePrompt } from './useLeavePrompt.ts';

/** Asks before people leave a form with unsaved changes. */
export function UnsavedChangesPrompt(options: LeavePromptOptions) {
  const { show, onConfirm, onCancel } = useLeavePrompt(options);
  return (
    <ConfirmationModal
      isOpen={show}
      title={__('Unsaved changes')}
      description={__('You have unsaved changes. Are you sure you want to leave?')}
      confirmButtonText={__('Continue')}
      onConfirm={onConfirm}
      onClose={onCancel}
    />
  );
}
