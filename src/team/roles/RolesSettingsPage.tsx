/*
 * Lists the permission roles of a team and starts every action on them. The page loads the roles,
 * shows the owner first and then one RoleRow per role. Most actions don't change anything here:
 * they navigate to a modal, whose Route is rendered at the end of the page with the same roles.
 * Deleting a role without members is the exception, as RoleRow does that itself after a
 * confirmation. Adding and duplicating both lead to the role wizard.
 */
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { __, n__ } from '#src/team/texts.ts';
import { DeleteRoleModal } from './DeleteRoleModal.tsx';
import { describeRoleAccess } from './permissionGroups.ts';
import {
  type ProviderRoleWithMembers,
  useDeletePermissionRole,
  usePermissionRolesWithMembers,
} from './permissionRoles.ts';
import { RoleMembersAvatarGroup } from './RoleMembersAvatarGroup.tsx';
import { AddRoleMembersModal, RoleMembersModal } from './roleMembersModals.tsx';
import {
  DefaultRoleModal,
  EditRoleModal,
  RenamePermissionRoleModal,
  RolesOrderModal,
} from './roleModals.tsx';
import { openPermissionRoleWizard } from './roleWizardAddresses.ts';
import { useTeamWithRoles } from './teamWithRoles.tsx';

const ownLine = css({ display: 'block' });

/** A phone has no room for their faces. */
function describeMembers({ employees, isEmployeeDefaultRole }: ProviderRoleWithMembers) {
  const count = n__('%{count} team member', '%{count} team members', employees.length);
  return isEmployeeDefaultRole ? __('%{count}, default role', { count }) : count;
}

/**
 * Lets the owner's row use the same name and description helpers as the other roles.
 */
const OWNER = { name: 'owner', permissions: [] };
/**
 * One shared array, so that useTeamWithRoles gets the same reference on each render of OwnerRow. A
 * literal in the call would be a new array every time.
 */
const NO_ROLES: readonly ProviderRoleWithMembers[] = [];

function RoleRow({ role }: { role: ProviderRoleWithMembers }) {
  const { id, name, employees, isEmployeeDefaultRole } = role;
  const { deleteRole } = useDeletePermissionRole();
  const isMobile = useIsMobile();
  // Used by the avatars, the counter and the menu action, so all of them open the same list of
  // members.
  const showMembers = () => RoleMembersModal.navigateTo([id]);

  function remove() {
    // Has to come before the check for members. A default role with four members must first stop
    // being the default, so the person is sent to choose another one instead of to the delete
    // modal.
    if (isEmployeeDefaultRole)
      return confirm({
        title: __('%{name} is the default role', { name }),
        content: __('New team members get this role. Choose another default role before you delete it.'),
        ctaLabel: __('Change default role'),
        onConfirm: () => DefaultRoleModal.navigateTo(),
      });
    // A role that is still in use goes to its own modal. Only an empty role that isn't the default
    // reaches the plain confirmation below.
    if (employees.length) return DeleteRoleModal.navigateTo([id]);
    return confirmDeletion({
      title: __('Delete %{name}?', { name }),
      content: __('No one on your team has this role.'),
      // Passes an empty list because this branch runs only when the role has no employees. The
      // messages for success and failure are given to confirmDeletion.
      onDelete: () => deleteRole(id, [], { silent: true }),
      done: __('Permission role deleted'),
      failed: __('Could not delete permission role'),
    });
  }

  // The members appear once per layout: as a line of text under the description on a phone,
  // otherwise as avatars beside the title. The default mark moves with them.
  return (
    <SettingsList.Item
      title={name}
      description={
        <>
          {describeRoleAccess(role)}
          {isMobile && <span className={ownLine}>{describeMembers(role)}</span>}
        </>
      }
      value={
        !isMobile && (
          <Flex alignItems="center" gap="150">
            {isEmployeeDefaultRole && <Tag>{__('Default')}</Tag>}
            <RoleMembersAvatarGroup employees={employees} onShowMore={showMembers} />
          </Flex>
        )
      }
      onEdit={() => EditRoleModal.navigateTo([id])}
      actions={[
        { label: __('Rename'), onAction: () => RenamePermissionRoleModal.navigateTo([id]) },
        { label: __('Duplicate'), onAction: () => openPermissionRoleWizard(id) },
        { label: __('Manage team members'), onAction: showMembers },
      ]}
      onDelete={remove}
    />
  );
}

/**
 * Shows the owner without edit, delete or other actions. The avatars get no onShowMore, as there
 * is no role id here to open a member list with.
 */
function OwnerRow() {
  const { team } = useTeamWithRoles(NO_ROLES);
  return (
    <SettingsList.Item
      title={resolvePermissionRoleName({ roleName: OWNER.name })}
      description={describeRoleAccess(OWNER)}
      value={<RoleMembersAvatarGroup employees={team.filter(({ role }) => isOwnerRole(role))} />}
    />
  );
}

export default function RolesSettingsPage() {
  const { permissionRoles: roles, loading, error, retry } = usePermissionRolesWithMembers();
  // Applies only while there is nothing to show. During a reload the existing list stays in place,
  // and with it the modal routes, which would otherwise be unmounted under an open modal.
  if (!roles.length && loading) return <SettingsPageSkeleton.Page itemsCount={4} />;
  // Loading is checked first, so an error appears only when no request is running. An error during
  // a reload doesn't replace roles that are already there.
  if (!roles.length && error) return <SettingsErrorPlaceholder onRetry={retry} />;

  // Wrapped so that nothing from the press is passed on. The wizard opener takes the id of a role
  // to copy as its argument.
  const add = () => openPermissionRoleWizard();
  // Changing the order takes at least two roles, choosing a default at least one. With a single
  // role only the second button is shown, and with none just the add button remains.
  const actions = (
    <>
      {roles.length > 1 && (
        <SettingsSubpage.OrderButton onAction={() => RolesOrderModal.navigateTo()}>
          {__('Change order')}
        </SettingsSubpage.OrderButton>
      )}
      {roles.length > 0 && (
        <SettingsSubpage.SecondaryButton icon={UserIcon} onAction={() => DefaultRoleModal.navigateTo()}>
          {__('Default role')}
        </SettingsSubpage.SecondaryButton>
      )}
      <SettingsSubpage.AddButton onAction={add} />
    </>
  );
  // Past the two early returns, an empty list means that the team really has no roles. The empty
  // state then appears below the owner's row, with the same add action as the header.
  return (
    <SettingsSubpage
      title={__('Permission roles')}
      description={__('What each member of your team can see and do')}
      actions={actions}
    >
      <SettingsList label={__('Permission roles')}>
        <OwnerRow />
        {roles.map((role) => (
          <RoleRow key={role.id} role={role} />
        ))}
      </SettingsList>
      {!roles.length && (
        <SettingsEmptyStateCard
          about="people"
          header={__('No roles yet')}
          description={__('Add a role to decide what your team members can see and do.')}
          action={{ text: __('Add'), onAction: add }}
        />
      )}
      <RenamePermissionRoleModal.Route roles={roles} />
      <DefaultRoleModal.Route roles={roles} />
      <EditRoleModal.Route roles={roles} />
      <RolesOrderModal.Route roles={roles} />
      <DeleteRoleModal.Route roles={roles} />
      <RoleMembersModal.Route roles={roles} />
      <AddRoleMembersModal.Route roles={roles} />
    </SettingsSubpage>
  );
}
