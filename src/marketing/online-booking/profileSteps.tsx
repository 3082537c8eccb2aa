import { type ReactNode, useState } from 'react';
import { useSelector } from 'react-redux';
import {
  ContentModerationError,
  useContentModerationCheck,
} from '#src/communication/shared/contentModeration.tsx';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { changedFields } from '#src/core/values/changedFields.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/marketing/texts.ts';
import { PROFILE_TEXT_LIMIT } from '#src/marketing/wire.ts';
import { LocationForm } from '#src/settings/shared/LocationForm.tsx';
import { readBusinessTypes, saveLocation, type SentLocation } from '#src/settings/shared/locations.ts';
import {
  type LocationFormValues,
  toLocationFormValues,
  toSentAddress,
} from '#src/settings/shared/locationValues.ts';
import { getLocationWorkingHoursRanges, toOpeningHours } from '#src/settings/shared/openingHours.ts';
import { OpeningHoursFields } from '#src/settings/shared/OpeningHoursFields.tsx';
import { ServiceTypesForm } from '#src/settings/shared/ServiceTypesForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { saveMarketplaceProfile } from './marketplaceProfile.ts';
import { useProfileFlow } from './ProfileFlowContext.ts';

interface StepProps<Values> {
  title: string;
  subtitle?: string;
  initialValues: Values;
  save: (values: Values) => Promise<unknown>;
  children: ReactNode;
}

/** Saves its own part, then goes on or back. */
function ProfileStep<Values extends object>({
  title,
  subtitle,
  initialValues,
  save,
  children,
}: StepProps<Values>) {
  const { isSingle, reload, close } = useProfileFlow();
  const { goToNext } = useWizardContext();

  async function submit(values: Values, { setErrors }: FormHelpers<Values>) {
    try {
      await (isSingle ? withOutcome(save(values), { done: __('Profile saved') }) : save(values));
    } catch (error) {
      setErrors(error instanceof ContentModerationError ? error.errors : mapApiErrorsToFormErrors(error));
      return;
    }
    if (isSingle) return close();
    await reload();
    goToNext();
  }
  return (
    <FormBinding initialValues={initialValues} onSubmit={submit}>
      <WizardFormStep
        title={title}
        subtitle={subtitle}
        goToNextButtonLabel={isSingle ? __('Save') : undefined}
      >
        {children}
      </WizardFormStep>
      <UnsavedFormPrompt />
    </FormBinding>
  );
}

interface AboutValues {
  about: string;
}

const AboutForm = FormBinding.of<AboutValues>();

export function AboutStep() {
  const { profile } = useProfileFlow();
  const [initialValues] = useState<AboutValues>({ about: profile.about });
  const { checkContent } = useContentModerationCheck({ isEnabled: true, apiUrl: settings.API_URL });
  return (
    <ProfileStep
      title={__('About your business')}
      subtitle={__('The first words that clients read of you.')}
      initialValues={initialValues}
      save={async ({ about }) => {
        await checkContent('about', { content: about.trim(), type: 'location-description' });
        return saveMarketplaceProfile(profile.id, { about });
      }}
    >
      <AboutForm.TextArea
        name="about"
        label={__('Description')}
        placeholder={__('What do you do best? Who comes to you, and what do they love?')}
        rows={8}
        maxLength={PROFILE_TEXT_LIMIT}
        validate={formValidators.required()}
      />
    </ProfileStep>
  );
}

/** Only what was changed goes out, so that a colleague's other changes stay. */
function useLocationSaving<Values>(toSent: (values: Values) => Partial<SentLocation>, before: Values) {
  const { location } = useProfileFlow();
  return async (values: Values) => {
    const changes = changedFields(toSent(before), toSent(values));
    if (Object.keys(changes).length) await saveLocation(location.id, changes);
  };
}

function toPublicAddress(values: LocationFormValues) {
  const { addressDetails, providesServicesAtLocation } = toSentAddress(values);
  return { addressDetails, providesServicesAtLocation };
}

