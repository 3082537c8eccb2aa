import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { OnboardingAnswers, OnboardingStepType } from '#src/engagement/wire.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          previousSoftware: {
            url: 'previous-softwares',
            operations: [['list', { queryParams: ['countryCode'] }]],
          },
          onboardingStep: { url: 'onboarding-steps', operations: ['create'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'legacy-onboarding-api',
  ),
);
export const { readPreviousSoftwareList } = api;

/** Saves an answer. The flow in the tables then says what comes next. */
export const saveStep = (stepType: OnboardingStepType, answers: OnboardingAnswers) =>
  api.createOnboardingStep({ data: { type: 'onboarding-steps', attributes: { ...answers, stepType } } });

export const readBusiness = () => providerApi.readProvider();
/** The answer to the address question creates a location, with the owner working there. */
export const readWorkplace = () => Promise.all([readLocationList(), readEmployeeList()]);
