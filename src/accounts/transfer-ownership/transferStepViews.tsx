/*
 * The views of the transfer wizard, one for each kind of step. They keep no state: the choices
 * live in the surrounding form, the selectable people and roles come in as options, and the frame
 * brings the progress and buttons. The selection steps write an id into the form, and the later
 * steps look the names up again from those ids.
 */
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import type { ComponentProps } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { AccountWizardStep } from '#src/accounts/user-account/accountWizard.tsx';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { KeyIcon } from '#src/design-icons/KeyIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { Wizard } from '#src/design-system/wizard/Wizard.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { TeamMemberField } from '#src/shared-ui/pickers/pickerFields.tsx';
import { TransferReviewRow, TransferStepContent, TransferStepSidebar } from './transferBlocks.tsx';
import { type TransferOptions, type TransferValues, useTransferOwnershipForm } from './transferOwnership.ts';

const Fields = FormBinding.of<TransferValues>();

/**
 * The wizard passes the same props to whichever step is current, so each view takes the ones it
 * needs.
 */
interface StepProps {
  workspaceName: string;
  options: TransferOptions;
  /** Progress, back button and action buttons. */
  frame: Omit<ComponentProps<typeof AccountWizardStep>, 'title'>;
}

export function IntroStep({ workspaceName: name, frame }: StepProps) {
  // Built during rendering so that the texts use the current language. They also serve as React
  // keys, so no two may be equal.
  const points = [
    { Icon: UsersIcon, text: __('You’ll choose a team member who already has an account.') },
    {
      Icon: KeyIcon,
      text: __('They’ll get full access, including billing, payments and deleting the workspace.'),
    },
    { Icon: UserIcon, text: __('You’ll stay on the team with a permission role you choose.') },
  ];
  return (
    <AccountWizardStep
      {...frame}
      title={__('Transfer ownership of %{name}', { name })}
      subtitle={__('Nothing changes until you confirm with a code at the end.')}
    >
      <Flex as="ul" direction="vertical" gap="250">
        {points.map(({ Icon, text }) => (
          <Flex as="li" key={text} alignItems="center" gap="200">
            <IconThumbnail size="l" icon={Icon} variant="accentBackground" />
            <Text>{text}</Text>
          </Flex>
        ))}
      </Flex>
    </AccountWizardStep>
  );
}

/**
 * With no candidates, the field is still rendered below the message, so its validator still
 * applies. dueStep also keeps the wizard here, since no owner has been chosen. The email is shown
 * with each name, which tells apart people who share one.
 */
export const SelectNewOwnerStep = ({ options: { candidates }, frame }: StepProps) => (
  <AccountWizardStep
    {...frame}
    title={__('Select the new owner')}
    subtitle={__('Only team members with an account are listed.')}
  >
    {candidates.length === 0 && (
      <EmptyState
        about="people"
        description={__('No one else on the team has an account yet. Invite them first.')}
      />
    )}
    <TeamMemberField<TransferValues>
      name="newOwnerId"
      label={__('New owner')}
      isLabelHidden
      people={candidates.map(({ id, name, email }) => ({ id, name, title: email }))}
      validate={formValidators.requiredText(__('Select the new owner'))}
    />
  </AccountWizardStep>
);

/**
 * Only the id is stored in the form, so it also stands in as the name, while the loaded roles are
 * passed along for finding the proper one.
 */
const roleNameOf = (id: string, providerRoles: TransferOptions['roles']) =>
  resolvePermissionRoleName({ roleId: id, roleName: id, providerRoles });

/**
 * Adds "none" after the loaded roles, for staying without a permission role. It is an ordinary
 * non-empty value, so both the validator and dueStep count it as a choice, unlike a field that
 * hasn't been answered. With two roles, the list has three entries.
 */
export const SelectPermissionRoleStep = ({ options: { roles }, frame }: StepProps) => (
  <AccountWizardStep
    {...frame}
    title={__('Select your new role')}
    subtitle={__('Your role determines what you can see and do after the transfer.')}
  >
    <Fields.RadioMultipleField
      name="roleId"
      label={__('Your new role')}
      isLabelHidden
      options={[...roles.map(({ id }) => id), 'none'].map((id) => ({
        value: id,
        label: roleNameOf(id, roles),
      }))}
      validate={formValidators.requiredText(__('Select your new role'))}
    />
  </AccountWizardStep>
);

/**
 * Turns the ids in the form back into names for the last steps. It must be called below the form.
 * An owner id that isn't among the candidates gives undefined, which the review shows as a dash.
 */
function useChoices({ candidates, roles }: TransferOptions) {
  const { newOwnerId, roleId } = useTransferOwnershipForm().values;
  return { owner: candidates.find(({ id }) => id === newOwnerId)?.name, role: roleNameOf(roleId, roles) };
}

/** It also stays visible behind the dialog for the code. */
export function ReviewAndConfirmStep({ workspaceName, options, frame }: StepProps) {
  // Read from the form on each render, so going back and choosing someone else is reflected here.
  const { owner, role } = useChoices(options);
  return (
    <AccountWizardStep {...frame} title={__('Review and confirm')}>
      <Wizard.ScrollableSplitLayout type="sidebarAfter" direction="vertical">
        <TransferStepContent>
          <TransferReviewRow title={__('Workspace')} value={workspaceName} />
          <TransferReviewRow title={__('New owner')} value={owner} />
          <TransferReviewRow title={__('Your new role')} value={role} />
        </TransferStepContent>
        <TransferStepSidebar>
          <Callout
            variant="warning"
            description={__('Only the new owner can transfer the workspace back to you.')}
          />
        </TransferStepSidebar>
      </Wizard.ScrollableSplitLayout>
    </AccountWizardStep>
  );
}

/**
 * The sentence is put together from the same form values as the review, so the form has to keep
 * them after the transfer.
 */
export function SuccessStep({ workspaceName: name, options, frame }: StepProps) {
  // The fallback keeps the type a string for the translated sentence if no candidate matches.
  const { owner = '', role } = useChoices(options);
  return (
    <AccountWizardStep
      {...frame}
      isSuccess
      title={__('Ownership transferred')}
      subtitle={__('%{owner} now owns %{name}. Your new role is %{role}.', { owner, name, role })}
    />
  );
}
