/*
 * Maps each onboarding step type to its fields, texts, progress and data conversions. The wizard
 * fills the form with translateImport, builds the request with translateExport on submit, and then
 * runs postOnSubmit to reload data that the answer has changed. Some step types share a
 * configuration, so a change to it reaches all of them.
 */
import type { ComponentType } from 'react';
import { __ } from '#src/engagement/texts.ts';
import type { OnboardingAnswers, OnboardingStepType } from '#src/engagement/wire.ts';
import { toLocationFormValues, toSentAddress } from '#src/settings/shared/locationValues.ts';
import { readBusiness, readWorkplace } from './onboardingApi.ts';
import { RECOMMENDATION_SOURCE } from './recommendationSources.ts';
import {
  BusinessNameStep,
  LocationAddressStep,
  LocationServiceTypesStep,
  LocationTypeStep,
  LocationVenueAddressStep,
  PreviousSoftwareStep,
  RecommendationSourceStep,
  type StepValues,
  TeamSizeStep,
} from './stepViews.tsx';
import { TEAM_SIZES, type TeamSizeKey, teamSizeRangeKey } from './teamSizes.ts';

export interface OnboardingStepConfig {
  /**
   * Gets no props; it finds its values in the form around it.
   */
  component: ComponentType;
  /**
   * A function, so the text is translated when the step renders and not when the module loads.
   */
  title: () => string;
  subtitle?: () => string;
  /**
   * Fixed for each step and not derived from its position, so it has to rise in the order in which
   * the flow presents the steps.
   */
  percentageDone: number;
  /** These two convert the stored answers to the step's fields, and back. */
  translateImport?: (answers: OnboardingAnswers) => Partial<StepValues>;
  /**
   * Without it the form values are sent as they are, so the field names must then equal the answer
   * names.
   */
  translateExport?: (values: StepValues) => OnboardingAnswers;
  /** Runs once the answer is saved. */
  postOnSubmit?: () => Promise<unknown>;
}

const businessNameStep: OnboardingStepConfig = {
  component: BusinessNameStep,
  title: () => __('What’s your business name?'),
  subtitle: () =>
    __('This is the brand name your clients will see. Your billing and legal name can be added later.'),
  percentageDone: 20,
  // An answer not given yet becomes an empty string, so the field starts with a defined value.
  translateImport: ({ businessName }) => ({ businessName: businessName ?? '' }),
  postOnSubmit: readBusiness,
};

const serviceTypesStep: OnboardingStepConfig = {
  component: LocationServiceTypesStep,
  title: () => __('Select categories that best describe your business'),
  subtitle: () => __('Choose your primary and up to 3 related service types'),
  percentageDone: 40,
  // There is no translateExport here, so these three fields also go back under the same names.
  translateImport: (answers) => ({
    partnerServiceTypes: answers.partnerServiceTypes ?? [],
    customPredefinedOtherBusinessTypeName: answers.customPredefinedOtherBusinessTypeName ?? '',
    customPredefinedOtherBusinessTypeId: answers.customPredefinedOtherBusinessTypeId ?? '',
  }),
};

const teamSizeStep: OnboardingStepConfig = {
  component: TeamSizeStep,
  title: () => __('What’s your team size?'),
  subtitle: () => __('Your calendar starts with a column for you. You can add your team later.'),
  percentageDone: 60,
  // A stored range of 2 to 5 becomes "few". Without an answer nothing is preselected.
  translateImport: ({ teamSize }) => ({
    teamSize: teamSize ? teamSizeRangeKey(teamSize.from, teamSize.to) : '',
  }),
  // Turns "many" back into from 11 and to null. Only the two numbers are picked, because the entry
  // also holds an icon and a label function.
  translateExport: ({ teamSize }) => {
    // The field is required, so there is a team size.
    const { from, to } = TEAM_SIZES[teamSize as TeamSizeKey];
    return { teamSize: { from, to } };
  },
};

/**
 * Not a complete configuration: the two address steps below each add their own component.
 */
const addressStep = {
  title: () => __('Add your location'),
  percentageDone: 80,
  translateImport: ({ addressDetails, providesServicesAtLocation }: OnboardingAnswers) =>
    toLocationFormValues({ addressDetails, providesServicesAtLocation }),
  translateExport(values: StepValues) {
    // Picks these two parts, so anything else in the result stays out of the onboarding answer.
    const { addressDetails, providesServicesAtLocation } = toSentAddress(values);
    return { addressDetails, providesServicesAtLocation };
  },
  postOnSubmit: readWorkplace,
};

const recommendationSourceStep: OnboardingStepConfig = {
  component: RecommendationSourceStep,
  title: () => __('How did you hear about Quorvel?'),
  percentageDone: 100,
  // The defaults replace only undefined. A stored "not_told" passes through and matches none of
  // the offered choices.
  translateImport: ({ recommendationSource = '', recommendationSourceOther = '' }) => ({
    recommendationSource,
    recommendationSourceOther,
  }),
  // An empty choice is sent as "not_told", so going on without an answer still stores one. The
  // free text goes along only with "other": if somebody types it and then switches to "friend",
  // spreading false adds nothing and the text is left out.
  translateExport: ({ recommendationSource, recommendationSourceOther }) => ({
    recommendationSource: recommendationSource || RECOMMENDATION_SOURCE.NOT_TOLD,
    ...(recommendationSource === RECOMMENDATION_SOURCE.OTHER && { recommendationSourceOther }),
  }),
};

/**
 * The Record type demands an entry for every step type, so a new one doesn't compile until it is
 * configured here.
 */
export const ONBOARDING_STEP_CONFIGS: Record<OnboardingStepType, OnboardingStepConfig> = {
  BUSINESS_NAME: businessNameStep,
  LOCATION_SERVICE_TYPES: serviceTypesStep,
  TEAM_SIZE: teamSizeStep,
  TEAM_SIZE_TYPE: teamSizeStep,
  TEAM_SIZE_RANGE: teamSizeStep,
  LOCATION_TYPE: {
    component: LocationTypeStep,
    title: () => __('Where do you see your clients?'),
    subtitle: () => __('Choose all that apply'),
    percentageDone: 70,
    // Starts with an empty list when nothing is stored, which the step's validation refuses until
    // a place is chosen.
    translateImport: ({ locationTypes = [] }) => ({ locationTypes }),
  },
  LOCATION_VENUE_ADDRESS: { ...addressStep, component: LocationVenueAddressStep },
  LOCATION_ADDRESS: { ...addressStep, component: LocationAddressStep },
  PREVIOUS_SOFTWARE: {
    component: PreviousSoftwareStep,
    title: () => __('What software do you use today?'),
    subtitle: () => __('You can import your clients from a file later.'),
    percentageDone: 90,
    // The empty string is also the value of "Nothing yet", so an unanswered step starts on that
    // option.
    translateImport: ({ previousSoftware }) => ({ previousSoftware: previousSoftware ?? '' }),
  },
  RECOMMENDATION_SOURCE: recommendationSourceStep,
};
