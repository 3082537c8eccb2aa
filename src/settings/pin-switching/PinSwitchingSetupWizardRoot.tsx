/*
 * Runs the PIN switching setup as a wizard of three steps over one shared form. The permission
 * gate comes first. The loader then waits for the configuration, the team, the locations and the
 * pictures before it mounts the form, because the form's initial values are computed just once.
 * The steps edit the form's values, and the summary submits them to `save`. A successful save
 * turns the last step into the result and removes the prompt about unsaved changes.
 */
import { useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { LOCK_SCREEN_THEMES } from '#src/accounts/lock-screen/lockScreenThemes.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { preloadImages } from '#src/core/files/imageUrls.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { ConfigureLockScreenStep } from './ConfigureLockScreenStep.tsx';
import {
  type PinSwitchingConfig,
  updatePinAuthorizationConfiguration,
  usePinSwitchingWorkspaceConfiguration,
} from './pinSwitchingSettings.ts';
import { pinSwitchingWorkspaceConfiguration } from './pinSwitchingSettings.graphql.ts';
import { SelectTeamMembersStep } from './SelectTeamMembersStep.tsx';
import { SetupSkeleton } from './SetupSkeleton.tsx';
import { leavePinSwitchingSetup, SETUP_STEPS, SETUP_WIZARD_QA } from './setupSteps.ts';
import { type SetupValues, toPinSwitchingFormValues, toPinSwitchingInput } from './setupValues.ts';
import { SetupSuccess, SummaryStep } from './SummaryStep.tsx';
import { normalizeTeamMemberSelection } from '#src/settings/shared/teamSelection.ts';
import { useWholeTeam } from '#src/settings/shared/teamMembersList.tsx';
import { UnsavedChangesModal } from './UnsavedChangesModal.tsx';

const PICTURES = Object.values(LOCK_SCREEN_THEMES).flatMap(({ thumbnailSrc, backgroundSrc }) => [
  thumbnailSrc,
  backgroundSrc,
]);
const FLOW = {
  basePath: SETTINGS_PATHS.PIN_SWITCHING,
  qaType: SETUP_WIZARD_QA.ROOT,
  onClose: leavePinSwitchingSetup,
};
/**
 * `Promise.all` rejects with the first failure, so the wizard doesn't open with part of the data.
 */
const load = () => Promise.all([preloadImages(PICTURES), readEmployeeList(), readLocationList()]);

function SetupWizard({ config }: { config: PinSwitchingConfig | null | undefined }) {
  const team = useWholeTeam();
  // Accepts a missing configuration too, which gives the defaults. The selection is normalised
  // against the team here, so the initial values and a later reading come in the same form.
  const toValues = (known: typeof config) => {
    const values = toPinSwitchingFormValues(known);
    return { ...values, teamMembers: normalizeTeamMemberSelection(values.teamMembers, team) };
  };
  // Computed on the first render alone, so a later change of the team or the configuration leaves
  // the form's starting point as it was.
  const [initialValues] = useState(() => toValues(config));
  const read = async () =>
    toValues((await readOrThrow(pinSwitchingWorkspaceConfiguration, {})).pinSwitchingWorkspaceConfiguration);
  const [isSaved, setIsSaved] = useState(false);
  // A failed update answers false, which keeps the summary open. True brings up the success step.
  const save = async (values: SetupValues) =>
    setIsSaved(await updatePinAuthorizationConfiguration({ input: toPinSwitchingInput(values, team) }));

  // Without a configuration there is nothing stored to read again, so `stored` stays undefined.
  return (
    <FormBinding
      initialValues={initialValues}
      stored={config ? { read, tables: ['pinConfigurations'] } : undefined}
      onSubmit={save}
    >
      <WizardModal
        {...FLOW}
        title={__('PIN switching')}
        steps={[
          { id: SETUP_STEPS.LOCK_SCREEN, content: <ConfigureLockScreenStep /> },
          { id: SETUP_STEPS.TEAM_MEMBERS, content: <SelectTeamMembersStep /> },
          {
            id: SETUP_STEPS.SUMMARY,
            content: isSaved ? <SetupSuccess /> : <SummaryStep />,
            isResult: isSaved,
          },
        ]}
      />
      {!isSaved && <UnsavedChangesModal />}
    </FormBinding>
  );
}

function LoadedSetupWizard() {
  const [{ data, error, fetching }, askAgain] = usePinSwitchingWorkspaceConfiguration();
  // The form keeps its own copy; a later reading must not take the wizard away.
  const [first, setFirst] = useState(data);
  // Setting state while rendering makes React render again at once. The check of `first` lets this
  // happen for the first answer alone and so prevents a loop.
  if (data && !first) setFirst(data);
  const team = useLoadOnMount(load);

  function retry() {
    // Asks again just for what is missing. If the configuration has been read and the team has
    // failed, the team alone is loaded again.
    if (!first) askAgain();
    if (team.error) void team.retry();
  }
  // The same wizard frame, without steps, stands in until both parts are there. An error of the
  // query is held back while a request runs, so asking again brings back the skeleton instead of
  // the old error.
  return first && team.data ? (
    <SetupWizard config={first.pinSwitchingWorkspaceConfiguration} />
  ) : (
    <WizardModal
      {...FLOW}
      title={__('PIN switching')}
      steps={[]}
      waiting={{ error: team.error ?? (fetching ? undefined : error), retry, outline: <SetupSkeleton /> }}
    />
  );
}

/**
 * The loader is a child of the gate, so its requests start when the gate renders it and not
 * before.
 */
export default function PinSwitchingSetupWizardRoot() {
  return (
    <PermissionGate keys="administrate_pin_switching" withPlaceholder>
      <LoadedSetupWizard />
    </PermissionGate>
  );
}
