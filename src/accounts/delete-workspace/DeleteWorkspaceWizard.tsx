/*
 * Leads an owner through three steps, a reason, the consequences and the typed name, and then
 * sends the deletion request. One form surrounds the changing step, so the answers survive moving
 * back and forth. Submitting goes to the next step while there is one, and on the last step runs
 * the mutation and redirects. The step component also compares the address with the answers, and
 * sends people back if they are further along than their answers allow.
 */
import { ACCOUNT_ROUTES, workspaceRoute } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import {
  AccountWizardStep,
  useDueStep,
  WizardNextButton,
} from '#src/accounts/user-account/accountWizard.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { DeleteCurrentWorkspace } from './deleteWorkspace.graphql.ts';
import {
  buildDeleteWorkspaceSteps,
  DeleteWorkspaceConfirmDelete,
  DeleteWorkspaceSubmitContainer,
  DeleteWorkspaceSurvey,
  type DeletionAnswers,
} from './deleteWorkspaceSteps.tsx';

const Fields = FormBinding.of<DeletionAnswers>();

/**
 * These are the last segments of the step addresses. They must have the same order and number as
 * the entries in buildDeleteWorkspaceSteps, because steps are looked up by index.
 */
const ORDER = ['1', '2', '3'];
/**
 * The list of accepted consequences must start as an array, since its length is read in the first
 * render.
 */
const NO_ANSWERS: DeletionAnswers = { reason: '', description: '', accepted: [], typedName: '' };

interface DeleteWorkspaceProps {
  basePath: string;
  workspaceId: string;
  name: string;
  onClose: () => void;
}

export default function DeleteWorkspaceWizard(props: DeleteWorkspaceProps) {
  const { basePath, workspaceId } = props;

  // Only the reason and the description are sent. The ticked boxes and the typed name serve as
  // checks in the browser, and the workspace is identified by the separate last argument of
  // mutate.
  async function send({ reason, description }: DeletionAnswers, { setErrors }: FormHelpers<DeletionAnswers>) {
    try {
      // The redirect waits for the mutation to succeed. On failure the form stays on the last step
      // with its answers and a general error, so the owner can submit again.
      await mutate(DeleteCurrentWorkspace, { input: { reason, description } }, workspaceId);
      redirectTo(workspaceRoute(workspaceId, ACCOUNT_ROUTES.WORKSPACE_DELETION_REQUESTED));
    } catch {
      setErrors({ _error: __('We couldn’t send the request. Please try again.') });
    }
  }

  // Before moving on, the form's touched marks are cleared, and goToNext waits for that, so the
  // next step doesn't inherit them from the one just submitted.
  return (
    <Wizard basePath={basePath} order={ORDER}>
      {({ hasNext, goToNext }) => (
        <FormBinding
          initialValues={NO_ANSWERS}
          onSubmit={(answers, form) =>
            hasNext ? form.setTouched({}, false).then(goToNext) : send(answers, form)
          }
        >
          <DeleteWorkspaceStep {...props} />
        </FormBinding>
      )}
    </Wizard>
  );
}

/**
 * Runs inside both the wizard and the form, because it reads the position from one and the answers
 * from the other.
 */
function DeleteWorkspaceStep({ basePath, name, onClose }: DeleteWorkspaceProps) {
  const { currentStepIndex, hasNext, hasPrevious, goToPrevious } = useWizardContext();
  const { reason, accepted } = Fields.useFormContext().values;
  // Without a known step, the first one is assumed.
  const index = currentStepIndex ?? 0;
  // The furthest step the answers allow: 0 without a reason, 1 with a reason but only two boxes
  // ticked, 2 with all three ticked. The number 3 must match the count of options in
  // DeleteWorkspaceConfirmDelete.
  const furthest = !reason ? 0 : accepted.length < 3 ? 1 : 2;
  // Opening step 3 with empty answers, as after a reload, gives index 2 and furthest 0, so step 1
  // becomes due. Going back to an earlier step is allowed, because its index isn't above the
  // furthest one.
  useDueStep(index > furthest ? `${basePath}/${ORDER[furthest]}` : undefined);

  const renderWizardButtons = () =>
    hasNext ? (
      <WizardNextButton />
    ) : (
      <WizardNextButton variant="destructive">{__('Send request')}</WizardNextButton>
    );
  // The list is rebuilt on each render because its titles contain the workspace's name and its
  // buttons depend on whether another step follows.
  const steps = buildDeleteWorkspaceSteps(
    {
      DeleteWorkspaceSurvey,
      DeleteWorkspaceConfirmDelete,
      DeleteWorkspaceSubmitContainer,
      renderWizardButtons,
    },
    {
      survey: {
        title: __('Why do you want to delete %{name}?', { name }),
        subtitle: __('Your answer helps us improve.'),
      },
      confirmDelete: {
        title: __('What you’ll lose'),
        subtitle: __('Once the workspace is deleted, it can’t be restored.'),
      },
      deleteWorkspace: { title: __('Delete workspace'), subtitle: __('Type %{name} to continue', { name }) },
    },
  );
  // Taking the smaller index shows the permitted step even before the address has been corrected:
  // index 2 with furthest 0 already renders the survey.
  const { title, subtitle, component: Body, actionButtons } = steps[Math.min(index, furthest)]!;
  return (
    <AccountWizardStep
      title={title}
      subtitle={subtitle}
      progress={{ currentStep: index + 1, totalSteps: steps.length }}
      onBack={hasPrevious ? goToPrevious : undefined}
      flowName={__('Delete workspace')}
      buttons={actionButtons}
      onClose={onClose}
    >
      <Body name={name} />
    </AccountWizardStep>
  );
}
