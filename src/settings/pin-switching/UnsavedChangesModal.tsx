/*
 * Asks for confirmation before the user leaves the setup with unsaved changes. It compares the
 * form's values with the initial ones and hands the result to the navigation prompt, which says
 * when to open the dialog and takes the answer. The wizard renders it until a save has worked, so
 * leaving from the success step doesn't ask.
 */
import { useNavigationPrompt } from '#src/core/routing/useNavigationPrompt.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { isInSetup } from './setupSteps.ts';
import { type SetupValues, toPinSwitchingInput } from './setupValues.ts';
import { useWholeTeam } from '#src/settings/shared/teamMembersList.tsx';

const Fields = FormBinding.of<SetupValues>();

export const CONFIRM_EXIT_MODAL_QA = {
  CONFIRM_EXIT_MODAL: 'confirm-exit-modal',
  CONFIRM_EXIT_MODAL_CONFIRM: 'confirm-exit-modal-confirm',
  CONFIRM_EXIT_MODAL_CANCEL: 'confirm-exit-modal-cancel',
} as const;

export function UnsavedChangesModal() {
  // Both go through the same conversion below, so a missing duration and '300' count as equal:
  // each is sent as 300.
  const { values, initialValues } = Fields.useFormContext();
  const team = useWholeTeam();
  // Compares what would be sent, because a selection also contains which rows are in view.
  const isDirty = !deepEqual(toPinSwitchingInput(values, team), toPinSwitchingInput(initialValues, team));
  // Moving between steps stays within the setup and isn't held up. The settings page lies outside
  // it, so going back there with changes opens the dialog.
  const { show, onConfirm, onCancel } = useNavigationPrompt({
    when: isDirty && ((path) => !isInSetup(path)),
  });
  return (
    <ConfirmationModal
      isOpen={show}
      title={__('Leave the setup?')}
      description={__('Your changes to PIN switching haven’t been saved.')}
      confirmButtonText={__('Leave')}
      qaType={CONFIRM_EXIT_MODAL_QA.CONFIRM_EXIT_MODAL}
      confirmQaType={CONFIRM_EXIT_MODAL_QA.CONFIRM_EXIT_MODAL_CONFIRM}
      cancelQaType={CONFIRM_EXIT_MODAL_QA.CONFIRM_EXIT_MODAL_CANCEL}
      onConfirm={onConfirm}
      onClose={onCancel}
    />
  );
}
