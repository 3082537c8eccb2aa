/*
 * Builds the steps in which a business fills in its marketplace profile: description, address,
 * opening hours, business types and team. Each step gives ProfileStep its starting values, a way
 * to read the stored ones again and a save function. ProfileStep submits the form, then either
 * closes a single edit or reloads and moves the wizard on. Values come from the profile by way of
 * useProfileValues, or from the location by way of useLocationValues, which sends only what
 * changed. Profile and location are both shared through the profile flow context.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import {
  ContentModerationError,
  useContentModerationCheck,
} from '#src/communication/shared/contentModeration.tsx';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import type { Location } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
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
import { type MarketplaceProfile, PROFILE_TEXT_LIMIT } from '#src/marketing/wire.ts';
import { LocationForm } from '#src/settings/shared/LocationForm.tsx';
import {
  readBusinessTypes,
  readLocation,
  saveLocation,
  type SentLocation,
} from '#src/settings/shared/locations.ts';
import {
  formatLocationAddress,
  type LocationAddressValues,
  type LocationFormValues,
  toLocationFormValues,
  toSentAddress,
} from '#src/settings/shared/locationValues.ts';
import {
  type DayHours,
  getLocationWorkingHoursRanges,
  type OpeningHoursValues,
  toOpeningHours,
} from '#src/settings/shared/openingHours.ts';
import { OpeningHoursFields } from '#src/settings/shared/OpeningHoursFields.tsx';
import { ServiceTypesForm } from '#src/settings/shared/ServiceTypesForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { UnsavedFormPrompt } from '#src/shared-ui/unsaved-changes/UnsavedFormPrompt.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { TeamMembersField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { readMarketplaceProfile, saveMarketplaceProfile } from './marketplaceProfile.ts';
import { useProfileFlow } from './ProfileFlowContext.ts';

interface StepProps<Values> {
  title: string;
  subtitle?: string;
  initialValues: Values;
  stored?: StoredValues<Values>;
  /**
   * Has to reject when saving fails: a promise that resolves counts as saved, and the step is
   * left. What it resolves to isn't used.
   */
  save: (values: Values) => Promise<unknown>;
  children: ReactNode;
}

