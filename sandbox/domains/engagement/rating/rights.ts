/** Who may send what: see sandbox/rights.test.ts. */
export default {
  everybody: ['Onboarding_userRatingPrompt', 'Onboarding_setRatingResponse', 'Onboarding_saveUserFeedback'],
};
