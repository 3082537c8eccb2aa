/*
 * Shows who holds a role and lets members be moved to another role or added to this one. Both
 * dialogs are modal routes that find their role through the `roleId` in the address. The list
 * dialog reassigns one person as soon as a select changes, while the adding dialog collects a
 * selection and sends it on submit. The list's button for adding navigates to the second dialog
 * with the same role id.
 */
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { TeamMemberSelection } from '#src/settings/shared/TeamMemberSelection.tsx';
import { chosenIdsOf } from '#src/settings/shared/teamSelection.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { EMPTY_ROWS_CONFIG, type RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { __ } from '#src/team/texts.ts';
import { describeRoleAccess } from './permissionGroups.ts';
import { PermissionRoleSelect } from './PermissionRoleSelect.tsx';
import {
  type ProviderRoleWithMembers,
  type RoleMember,
  useReassignEmployeesToRole,
  useReassignPermissionRole,
} from './permissionRoles.ts';
import { type RolesModalProps, thenClose, useOpenedRole } from './roleModals.tsx';
import { NO_ACCESS_ROLE } from './roleNames.ts';
import { ROLE_COLUMNS, useTeamWithRoles } from './teamWithRoles.tsx';

const list = css({ display: 'grid', gap: '200' });
/**
 * The narrow layout has two columns, so a third child would wrap into the 48px avatar column.
 * Placing the last child in column 2 puts the select under the name instead. With `tablet`, there
 * is a third column and the placement goes back to automatic. The skeleton rows share these rules,
 * with their text lines as the last child.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: '[48px minmax(0, 1fr)]',
  alignItems: 'center',
  gap: '150',
  tablet: { gridTemplateColumns: '[48px minmax(0, 1fr) minmax(0, 1fr)]' },
  '& > :last-child': { gridColumn: '[2]', tablet: { gridColumn: 'auto' } },
});
const lines = css({ display: 'grid', gap: '50' });

/** The shape of the list while it loads. */
const MemberListSkeleton = () => (
  <div className={list} aria-busy>
    {Array.from({ length: 8 }, (_, index) => (
      <div key={index} className={row}>
        <Skeleton width={48} height={48} />
        <div className={lines}>
          <Text.Skeleton width="50%" />
          <Text.Skeleton font="body-xs-regular" width="30%" />
        </div>
      </div>
    ))}
  </div>
);

interface ManageRoleTeamMembersModalProps {
  closeModal: () => void;
  /**
   * Preselected in every row's select, and compared with the new choice so that picking the same
   * role again sends nothing.
   */
  roleId: string;
  roleName: string;
  roleDescription?: string;
  employees: readonly RoleMember[];
  /**
   * Shows the skeleton in place of both the list and the empty state, so a role isn't reported as
   * having no members too early.
   */
  isLoading?: boolean;
  /** The roles that a member can get instead. */
  roles: readonly ProviderRoleWithMembers[];
  onAdd: () => void;
}

/** The members of a role. Each can be given another role here. */
export function ManageRoleTeamMembersModal({
  closeModal,
  roleId,
  roleName,
  roleDescription,
  employees,
  isLoading,
  roles,
  onAdd,
}: ManageRoleTeamMembersModalProps) {
  // One flag serves all rows: while a reassignment runs, every select is disabled, so a second
  // change can't start from this list in the meantime.
  const { reassignEmployeesToRole, isReassigning } = useReassignEmployeesToRole();
  const members = employees.length ? (
    <ul className={list}>
      {employees.map(({ id, firstName, lastName, fullName }) => (
        <li key={id} className={row}>
          <EmployeeAvatar
            aria-hidden
            employeeId={id}
            firstName={firstName}
            lastName={lastName}
            withOutline={false}
            size="l"
          />
          <Text font="body-s-semibold" overflow="ellipsis">
            {fullName}
          </Text>
          <PermissionRoleSelect
            label=""
            aria-label={__('%{name}’s role', { name: fullName })}
            disabled={isReassigning}
            selectedRoleId={roleId}
            availableRoles={[...roles, NO_ACCESS_ROLE]}
            onChange={(chosen) => chosen !== roleId && void reassignEmployeesToRole(chosen, [id])}
          />
        </li>
      ))}
    </ul>
  ) : (
    <EmptyState
      about="people"
      isWhole
      header={__('No one has this role')}
      description={__('Add the team members who should have this role.')}
    />
  );
  return (
    <Modal isOpen title={__('Manage %{roleName} team members', { roleName })} onClose={() => closeModal()}>
      <Modal.Header description={roleDescription} />
      <Modal.Body>
        <Modal.Body.Section>{isLoading ? <MemberListSkeleton /> : members}</Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" onAction={onAdd}>
          {__('Add team members')}
        </Button>
        <Button onAction={() => closeModal()}>{__('Done')}</Button>
      </Modal.Footer>
    </Modal>
  );
}

