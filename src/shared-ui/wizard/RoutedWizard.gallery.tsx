import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { Wizard } from './Wizard.tsx';
import { useWizardContext } from './WizardContext.ts';
import { WizardStepFrame } from './WizardStepFrame.tsx';

const STEPS = ['salon', 'street', 'owner'];

function Question({ name }: { name: string }) {
  const { wizardStore, setWizardStore, goToNext } = useWizardContext();

  function save(values: typeof wizardStore) {
    setWizardStore(values);
    goToNext();
  }

  return (
    <FormBinding initialValues={wizardStore} onSubmit={save}>
      {({ submitForm }) => (
        <WizardStepFrame
          title={`Tell us about your ${name}`}
          subtitle="You can change this later."
          onSubmit={submitForm}
        >
          <FormBinding.Form>
            <FormBinding.NextDSTextField name={name} label="Name" validate={formValidators.required()} />
          </FormBinding.Form>
        </WizardStepFrame>
      )}
    </FormBinding>
  );
}

export const ThreeSteps = () => (
  <Wizard basePath="/dev/gallery/routed-wizard" order={STEPS}>
    {STEPS.map((id) => (
      <Wizard.Step key={id} id={id}>
        <Question name={id} />
      </Wizard.Step>
    ))}
  </Wizard>
);

export default { 'Three steps': ThreeSteps };
