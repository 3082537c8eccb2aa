import { useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { LOCK_SCREEN_THEMES } from '#src/accounts/lock-screen/lockScreenThemes.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { preloadImages } from '#src/core/files/imageUrls.ts';
import { FullScreenModal } from '#src/design-system/modal/FullScreenModal.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { ConfigureLockScreenStep } from './ConfigureLockScreenStep.tsx';
import {
  type PinSwitchingConfig,
  updatePinAuthorizationConfiguration,
  usePinSwitchingWorkspaceConfiguration,
} from './pinSwitchingSettings.ts';
import { SelectTeamMembersStep } from './SelectTeamMembersStep.tsx';
import { SetupSkeleton } from './SetupSkeleton.tsx';
import { leavePinSwitchingSetup, SETUP_STEPS, SETUP_WIZARD_QA } from './setupSteps.ts';
import {
  normalizeTeamMemberSelection,
  type SetupValues,
  toPinSwitchingFormValues,
  toPinSwitchingInput,
} from './setupValues.ts';
import { SetupSuccess, SummaryStep } from './SummaryStep.tsx';
import { useWholeTeam } from './teamMembersList.tsx';
import { UnsavedChangesModal } from './UnsavedChangesModal.tsx';

const PICTURES = Object.values(LOCK_SCREEN_THEMES).flatMap(({ thumbnailSrc, backgroundSrc }) => [
  thumbnailSrc,
  backgroundSrc,
]);
const load = () => Promise.all([preloadImages(PICTURES), readEmployeeList(), readLocationList()]);

function SetupWizard({ config }: { config: PinSwitchingConfig | null | undefined }) {
  const team = useWholeTeam();
  const [initialValues] = useState(() => {
    const values = toPinSwitchingFormValues(config);
    return { ...values, teamMembers: normalizeTeamMemberSelection(values.teamMembers, team) };
  });
  const [isSaved, setIsSaved] = useState(false);
  const save = async (values: SetupValues) =>
    setIsSaved(await updatePinAuthorizationConfiguration({ input: toPinSwitchingInput(values, team) }));

  if (isSaved) return <SetupSuccess />;
  return (
    <FormBinding initialValues={initialValues} onSubmit={save}>
      <Wizard basePath={SETTINGS_PATHS.PIN_SWITCHING} order={Object.values(SETUP_STEPS)}>
        <Wizard.Step id={SETUP_STEPS.LOCK_SCREEN}>
          <ConfigureLockScreenStep />
        </Wizard.Step>
        <Wizard.Step id={SETUP_STEPS.TEAM_MEMBERS}>
          <SelectTeamMembersStep />
        </Wizard.Step>
        <Wizard.Step id={SETUP_STEPS.SUMMARY}>
          <SummaryStep />
        </Wizard.Step>
      </Wizard>
      <UnsavedChangesModal />
    </FormBinding>
  );
}

function LoadedSetupWizard() {
  const [{ data, fetching }, askAgain] = usePinSwitchingWorkspaceConfiguration();
  // The form keeps its own copy; a later reading must not take the wizard away.
  const [first, setFirst] = useState(data);
  if (data && !first) setFirst(data);
  return (
    <PromiseLoaderWithRetry loadPromise={load} if={!first && fetching} loaderElement={<SetupSkeleton />}>
      {first ? (
        <SetupWizard config={first.pinSwitchingWorkspaceConfiguration} />
      ) : (
        <LoadFailure isWhole onRetry={() => askAgain()} />
      )}
    </PromiseLoaderWithRetry>
  );
}

export default function PinSwitchingSetupWizardRoot() {
  return (
    <PermissionGate keys="administrate_pin_switching" withPlaceholder>
      <FullScreenModal
        isOpen
        title={__('PIN switching')}
        qaType={SETUP_WIZARD_QA.ROOT}
        onClose={leavePinSwitchingSetup}
      >
        <LoadedSetupWizard />
      </FullScreenModal>
    </PermissionGate>
  );
}
