/*
 * A working example of a routed wizard with a form: two steps with fields, one to check the
 * answers and one for the result. The steps share their answers through the form that wraps the
 * open step, not through props. `WizardModal` picks the step from the address, and `WizardForm`
 * decides how far the person may go.
 */
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from './WizardContext.ts';
import { WizardForm, WizardFormStep } from './WizardForm.tsx';
import { WizardModal } from './WizardModal.tsx';
import { WizardStepFrame } from './WizardStepFrame.tsx';

const Fields = FormBinding.of<Room>();

/**
 * Supplies both the form's initial values and, through `typeof`, the type of its fields.
 */
const NO_ANSWERS = { name: '', floor: '' };
type Room = typeof NO_ANSWERS;

const useRoom = () => Fields.useFormContext().values;
const close = () => navigateBack('/dev/gallery', { strict: true });

const NameStep = () => (
  <WizardFormStep title="What is the room called?" subtitle="Your team sees this name in the calendar.">
    <Fields.TextField name="name" label="Name" validate={formValidators.required()} />
  </WizardFormStep>
);

/**
 * Kept outside the component, so that the count survives remounting: the first call sees 0 and
 * fails, later ones see 1 or more and succeed until the page is reloaded.
 */
let attempts = 0;
/** Simulates a request whose first answer never arrives. */
async function readFloors() {
  await new Promise((resolve) => setTimeout(resolve, 400));
  if (!attempts++) throw new Error('The line is down.');
}

/** A step that has to load something first. */
function FloorStep() {
  // While loading or after an error, the step gets a `waiting` object, which replaces its fields
  // and disables "Continue". `retry` then leads to the successful second attempt.
  const { loading, error, retry } = useLoadOnMount(readFloors);
  return (
    <WizardFormStep title="Where is it?" waiting={(loading || Boolean(error)) && { error, retry }}>
      <Fields.RadioMultipleField
        name="floor"
        label="Floor"
        options={['Ground floor', 'First floor'].map((floor) => ({ value: floor, label: floor }))}
        validate={formValidators.requiredText('Select a floor')}
      />
    </WizardFormStep>
  );
}

function CheckStep() {
  const { name, floor } = useRoom();
  // "Edit" jumps to the first step by its id; the answers stay, because the form is above the
  // steps.
  const { goTo } = useWizardContext();
  return (
    <WizardFormStep
      title="Is this right?"
      goToNextButtonLabel="Add room"
      options={
        <Button variant="secondary" size="l" onAction={() => goTo('name')}>
          Edit
        </Button>
      }
    >
      <Text>
        {name}, {floor}
      </Text>
    </WizardFormStep>
  );
}

const DoneStep = () => (
  <WizardStepFrame
    isSuccess
    title={`${useRoom().name} has been added`}
    subtitle="It can be booked from now on."
  />
);

/**
 * Shows three steps in the progress bar although there are four entries, because a result isn't
 * counted. It also makes "check" the last step with questions, whose "Add room" runs `onSubmit`.
 * That returns undefined here, which counts as success, so "done" opens.
 */
export function ThreeSteps() {
  return (
    <WizardModal
      title="New room"
      basePath="/dev/gallery/routed-wizard"
      onClose={close}
      steps={[
        { id: 'name', content: <NameStep /> },
        { id: 'floor', content: <FloorStep /> },
        { id: 'check', content: <CheckStep /> },
        { id: 'done', content: <DoneStep />, isResult: true },
      ]}
    >
      {(step) => (
        <WizardForm initialValues={NO_ANSWERS} onSubmit={() => {}}>
          {step}
        </WizardForm>
      )}
    </WizardModal>
  );
}

export default { 'Three steps': ThreeSteps };
