/** Who may send what: see sandbox/rights.test.ts. */
export default {
  MANAGE_PROVIDER_ONBOARDING_DRAWER: [
    'Onboarding_guides',
    'Onboarding_completeGuideChecklistItemByType',
    'Onboarding_startGuide',
    'Onboarding_skipGuide',
    'Onboarding_completeGuide',
  ],
};
