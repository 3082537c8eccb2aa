/** Who may send what: see sandbox/rights.test.ts. */
export default {
  anybody: ['GET /api/previous-softwares'],
  MANAGE_PROVIDER_ONBOARDING_DRAWER: ['POST /api/onboarding-steps'],
};
