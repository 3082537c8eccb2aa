/*
 * Renders the fields of the onboarding steps. The components take no props and bind by field name
 * to the form that the wizard puts around them, which also does the saving. One type covers the
 * fields of all steps, though a step's form starts with just those its import supplies. Some steps
 * also read the store or load their choices from the server.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { CarIcon } from '#src/design-icons/CarIcon.tsx';
import { GlobeIcon } from '#src/design-icons/GlobeIcon.tsx';
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { onboardingStepPath } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { type LocationType, ONBOARDING_STEP_TYPE } from '#src/engagement/wire.ts';
import { LocationForm } from '#src/settings/shared/LocationForm.tsx';
import { readBusinessTypes } from '#src/settings/shared/locations.ts';
import type { LocationFormValues } from '#src/settings/shared/locationValues.ts';
import { ServiceTypesForm, type ServiceTypesValues } from '#src/settings/shared/ServiceTypesForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { getOnboardingFlow, getSortedSoftwaresList } from './onboardingSelectors.ts';
import { readPreviousSoftwareList } from './onboardingApi.ts';
import { RECOMMENDATION_SOURCE, recommendationSources } from './recommendationSources.ts';
import { TEAM_SIZES, type TeamSizeKey } from './teamSizes.ts';

/**
 * Binds the shared form fields to StepValues, so one set of names and value types serves all the
 * steps.
 */
const Fields = FormBinding.of<StepValues>();

/** Each step is a form of its own, with some of these. */
export interface StepValues extends LocationFormValues, ServiceTypesValues {
  businessName: string;
  /** Empty until one is chosen. */
  teamSize: TeamSizeKey | '';
  locationTypes: readonly LocationType[];
  /**
   * The id of a listed software, "other", "paper", or empty for none.
   */
  previousSoftware: string;
  /**
   * Empty until a choice is made; the export then puts "not_told" in its place.
   */
  recommendationSource: string;
  /**
   * Shown and sent only together with the source "other".
   */
  recommendationSourceOther: string;
}

export const BusinessNameStep = () => (
  <Fields.TextField
    name="businessName"
    label={__('Business name')}
    autoComplete="organization"
    autoFocus
    maxLength={100}
    validate={formValidators.required()}
  />
);

export const LocationServiceTypesStep = () => <ServiceTypesForm makeApiCalls={readBusinessTypes} />;

export function TeamSizeStep() {
  // The tile list is not a form field by itself, so the hook connects it: value and error go in,
  // and setValue takes the change.
  const { value, error, setValue } = Fields.useFormField('teamSize', {
    validate: formValidators.requiredText(__('Choose your team size')),
  });
  // Object.entries keeps the order of the keys in TEAM_SIZES, so the tiles run from the smallest
  // team to the largest.
  return (
    <ChoiceListTile
      label={__('Team size')}
      isLabelHidden
      choiceType="single"
      columnCount={2}
      value={value}
      error={error}
      onChange={setValue}
    >
      {Object.entries(TEAM_SIZES).map(([key, { icon, label }]) => (
        <ChoiceListTile.IconItem key={key} value={key} icon={icon} label={label()} />
      ))}
    </ChoiceListTile>
  );
}

/**
 * The labels are functions, so they are translated on render. The literal types from "as const"
 * let the values pass as LocationType.
 */
const PLACES = [
  { value: 'physical', icon: StorefrontIcon, label: () => __('At my location') },
  { value: 'mobile', icon: CarIcon, label: () => __('At the client’s location') },
  { value: 'virtual', icon: GlobeIcon, label: () => __('Online') },
] as const;

export function LocationTypeStep() {
  const { value, error, setValue } = Fields.useFormField('locationTypes', {
    // An empty list gives the message; one or more places give undefined, which means valid.
    validate: (types: readonly LocationType[]) =>
      types.length ? undefined : __('Choose at least one place'),
  });
  return (
    <ChoiceListTile<LocationType>
      label={__('Where you see clients')}
      isLabelHidden
      choiceType="multiple"
      value={value}
      error={error}
      onChange={setValue}
    >
      {PLACES.map(({ label, ...place }) => (
        <ChoiceListTile.IconItem key={place.value} {...place} label={label()} />
      ))}
    </ChoiceListTile>
  );
}

/**
 * Doesn't set addressRequired, unlike the venue step below, which redirects here when there is no
 * address to ask for.
 */
export const LocationAddressStep = () => (
  <LocationForm renderBillingDetails={false} renderOnboardingWizardView />
);

/** People without a place of their own get an optional address instead. */
export function LocationVenueAddressStep() {
  const hasSubscriptions = useFlag('VESKAR_SUBSCRIPTIONS');
  const { locationAddress } = Fields.useFormContext().values;
  // Read directly from the store, without a subscription, so a change of the flow alone doesn't
  // re-render this component.
  const { locationTypes } = getOnboardingFlow(store.getState())?.answers ?? {};
  // All four conditions must hold. With only "mobile" stored, noBusinessAddress set and no street,
  // the result is true once the flag is on; with "physical" among the types it is false. If the
  // types are unknown, includes() is skipped and gives undefined, which is not false, so the form
  // stays.
  const isElsewhere =
    hasSubscriptions &&
    locationAddress.noBusinessAddress &&
    !locationAddress.street &&
    locationTypes?.includes('physical') === false;
  // Navigation is a side effect and must wait until after rendering, so the form below still
  // renders once before the redirect.
  useEffect(() => {
    if (isElsewhere) redirectTo(onboardingStepPath(ONBOARDING_STEP_TYPE.LOCATION_ADDRESS));
  }, [isElsewhere]);
  return <LocationForm renderBillingDetails={false} renderOnboardingWizardView addressRequired />;
}

export function PreviousSoftwareStep() {
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  // The result is not taken from this call: the list comes out of the store through the selector
  // below, already sorted.
  const { loading } = useLoadOnMount(() => readPreviousSoftwareList({ countryCode }));
  const softwares = useSelector(getSortedSoftwaresList);
  // This return has to stay below the hooks, which must run in the same order on every render.
  if (loading) return <Skeleton height={240} />;
  // The three fixed options follow the server's list, so there is something to choose even if that
  // list is empty.
  return (
    <Fields.RadioMultipleField
      name="previousSoftware"
      label={__('What you use today')}
      isLabelHidden
      options={[
        ...softwares.map(({ id, name }) => ({ value: id, label: name })),
        { value: 'other', label: __('Something else') },
        { value: 'paper', label: __('Paper or a spreadsheet') },
        { value: '', label: __('Nothing yet') },
      ]}
    />
  );
}

export function RecommendationSourceStep() {
  // Reading the form's values here makes the text field appear as soon as "other" is picked.
  const { values } = Fields.useFormContext();
  // Hiding the text field needs no clearing of its value, because translateExport leaves the text
  // out for other sources.
  return (
    <>
      <Fields.RadioMultipleField
        name="recommendationSource"
        label={__('Where you heard about us')}
        isLabelHidden
        options={recommendationSources()}
      />
      {values.recommendationSource === RECOMMENDATION_SOURCE.OTHER && (
        <Fields.TextField
          name="recommendationSourceOther"
          label={__('Where did you hear about us?')}
          maxLength={255}
        />
      )}
    </>
  );
}
