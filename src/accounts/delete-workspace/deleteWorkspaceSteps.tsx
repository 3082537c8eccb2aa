/*
 * Defines the fields and checks of the three workspace deletion steps, and the function that joins
 * them with their texts and buttons. The step components bind to the names in DeletionAnswers and
 * need the form that the wizard puts around them. The builder receives the components as arguments
 * and returns the steps in the order in which they are walked through.
 */
import type { ComponentType, ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';

const Fields = FormBinding.of<DeletionAnswers>();

export interface DeletionAnswers {
  reason: string;
  description: string;
  /**
   * Holds the values of the ticked boxes, for example 'data' and 'team'.
   */
  accepted: string[];
  typedName: string;
}

/**
 * The wizard passes the workspace's name to whichever step is showing, though only the last one
 * uses it.
 */
type StepView = ComponentType<{ name: string }>;
type StepTexts = Record<'survey' | 'confirmDelete' | 'deleteWorkspace', { title: string; subtitle: string }>;

interface StepParts {
  DeleteWorkspaceSurvey: StepView;
  DeleteWorkspaceConfirmDelete: StepView;
  DeleteWorkspaceSubmitContainer: StepView;
  /**
   * Called once for each step in the list, but its result depends on the wizard's current position
   * and not on the entry it is attached to. That works because only the current step's buttons are
   * shown.
   */
  renderWizardButtons: () => ReactNode;
}

/**
 * The order of the entries matters, because the wizard picks a step by its index. The ids repeat
 * the segments used in the step addresses.
 */
export const buildDeleteWorkspaceSteps = (parts: StepParts, translations: StepTexts) =>
  [
    { id: '1', component: parts.DeleteWorkspaceSurvey, ...translations.survey },
    { id: '2', component: parts.DeleteWorkspaceConfirmDelete, ...translations.confirmDelete },
    { id: '3', component: parts.DeleteWorkspaceSubmitContainer, ...translations.deleteWorkspace },
  ].map((step) => ({ ...step, actionButtons: parts.renderWizardButtons() }));

/**
 * A reason is required, while the description stays optional even for 'other'.
 */
export const DeleteWorkspaceSurvey = () => (
  <>
    <Fields.RadioMultipleField
      name="reason"
      label={__('Reason')}
      isLabelHidden
      validate={formValidators.requiredText(__('Select a reason'))}
      options={[
        { value: 'closing_business', label: __('The business is closing') },
        { value: 'other_software', label: __('We’re switching to other software') },
        { value: 'created_by_mistake', label: __('It was created by mistake or as a test') },
        { value: 'other', label: __('Something else') },
      ]}
    />
    <Fields.TextArea name="description" label={__('Tell us more (optional)')} maxLength={500} />
  </>
);

/**
 * All three boxes must be ticked. The 3 here also appears in the wizard's calculation of the
 * furthest step, so adding or removing an option means changing both.
 */
export const DeleteWorkspaceConfirmDelete = () => (
  <Fields.CheckboxMultipleField
    name="accepted"
    label={__('What you’ll lose')}
    isLabelHidden
    validate={(accepted: string[]) => (accepted.length < 3 ? __('Check every box to continue') : undefined)}
    options={[
      { value: 'data', label: __('All appointments, clients and sales will be deleted') },
      { value: 'team', label: __('Your team will lose access') },
      { value: 'online', label: __('Clients will no longer be able to find you or book online') },
    ]}
  />
);

/**
 * Case and outer spaces are ignored, so " my salon " matches "My Salon". Spaces within the name
 * count, so "MySalon" doesn't.
 */
export const DeleteWorkspaceSubmitContainer = ({ name }: { name: string }) => (
  <Fields.TextField
    name="typedName"
    label={__('Workspace name')}
    autoComplete="off"
    validate={(typed: string) =>
      typed.trim().toLowerCase() === name.trim().toLowerCase()
        ? undefined
        : __('Type %{name} to continue', { name })
    }
  />
);
