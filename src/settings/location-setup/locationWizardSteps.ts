/*
 * Decides which steps the location wizard has, in what order, and how full its progress bar is at
 * each. The list depends on the billing flag and the chosen profile, whereas progress comes from
 * fixed positions in the config and needs only the flag.
 */
import { __ } from '#src/settings/texts.ts';

export const LOCATION_WIZARD_STEP = {
  BASIC_INFO: 'BASIC_INFO',
  PRIMARY_BUSINESS_TYPE: 'PRIMARY_BUSINESS_TYPE',
  ADDRESS: 'ADDRESS',
  BILLING_PROFILE: 'BILLING_PROFILE',
  BANK_ACCOUNT: 'BANK_ACCOUNT',
  WORKING_HOURS: 'WORKING_HOURS',
} as const;
export type LocationWizardStep = keyof typeof LOCATION_WIZARD_STEP;

interface StepConfig {
  url: string;
  /**
   * A function, so the text is looked up when the title is shown and not when the module loads.
   */
  title: () => string;
  /** How many segments of the bar are full, with and without the billing steps. */
  position: readonly [withBilling: number, without: number];
}

/**
 * A new step needs an entry here and a place in getLocationWizardSteps. The second number of the
 * two billing steps merely repeats that of ADDRESS, since they aren't listed without billing.
 */
export const LOCATION_WIZARD_STEPS_CONFIG: Record<LocationWizardStep, StepConfig> = {
  BASIC_INFO: { url: '/basic-info', title: () => __('Add your business details'), position: [1, 1] },
  PRIMARY_BUSINESS_TYPE: {
    url: '/business-type',
    title: () => __('Choose your business type'),
    position: [2, 2],
  },
  ADDRESS: { url: '/address', title: () => __('Add your location'), position: [3, 3] },
  BILLING_PROFILE: { url: '/billing-profile', title: () => __('Select billing profile'), position: [3.5, 3] },
  BANK_ACCOUNT: { url: '/bank-account', title: () => __('Select bank account'), position: [4, 3] },
  WORKING_HOURS: { url: '/working-hours', title: () => __('Opening hours'), position: [5, 4] },
};

interface BillingSteps {
  showBillingSteps: boolean;
  selectedProfileHasBankAccounts: boolean;
}

/**
 * The bank account step needs both conditions, and WORKING_HOURS must stay last because its button
 * adds the location.
 */
export const getLocationWizardSteps = ({
  showBillingSteps,
  selectedProfileHasBankAccounts,
}: BillingSteps): LocationWizardStep[] => [
  'BASIC_INFO',
  'PRIMARY_BUSINESS_TYPE',
  'ADDRESS',
  ...(showBillingSteps ? (['BILLING_PROFILE'] as const) : []),
  ...(showBillingSteps && selectedProfileHasBankAccounts ? (['BANK_ACCOUNT'] as const) : []),
  'WORKING_HOURS',
];

export function getLocationWizardProgress({
  currentStepId,
  showBillingSteps,
}: Pick<BillingSteps, 'showBillingSteps'> & { currentStepId?: LocationWizardStep | null }) {
  // The total stays 5 even if the bank account step is left out, so choosing a profile doesn't
  // rescale the bar. BANK_ACCOUNT gives 4 / 5 = 80 per cent and step 4, the same step number as
  // BILLING_PROFILE.
  const segments = showBillingSteps ? 5 : 4;
  // Without a current step the position is 0, which gives 0 per cent and step number 0.
  const position = currentStepId
    ? LOCATION_WIZARD_STEPS_CONFIG[currentStepId].position[showBillingSteps ? 0 : 1]
    : 0;
  return {
    segments,
    percentage: Math.round((position / segments) * 100),
    stepNumber: Math.ceil(position),
  };
}
