/*
 * Lets the user choose who gets a PIN, and blocks the way to the next step while nobody is chosen.
 * The selection lives in the form around the wizard, so it outlasts a move between steps. The
 * check is a hook of its own, which the summary step also uses before it submits.
 */
import { toastService } from '#src/core/notices/toastService.ts';
import { TeamMemberSelection } from '#src/settings/shared/TeamMemberSelection.tsx';
import { useWholeTeam } from '#src/settings/shared/teamMembersList.tsx';
import { chosenIdsOf } from '#src/settings/shared/teamSelection.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { SetupStepFrame } from './SetupStepFrame.tsx';
import { useSetupWizard } from './setupSteps.ts';
import { PIN_SWITCHING_FORM_FIELDS, type SetupValues } from './setupValues.ts';

const Fields = FormBinding.of<SetupValues>();

/** Returns a check of the selection, which shows an error if it is empty. */
export function useTeamMembersCheck() {
  const { values } = Fields.useFormContext();
  const team = useWholeTeam();
  return () => {
    // A selection can name included or excluded rows, so it is resolved to ids of the current team
    // before counting.
    const hasSomebody = chosenIdsOf(values.teamMembers, team).length > 0;
    if (!hasSomebody) toastService.addErrorToast(__('Please select at least one team member'));
    return hasSomebody;
  };
}

export function SelectTeamMembersStep() {
  const { goToNext } = useSetupWizard();
  const { values, setFieldValue } = Fields.useFormContext();
  // This is a function and not a flag. Calling it may show a toast, so it belongs in the submit
  // handler and not in rendering.
  const hasSomebody = useTeamMembersCheck();
  return (
    <SetupStepFrame
      width="medium"
      title={__('Select team members')}
      subtitle={__('Choose team members to activate PIN code access to your workspace.')}
      onSubmit={() => hasSomebody() && goToNext()}
    >
      <TeamMemberSelection
        team={useWholeTeam()}
        selected={values.teamMembers}
        onChange={(rows) => void setFieldValue(PIN_SWITCHING_FORM_FIELDS.SELECTED_TEAM_MEMBERS, rows)}
      />
    </SetupStepFrame>
  );
}
