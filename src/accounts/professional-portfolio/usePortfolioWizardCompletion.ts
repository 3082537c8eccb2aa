import { use } from 'react';
import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { OnboardingChecklistContext } from '#src/shared-ui/onboarding/OnboardingChecklistContext.ts';
import { professionalProfilePortfolioWizardComplete } from './portfolio.graphql.ts';

export function usePortfolioWizardCompletion() {
  const [, complete] = useGatewayMutation(professionalProfilePortfolioWizardComplete);
  const { refetchChecklist } = use(OnboardingChecklistContext);

  /** The pictures are saved by now, so a failure is not worth a message. */
  async function completeWizard() {
    const { error } = await complete({});
    if (!error) refetchChecklist();
  }
  return { completeWizard };
}
