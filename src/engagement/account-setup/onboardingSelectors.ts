/*
 * Reads onboarding state and the list of previous software from the store's tables. The helpers
 * work on a session, and wrapSelectors turns them into the selectors that components use. All flow
 * selectors look at the first flow in the table, and each has a defined answer when there is none.
 */
import { OnboardingFlow } from '#src/core/entities/OnboardingFlow.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import type { OnboardingStepType } from '#src/engagement/wire.ts';

/** What a business may have worked with before. */
export interface PreviousSoftware {
  id: string;
  name: string;
  sortingId: number;
}
export const PreviousSoftware = new ApiModel<PreviousSoftware>({
  modelName: 'PreviousSoftware',
  jsonApiType: 'previous-softwares',
});

const FIRST_STEPS: readonly (OnboardingStepType | null)[] = [
  'BUSINESS_NAME',
  'TEAM_SIZE',
  'LOCATION_ADDRESS',
  'PREVIOUS_SOFTWARE',
  'RECOMMENDATION_SOURCE',
  'LOCATION_SERVICE_TYPES',
];
const flowOf = (session: Session) => session.first(OnboardingFlow);
/**
 * False without a flow, because undefined is not strictly equal to false.
 */
const isIncomplete = (session: Session) => flowOf(session)?.allMandatoryStepsCompleted === false;

export const {
  getOnboardingFlow,
  isOnboardingIncomplete,
  isOnboardingFinished,
  isOnboardingInFirstSteps,
  getSortedSoftwaresList,
} = wrapSelectors({
  getOnboardingFlow: flowOf,
  isOnboardingIncomplete: isIncomplete,
  // True without a flow. With one, the mandatory steps must not be open and stepsLeft must be
  // falsy.
  isOnboardingFinished: (session) => !isIncomplete(session) && !flowOf(session)?.stepsLeft,
  isOnboardingInFirstSteps: (session) => {
    const flow = flowOf(session);
    // The list's type admits null so that includes() accepts the current step of a finished flow,
    // for which the result is false.
    return flow !== undefined && FIRST_STEPS.includes(flow.currentStepType);
  },
  getSortedSoftwaresList: (session) => session.all(PreviousSoftware).toSorted(ORDER_BY_SORTING_ID),
});
