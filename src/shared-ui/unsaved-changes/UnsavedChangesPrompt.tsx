/*
 * Connects the navigation guard of `useLeavePrompt` to a confirmation dialog: the hook decides
 * when a question is due, and the two buttons hand the answer back to it.
 */
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { type LeavePromptOptions, useLeavePrompt } from './useLeavePrompt.ts';

export interface UnsavedChangesPromptProps extends LeavePromptOptions {
  /** Names the buttons “Continue” and “Cancel”. */
  asksToContinue?: boolean;
}

/** Asks before people leave a form with unsaved changes. */
export function UnsavedChangesPrompt({ asksToContinue = false, ...options }: UnsavedChangesPromptProps) {
  // Apart from `asksToContinue`, the options go to the hook unchanged, so the wording has no
  // influence on which navigations are held back.
  const { show, onConfirm, onCancel } = useLeavePrompt(options);
  return (
    <ConfirmationModal
      isOpen={show}
      title={__('Unsaved changes')}
      description={__('You have unsaved changes. Are you sure you want to leave?')}
      confirmButtonText={asksToContinue ? __('Continue') : __('Discard changes')}
      cancelButtonText={asksToContinue ? undefined : __('Keep editing')}
      onConfirm={onConfirm}
      onClose={onCancel}
    />
  );
}
