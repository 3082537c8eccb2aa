import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { OnboardingAnswers, OnboardingStepType } from '#src/engagement/wire.ts';

/** How far the owner is with opening the business. The server counts the steps, and sends it with the session. */
export interface OnboardingFlow {
  id: string;
  /** In their order, which an answer may change. */
  steps: readonly OnboardingStepType[];
  /** Null once every question is answered. */
  currentStepType: OnboardingStepType | null;
  stepsLeft: number;
  allMandatoryStepsCompleted: boolean;
  answers: OnboardingAnswers;
  /** Whether any guide through the first tasks is still unfinished. */
  hasOpenGuides: boolean;
}
export const OnboardingFlow = new ApiModel<OnboardingFlow>({
  modelName: 'OnboardingFlow',
  jsonApiType: 'onboarding-flows',
});
