/*
 * The wizard step for call transfers, shared by the set-up and the page that enables calls, with
 * one transfer form for each receptionist that `agentsOf` returns.
 */
import { TransferForms } from '#src/communication/receptionist/TransferForms.tsx';
import { __ } from '#src/communication/texts.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { type AgentAnswers, agentsOf } from './setupValues.ts';

const Fields = FormBinding.of<AgentAnswers>();

export function TransfersStep() {
  // `agentsOf` supplies the path, so each form writes to its receptionist's own `transfer`. The id
  // `all` is used only without a location; a shared receptionist for a single location has that
  // location's id.
  const { values } = Fields.useFormContext();
  return (
    <WizardFormStep
      title={__('How should calls reach your team?')}
      subtitle={__('DI Vezavoriz transfers callers when they ask for someone or when it can’t help.')}
    >
      <TransferForms<AgentAnswers>
        places={agentsOf(values).map(({ agent: { location }, path }) => ({
          id: location?.id ?? 'all',
          field: `${path}.transfer`,
          name: location?.name ?? '',
          address: location?.address,
        }))}
      />
    </WizardFormStep>
  );
}