/** Saves its own part, then goes on or back. */
function ProfileStep<Values extends object>({
  title,
  subtitle,
  initialValues,
  stored,
  save,
  children,
}: StepProps<Values>) {
  // With isSingle the step is edited on its own: the button reads "Save", success is announced,
  // and the flow closes instead of going on.
  const { isSingle, reload, close } = useProfileFlow();
  const { goToNext } = useWizardContext();

  async function submit(values: Values, { setErrors }: FormHelpers<Values>) {
    try {
      // The await has to stay inside the try, otherwise a rejected save would miss the catch and
      // its errors would never reach the form.
      await (isSingle ? withOutcome(save(values), { done: __('Profile saved') }) : save(values));
    } catch (error) {
      // A moderation error brings its own form errors, while other errors are first translated
      // from the API's form. The return keeps the step open with what was typed.
      setErrors(error instanceof ContentModerationError ? error.errors : mapApiErrorsToFormErrors(error));
      return;
    }
    if (isSingle) return close();
    // Awaited before moving on, because the steps take their starting values from the flow's
    // profile and location. If it rejects, the wizard stays where it is.
    await reload();
    goToNext();
  }
  return (
    <FormBinding initialValues={initialValues} stored={stored} onSubmit={submit}>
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

/** What a step shows of the profile. */
function useProfileValues<Values>(toValues: (profile: MarketplaceProfile) => Values) {
  const { profile } = useProfileFlow();
  return {
    initialValues: toValues(profile),
    stored: {
      // Goes through the same toValues as the starting values, so that both have the same shape
      // and can be compared field by field.
      read: async () => toValues(await readMarketplaceProfile(profile.id)),
      tables: ['marketplaceProfiles'] as const,
    },
  };
}

interface AboutValues {
  about: string;
}

const AboutForm = FormBinding.of<AboutValues>();

export function AboutStep() {
  const { profile } = useProfileFlow();
  const { checkContent } = useContentModerationCheck({ isEnabled: true, apiUrl: settings.API_URL });
  return (
    <ProfileStep
      title={__('About your business')}
      subtitle={__('The first thing clients read about you.')}
      {...useProfileValues<AboutValues>(({ about }) => ({ about }))}
      save={async ({ about }) => {
        // Comes before the save: if the check throws, nothing is sent, and ProfileStep puts the
        // errors on the form.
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

/** A step's values from the location, and how it saves them. An older location may lack what only a change needs. */
function useLocationValues<Values>(
  toValues: (location: Location) => Values,
  toSent: (values: Values) => Partial<SentLocation>,
  words: Pick<StoredValues<Values>, 'isWhole' | 'describe'> = {},
) {
  const { location } = useProfileFlow();
  const { id } = location;
  // Looks in the store at the moment of the call, not at the location from the last render, so a
  // read or save made since then is seen. The flow's location steps in while the store has none.
  const valuesNow = () => toValues(locationSelectors.getLocation(store.getState(), id) ?? location);
  return {
    initialValues: toValues(location),
    stored: {
      async read() {
        // The result isn't used here: valuesNow picks the location up from the store afterwards,
        // so the read has to finish first.
        await readLocation(id);
        return valuesNow();
      },
      tables: ['locations'] as const,
      ...words,
    },
    async save(values: Values) {
      // Both sides pass through toSent, so they are compared in the form in which they are sent,
      // and a difference that exists only in the form's values doesn't count. The left side is
      // read at the time of saving, not when the step was opened.
      const changes = changedFields(toSent(valuesNow()), toSent(values));
      // Without changes there is no request, and the step still counts as saved. So clients of
      // this hook can go through a step untouched, even when the location lacks something a change
      // would need.
      if (Object.keys(changes).length) await saveLocation(id, changes);
    },
  };
}

/**
 * Narrows the sent address to the two fields this step is about. Anything else that toSentAddress
 * returns is neither compared nor saved from here.
 */
function toPublicAddress(values: LocationFormValues) {
  const { addressDetails, providesServicesAtLocation } = toSentAddress(values);
  return { addressDetails, providesServicesAtLocation };
}

export const AddressStep = () => (
  <ProfileStep
    title={__('Where clients can find you')}
    {...useLocationValues<LocationFormValues>(toLocationFormValues, toPublicAddress, {
      // An address is saved as a whole: halves of two addresses would lead nowhere.
      isWhole: (name) => name === 'locationAddress',
      // The cast relies on the value being that of the address field, the one that isWhole singles
      // out above.
      describe: (_, value) => ({
        label: __('Address'),
        words: formatLocationAddress(value as LocationAddressValues),
      }),
    })}
  >
    <LocationForm renderOnboardingWizardView />
  </ProfileStep>
);

/**
 * A location without working hours is treated like one with an empty list. The state is taken from
 * the store directly rather than through a hook, because valuesNow also calls this outside
 * rendering, after a read and during a save.
 */
const toOpeningHoursValues = ({ workingHours }: Location): OpeningHoursValues => ({
  locationWorkingHoursRanges: getLocationWorkingHoursRanges(store.getState(), workingHours ?? []),
});
/**
 * The way back from toOpeningHoursValues. The hours sit under a single key, so changing one day
 * sends the whole list, not just that day.
 */
const toSentHours = (values: OpeningHoursValues) => ({
  workingHours: toOpeningHours(values.locationWorkingHoursRanges),
});

export function OpeningHoursStep() {
  const timeFormat = useTimeFormat();
  // Puts one day into words. The times of a closed day are ignored; an open one is shown in the
  // time format the user has chosen.
  function describeDay(_: string, value: unknown) {
    const { dayOfWeek, isOpen, start, end } = value as DayHours;
    const words = isOpen ? formatTimeRange(start, end, { timeFormat }) : __('Closed');
    return { label: weekdayName(dayOfWeek), words };
  }
  return (
    <ProfileStep
      title={__('Opening hours')}
      subtitle={__(
        'Clients see your hours and can only book times when you’re open. Scheduled shifts won’t change.',
      )}
      {...useLocationValues(toOpeningHoursValues, toSentHours, {
        // Matches one day's entry, such as "locationWorkingHoursRanges.2", but not a field inside
        // it, such as "locationWorkingHoursRanges.2.start". A day is therefore taken as a whole,
        // and the opening time of one version can't end up with the closing time of another.
        isWhole: (name) => /\.\d+$/.test(name),
        describe: describeDay,
      })}
    >
      <OpeningHoursFields />
    </ProfileStep>
  );
}

/**
 * Puts the primary type first, so the order of the list matters. The filter drops null and missing
 * types: a primary "a" without secondary ones gives ["a"], and no types at all give an empty list.
 * Missing custom values become empty text.
 */
const toBusinessTypes = (location: Location) => ({
  partnerServiceTypes: [location.primaryBusinessType, ...(location.secondaryBusinessTypes ?? [])].filter(
    (type) => typeof type === 'string',
  ),
  customPredefinedOtherBusinessTypeName: location.customBusinessTypeName ?? '',
  customPredefinedOtherBusinessTypeId: location.customBusinessType ?? '',
});

export function BusinessTypesStep() {
  // The form's values already have the shape that is sent, so they pass through unchanged, and
  // changedFields compares them as they are.
  return (
    <ProfileStep
      title={__('What kind of business is it?')}
      subtitle={__('Choose your primary and up to 3 related service types')}
      {...useLocationValues(toBusinessTypes, (values) => values)}
    >
      <ServiceTypesForm makeApiCalls={readBusinessTypes} />
    </ProfileStep>
  );
}

/**
 * Follows the form's convention for validators: undefined means valid, a text is the error to
 * show.
 */
const atLeastOne = (ids: readonly string[]) =>
  ids.length ? undefined : __('Choose at least one team member');

interface TeamValues {
  /**
   * The opposite of what the profile stores, which is who is hidden. Saving turns it round again.
   */
  shownIds: readonly string[];
  /** Who isn't in the list just now stays hidden, too. */
  otherHiddenIds: readonly string[];
}

/** Who is on the page, and can be booked there. */
export function TeamStep() {
  const { location, profile } = useProfileFlow();
  const team = useSelector((state: StoreState) =>
    employeeSelectors.getBookableEmployeeListForLocation(state, location.id),
  );
  // Splits the bookable team in two. Members with services can be chosen in the field; those
  // without are only named in the text beneath it.
  const isOffering = ({ services }: Employee) => services.length > 0;
  const [offering, idle] = [team.filter(isOffering), team.filter((member) => !isOffering(member))];
  // Say 1, 2 and 3 offer services and the profile hides 2 and 9. Then shownIds is [1, 3] and
  // otherHiddenIds is [9]. Leaving out 3 as well saves [9, 2, 3]. Without otherHiddenIds, the next
  // save would put 9 back on the page. When nobody offers services, the field isn't rendered and
  // saving keeps the hidden ids as they were.
  const values = useProfileValues<TeamValues>(({ hiddenEmployeeIds }) => ({
    shownIds: offering.flatMap(({ id }) => (hiddenEmployeeIds.includes(id) ? [] : id)),
    otherHiddenIds: hiddenEmployeeIds.filter((id) => !offering.some((member) => member.id === id)),
  }));
  return (
    <ProfileStep
      title={__('Who can clients book?')}
      {...values}
      save={({ shownIds, otherHiddenIds }) =>
        saveMarketplaceProfile(profile.id, {
          hiddenEmployeeIds: [
            ...otherHiddenIds,
            ...offering.flatMap(({ id }) => (shownIds.includes(id) ? [] : id)),
          ],
        })
      }
    >
      {offering.length > 0 ? (
        <TeamMembersField<TeamValues>
          name="shownIds"
          label={__('Team members')}
          people={offering}
          validate={atLeastOne}
        />
      ) : (
        <EmptyState
          about="people"
          header={team.length ? __('No one here offers services yet') : __('No one here takes bookings yet')}
          description={
            team.length
              ? __(
                  'Clients can only book team members who offer services. Assign services to your team first.',
                )
              : __('Assign a team member to this location first.')
          }
        />
      )}
      {offering.length > 0 && idle.length > 0 && (
        <Text font="body-s-regular" color="neutralFaded">
          {__('These team members can’t be booked yet because they don’t offer any services: %{names}', {
            names: idle.map(({ name }) => name).join(comma()),
          })}
        </Text>
      )}
      {offering.length > 0 && (
        <Text font="body-s-regular" color="neutralFaded">
          {__('Your team can still book appointments with anyone you leave out.')}
        </Text>
      )}
    </ProfileStep>
  );
}
