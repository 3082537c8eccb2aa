/*
 * Runs the wizard that adds a location, behind a permission gate and with the main GraphQL client
 * around it. Wizard owns the form's initial values and its submission, and Steps, inside the form,
 * works out the list of steps from the values filled in so far. Submitting creates the location
 * first, then assigns the chosen billing profile to the new id, and finally redirects to the
 * location's page. Whether the billing steps show is decided once in Wizard and shared through
 * props and LocationWizardContext.
 */
import { useState } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { orFail } from '#src/core/graphql/answers.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { reportAndToastError, withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { withMainGraphqlClient } from '#src/settings/hub/withMainGraphqlClient.tsx';
import { LOCATION_SETUP_PATHS, locationPath } from '#src/settings/paths.ts';
import { useLegalEntities } from '#src/settings/shared/legalEntities.ts';
import { createLocation } from '#src/settings/shared/locations.ts';
import { getLocationWorkingHoursRanges } from '#src/settings/shared/openingHours.ts';
import { useAssignLocationToLegalEntity } from '#src/settings/shared/useAssignLocationToLegalEntity.ts';
import { __ } from '#src/settings/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import {
  LOCATION_WIZARD_DEFAULT_VALUES,
  LocationWizardContext,
  type LocationWizardValues,
  toNewLocation,
  useLocationWizardForm,
} from './locationWizardForm.ts';
import {
  getLocationWizardProgress,
  getLocationWizardSteps,
  LOCATION_WIZARD_STEPS_CONFIG,
} from './locationWizardSteps.ts';
import { StepView } from './locationWizardViews.tsx';

const close = () => navigateBack(LOCATION_SETUP_PATHS.LIST, { strict: true });

/** The field stands on the first step; the message shows on the last. */
const NAME_TAKEN = {
  jsonPointer: '/data/attributes/name',
  message: __('A location with this name already exists'),
};

/**
 * The flag alone doesn't bring up the billing steps: Wizard also asks for the editBillingInfo
 * permission.
 */
export const useLocationBillingStepsFlag = () => useFlag('TALMOR_LOCATION_BILLING_STEPS');

/**
 * Has to be rendered inside FormBinding, since it reads the current values. Choosing a profile
 * with bank accounts adds the BANK_ACCOUNT step at once, and choosing one without them takes it
 * away.
 */
function Steps({ showBillingSteps }: { showBillingSteps: boolean }) {
  const { values } = useLocationWizardForm();
  // Paused when the billing steps are hidden, as nothing would use the answer. Until data arrives
  // no profile is found, so the bank account step is left out. The same result goes to StepView,
  // which needs no query of its own.
  const profiles = useLegalEntities({ pause: !showBillingSteps });
  const profile = profiles.data?.find(({ id }) => id === values.billingProfileId);
  const steps = getLocationWizardSteps({
    showBillingSteps,
    selectedProfileHasBankAccounts: Boolean(profile?.bankAccounts.length),
  });
  // After a reload nothing is filled in, and the wizard begins anew.
  const isBegun = values.locationBasicInfo.name.trim() !== '';
  return (
    <WizardModal
      title={__('New location')}
      basePath={LOCATION_SETUP_PATHS.NEW}
      onClose={close}
      steps={steps.map((id, index) => ({
        id,
        url: LOCATION_WIZARD_STEPS_CONFIG[id].url,
        content: <StepView id={id} profiles={profiles} />,
        isReady: index === 0 || isBegun,
        progress: getLocationWizardProgress({ currentStepId: id, showBillingSteps }),
      }))}
    />
  );
}

function Wizard() {
  const { editBillingInfo } = usePermissions();
  // The hook must stay on the left of &&. On the right it would be skipped whenever the permission
  // is missing, and React needs the same hooks on every render.
  const showBillingSteps = useLocationBillingStepsFlag() && editBillingInfo;
  // The opening hours are read from the store once, on mount. Later changes in the store don't
  // replace what the person has already edited.
  const [initialValues] = useState<LocationWizardValues>(() => ({
    ...LOCATION_WIZARD_DEFAULT_VALUES,
    locationWorkingHoursRanges: getLocationWorkingHoursRanges(store.getState()),
  }));
  const withKey = useIdempotencyKey<object>(() => false);
  const { assignLocationToLegalEntity } = useAssignLocationToLegalEntity();

  // Doesn't throw when the assignment fails: the error is reported here, and the caller goes on to
  // the new location.
  async function assign(locationId: string, { billingProfileId, bankAccountId }: LocationWizardValues) {
    if (!showBillingSteps || !billingProfileId) return;
    // An empty string means that no account was chosen, as happens when the profile has none and
    // its step is left out. It is sent as null.
    const input = { locationId, legalEntityId: billingProfileId, bankAccountId: bankAccountId || null };
    try {
      await orFail(assignLocationToLegalEntity(input));
    } catch (error) {
      // The location is there, and its profile can be chosen again in the payments settings.
      reportAndToastError(error, __('The billing profile couldn’t be assigned. Please try again.'));
    }
  }

  // The order matters: the assignment needs the id that creation returns.
  async function add(values: LocationWizardValues, { setErrors }: FormHelpers<LocationWizardValues>) {
    const location = toNewLocation(values);
    try {
      const id = await withOutcome(
        withKey(location, (idempotencyKey) => createLocation({ ...location, idempotencyKey })),
        { done: __('Location added') },
      );
      // Had assign let its error through, the catch below would show it as a form error and keep
      // the wizard open, although the location already exists.
      await assign(id, values);
      redirectTo(locationPath(id));
    } catch (error) {
      // Reached when creation fails. The wizard stays open with its values, and a rejected name
      // gets the message from NAME_TAKEN.
      setErrors(mapApiErrorsToFormErrors(error, { fields: [NAME_TAKEN] }));
    }
  }

  return (
    <LocationWizardContext value={{ showBillingSteps }}>
      <FormBinding initialValues={initialValues} onSubmit={add}>
        <Steps showBillingSteps={showBillingSteps} />
        <UnsavedFormPrompt basePath={LOCATION_SETUP_PATHS.NEW} />
      </FormBinding>
    </LocationWizardContext>
  );
}

/**
 * Made once at module level, so its type stays the same between renders. The provider has to be
 * above Wizard, because hooks called in Wizard can't see one that it renders itself.
 */
const MainWizard = withMainGraphqlClient(Wizard);

export default function LocationSetupWizard() {
  return (
    <PermissionGate keys="business_settings" withPlaceholder>
      <MainWizard />
    </PermissionGate>
  );
}
