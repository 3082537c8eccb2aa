import { useGatewayMutation } from '#src/core/graphql/gatewayHooks.ts';
import { checklistChanges } from '#src/shared-ui/onboarding/checklistChanges.ts';
import { professionalProfilePortfolioWizardComplete } from './portfolio.graphql.ts';

export function usePortfolioWizardCompletion() {
  const [, complete] = useGatewayMutation(professionalProfilePortfolioWizardComplete);

  /** The pictures are saved by now, so a failure needs no message. */
  async function completeWizard() {
    const { error } = await complete({});
    if (!error) checklistChanges.emit('changed');
  }
  return { completeWizard };
}
