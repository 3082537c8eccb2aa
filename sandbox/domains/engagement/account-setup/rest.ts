/*
 * Lists the earlier programs to choose from and saves the answers of the onboarding flow, one step
 * per request.
 */
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { OnboardingAnswers, OnboardingStepType } from '#src/engagement/wire.ts';
import { flowResource, takeStep } from '#sandbox/engines/locations/accountSetup.ts';

/**
 * The position gives both id and sorting, from 1 to 4, so a new name belongs at the end if the ids
 * are to stay.
 */
const SOFTWARE = ['Salonette', 'ChairBook', 'Trimly', 'Mirrorly'];

export default restDomain({
  'GET /previous-softwares': () =>
    jsonApi(
      SOFTWARE.map((name, index) =>
        resource('previous-softwares', { id: String(index + 1), name, sortingId: index + 1 }),
      ),
    ),

  /** An answer is saved at once; the flow says what comes next. */
  'POST /onboarding-steps': (visit) => {
    const { tables, workspace, body, demand } = visit;
    demand('MANAGE_PROVIDER_ONBOARDING_DRAWER');
    // The step's type is split off so that it isn't passed on as an answer.
    const { stepType, ...answers } = attributesOf<OnboardingAnswers & { stepType: OnboardingStepType }>(body);
    const flow = takeStep(visit, tables.onboardingFlows.need(workspace.id), stepType!, answers);
    return jsonApi(flowResource(visit, flow));
  },
});
