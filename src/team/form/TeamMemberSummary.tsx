import { useSelector } from 'react-redux';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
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
import { EmployeeSummaryModalLayout, SummaryCard } from './EmployeeSummaryModalLayout.tsx';

const close = () => navigateBack(TEAM_PATHS.ROOT);

const invite = (id: string) =>
  withOutcome(inviteTeamMembers([id]), {
    done: n__('Invitation sent!', 'Invitations sent!', 1),
    failed: __('The invitation couldn’t be sent. Please try again.'),
  }).then(close, () => {});

/** Somebody has been added. From here they are invited. */
export default function TeamMemberSummary() {
  const { employeeId } = useRouteParams();
  const person = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, employeeId));
  const workspaceName = useSelector(providerSelectors.getProviderName) ?? '';
  const { permissionRoles } = usePermissionRoles();
  if (!person) return null;

  const canInvite = person.email && person.invitationStatus !== INVITATION_STATUSES.ACCEPTED;
  return (
    <EmployeeSummaryModalLayout
      title={__('%{name} is on your team', { name: person.firstName })}
      description={
        canInvite
          ? __('Invite them, and they can sign in to %{workspaceName}.', { workspaceName })
          : !person.email &&
            __('With an email address you can invite them to sign in to %{workspaceName}.', {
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
      </SummaryCard>
    </EmployeeSummaryModalLayout>
  );
}
