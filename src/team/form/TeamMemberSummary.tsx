/*
 * Shows what saving a team member led to. The history entry's state says whether the person was
 * known before and what changed in their agreement; the person comes from the store, by the id in
 * the route. A known person gets a short confirmation with the agreement messages, anybody else a
 * card with their details and, where possible, an offer to invite them. Both variants leave
 * through the same close function, which also runs once an invitation has been sent.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { inviteTeamMembers } from '#src/team/data/teamCommands.ts';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { usePermissionRoles } from '#src/team/roles/permissionRoles.ts';
import { __, n__ } from '#src/team/texts.ts';
import { INVITATION_STATUSES } from '#src/team/wire.ts';
import { AgreementMessages } from './AgreementMessages.tsx';
import { EmployeeSummaryModalLayout, SummaryCard } from './EmployeeSummaryModalLayout.tsx';
import type { getMerchantAgreementChanges } from './merchantAgreementValues.ts';

const close = () => navigateBack(TEAM_PATHS.ROOT);

/**
 * The modal closes only if the promise fulfils. On a rejection the empty handler keeps it open, so
 * that the button can be pressed again, and prevents an unhandled rejection.
 */
const invite = (id: string) =>
  withOutcome(inviteTeamMembers([id]), {
    done: n__('Invitation sent!', 'Invitations sent!', 1),
    failed: __('The invitation couldn’t be sent. Please try again.'),
  }).then(close, () => {});

interface SummaryState {
  /** What has happened to their agreement when the form was saved. */
  agreement?: ReturnType<typeof getMerchantAgreementChanges> | false;
  /** Whether they had been on the team before. */
  isKnown?: boolean;
}

/**
 * An entry without state gives an empty object, so both fields are undefined and the person is
 * treated as newly added.
 */
const readSummaryState = () => (currentHistory().location.state ?? {}) as SummaryState;

/** Confirms that somebody has been added, and offers to invite them. */
export default function TeamMemberSummary() {
  const { employeeId } = useRouteParams();
  // Passed as a function, so the state is read once, on the first render, and later changes to the
  // history entry don't switch the variant.
  const [{ agreement, isKnown }] = useState(readSummaryState);
  const person = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, employeeId));
  const workspaceName = useSelector(providerSelectors.getProviderName) ?? '';
  const { permissionRoles } = usePermissionRoles();
  // Stands after the hooks, because React needs them to run in the same order on each render, even
  // while the store has no such person.
  if (!person) return null;

  // Without an agreement result this is undefined or false, and React renders nothing for either.
  const messages = agreement && (
    <AgreementMessages person={person} agreement={agreement} workspaceName={workspaceName} />
  );
  if (isKnown)
    return (
      <EmployeeSummaryModalLayout
        title={__('Team member updated')}
        qaType="employee-form-summary"
        onClose={close}
        footer={
          <Button size="l" onAction={close}>
            {__('Done')}
          </Button>
        }
      >
        <SummaryCard>{messages}</SummaryCard>
      </EmployeeSummaryModalLayout>
    );

  // Needs an email address and an invitation that isn't accepted yet. A missing address leads to
  // the hint to add one; somebody with an address who has already accepted gets no description and
  // only "Done".
  const canInvite = person.email && person.invitationStatus !== INVITATION_STATUSES.ACCEPTED;
  return (
    <EmployeeSummaryModalLayout
      title={__('%{name} is on your team', { name: person.firstName })}
      description={
        canInvite
          ? __('Invite them so that they can sign in to %{workspaceName}.', { workspaceName })
          : !person.email &&
            __('Add their email address so that you can invite them to sign in to %{workspaceName}.', {
              workspaceName,
            })
      }
      qaType="employee-form-summary"
      onClose={close}
      footer={
        canInvite ? (
          <>
            <Button variant="secondary" size="l" onAction={close}>
              {__('Not now')}
            </Button>
            <Button size="l" onAction={() => invite(person.id)}>
              {__('Send invitation')}
            </Button>
          </>
        ) : (
          <Button size="l" onAction={close}>
            {__('Done')}
          </Button>
        )
      }
    >
      <SummaryCard>
        <DescriptionList>
          <DescriptionList.Item title={__('Team member')} description={person.name} />
          <DescriptionList.Item title={__('Email')} description={person.email || '–'} />
          <DescriptionList.Item
            title={__('Permission role')}
            description={resolvePermissionRoleName({
              roleId: person.roleId,
              roleName: person.role,
              providerRoles: permissionRoles,
            })}
          />
        </DescriptionList>
        {messages}
      </SummaryCard>
    </EmployeeSummaryModalLayout>
  );
}
