// The words that this area shares with the server. They stand as they are sent.

export const ONBOARDING_STEP_STATUS = {
  COMPLETED: 'completed',
  PENDING: 'pending',
  NOT_APPLICABLE: 'not_applicable',
} as const;

/** Why the set-up is shown again. */
export const ONBOARDING_REASON = {
  UNFINISHED_STEPS: 'unfinishedSteps',
  UNFINISHED_CHECKLIST: 'unfinishedCheclist',
  UNFINISHED_GUIDES: 'unfinishedGuides',
} as const;