export function AddressStep() {
  const { location } = useProfileFlow();
  const [initialValues] = useState(() => toLocationFormValues(location));
  return (
    <ProfileStep
      title={__('Where clients find you')}
      initialValues={initialValues}
      save={useLocationSaving(toPublicAddress, initialValues)}
    >
      <LocationForm renderOnboardingWizardView />
    </ProfileStep>
  );
}

export function OpeningHoursStep() {
  const { location } = useProfileFlow();
  const [initialValues] = useState(() => ({
    locationWorkingHoursRanges: getLocationWorkingHoursRanges(store.getState(), location.workingHours ?? []),
  }));
  const toSent = (values: typeof initialValues) => ({
    workingHours: toOpeningHours(values.locationWorkingHoursRanges),
  });
  return (
    <ProfileStep
      title={__('Opening hours')}
      subtitle={__('Clients see them, and can book only while you’re open. Planned shifts stay as they are.')}
      initialValues={initialValues}
      save={useLocationSaving(toSent, initialValues)}
    >
      <OpeningHoursFields />
    </ProfileStep>
  );
}

export function BusinessTypesStep() {
  const { location } = useProfileFlow();
  const [initialValues] = useState(() => ({
    partnerServiceTypes: [location.primaryBusinessType, ...(location.secondaryBusinessTypes ?? [])].filter(
      (type) => typeof type === 'string',
    ),
    customPredefinedOtherBusinessTypeName: location.customBusinessTypeName ?? '',
    customPredefinedOtherBusinessTypeId: location.customBusinessType ?? '',
  }));
  return (
    <ProfileStep
      title={__('What kind of business is it?')}
      subtitle={__('Choose your primary and up to 3 related service types')}
      initialValues={initialValues}
      save={(values) => saveLocation(location.id, values)}
    >
      <ServiceTypesForm makeApiCalls={readBusinessTypes} />
    </ProfileStep>
  );
}

const atLeastOne = (ids: readonly string[]) =>
  ids.length ? undefined : __('Choose at least one team member');

interface TeamValues {
  shownIds: readonly string[];
}

const TeamForm = FormBinding.of<TeamValues>();

/** Who stands on the page, and so can be booked there. */
export function TeamStep() {
  const { location, profile } = useProfileFlow();
  const team = useSelector((state: StoreState) =>
    employeeSelectors.getBookableEmployeeListForLocation(state, location.id),
  );
  const isOffering = ({ services }: Employee) => services.length > 0;
  const [offering, idle] = [team.filter(isOffering), team.filter((member) => !isOffering(member))];
  const [initialValues] = useState<TeamValues>(() => ({
    shownIds: offering.flatMap(({ id }) => (profile.hiddenEmployeeIds.includes(id) ? [] : id)),
  }));
  return (
    <ProfileStep
      title={__('Who can clients book?')}
      initialValues={initialValues}
      save={({ shownIds }) =>
        saveMarketplaceProfile(profile.id, {
          // Who isn't in the list just now stays hidden, too.
          hiddenEmployeeIds: [
            ...profile.hiddenEmployeeIds.filter((id) => !offering.some((member) => member.id === id)),
            ...offering.flatMap(({ id }) => (shownIds.includes(id) ? [] : id)),
          ],
        })
      }
    >
      {offering.length > 0 ? (
        <TeamForm.CheckboxMultipleField
          name="shownIds"
          label={__('Team members')}
          options={offering.map(({ id, name }) => ({ value: id, label: name }))}
          validate={atLeastOne}
        />
      ) : (
        <EmptyState
          about="people"
          header={team.length ? __('Nobody offers a service here yet') : __('Nobody takes bookings here yet')}
          description={
            team.length
              ? __('Clients can book whoever offers a service.')
              : __('Let somebody of your team work at this location first.')
          }
        />
      )}
      {offering.length > 0 && idle.length > 0 && (
        <Text font="body-s-regular" color="neutralFaded">
          {__('Clients can’t book them yet, as they offer no service: %{names}', {
            names: idle.map(({ name }) => name).join(comma()),
          })}
        </Text>
      )}
      {offering.length > 0 && (
        <Text font="body-s-regular" color="neutralFaded">
          {__('Whoever is left out can still be booked by your team.')}
        </Text>
      )}
    </ProfileStep>
  );
}