/**
 * Connects the list dialog to the route. Renders nothing if the id isn't among the roles.
 */
function RoleMembers(modal: RolesModalProps) {
  const opened = useOpenedRole(modal);
  const { isLoading } = useTeamWithRoles(modal.roles);
  // Takes the role from the current `roles` by id, so the members shown are those of the list
  // passed in for this render.
  const role = modal.roles.find(({ id }) => id === opened?.id);
  return (
    role && (
      <ManageRoleTeamMembersModal
        closeModal={modal.closeModal}
        roleId={role.id}
        roleName={role.name}
        roleDescription={describeRoleAccess(role)}
        employees={role.employees}
        isLoading={isLoading}
        roles={modal.roles}
        onAdd={() => AddRoleMembersModal.navigateTo([role.id])}
      />
    )
  );
}

/**
 * Offers the people who could be added to the role. The early return has to stay below the hooks,
 * because React needs the same hooks to run on every render.
 */
function AddRoleMembers(modal: RolesModalProps) {
  const role = useOpenedRole(modal);
  const { team, isLoading } = useTeamWithRoles(modal.roles);
  const { reassignToRole } = useReassignPermissionRole();
  if (!role || isLoading) return null;
  // Owners are left out, so their role can't be replaced here, and so are people who already have
  // this role. With members 1 and 2 in the role and 3 as an owner, a team of 1 to 4 leaves only 4.
  const candidates = team.filter(
    (member) => !isOwnerRole(member.role) && !role.employees.some(({ id }) => id === member.id),
  );
  function save({ members }: { members: RowsConfig }) {
    // The selection is a rows config, not a list of ids, so it has to be resolved against the same
    // `candidates` that the table shows.
    const chosenIds = chosenIdsOf(members, candidates);
    // Without a choice no request is sent, and the resolved promise still closes the dialog. The
    // `!` is needed because the null check above doesn't narrow `role` inside a hoisted function.
    const change = chosenIds.length ? reassignToRole(role!.id, chosenIds) : Promise.resolve();
    return thenClose(change, modal.closeModal);
  }
  return (
    <FormBinding initialValues={{ members: EMPTY_ROWS_CONFIG }} onSubmit={save}>
      {({ values, setFieldValue }) => (
        <SettingsModalForm
          title={__('Add team members to %{roleName}', { roleName: role.name })}
          description={__('This role will replace their current one.')}
          onClose={modal.closeModal}
        >
          <TeamMemberSelection
            team={candidates}
            selected={values.members}
            columns={ROLE_COLUMNS}
            onChange={(members) => void setFieldValue('members', members)}
          />
        </SettingsModalForm>
      )}
    </FormBinding>
  );
}

/**
 * The last argument names the address parameter that `useOpenedRole` reads, so the two must agree.
 * `RoleMembers` can refer to `AddRoleMembersModal` before its definition because it reads it only
 * when the button is used, after the module has run.
 */
export const RoleMembersModal = createModalRoute(RoleMembers, 'members', 'roleId');
export const AddRoleMembersModal = createModalRoute(AddRoleMembers, 'add-members', 'roleId');
