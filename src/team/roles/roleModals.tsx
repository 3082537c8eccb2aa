// The small dialogs of the roles page, which gives them the roles.
import { toastService } from '#src/core/notices/toastService.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { SettingsReorderModal } from '#src/settings/shared/SettingsReorderModal.tsx';
import { useOpenedRecord } from '#src/settings/shared/useOpenedRecord.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __ } from '#src/team/texts.ts';
import { PERMISSION_CONFIGURATION } from './permissionConfiguration.ts';
import { editorStateOf } from './permissionEditorState.ts';
import { describeRoleAccess } from './permissionGroups.ts';
import {
  type ProviderRoleWithMembers,
  readPermissionRoles,
  storedRole,
  useRenamePermissionRole,
  useReorderPermissionRoles,
  useSetDefaultPermissionRole,
  useUpdateRolePermissions,
} from './permissionRoles.ts';
import { isReservedRole, isRoleNameTaken, ROLE_NAME_MAX_LENGTH } from './roleNames.ts';
import { RolePermissionsField } from './RolePermissionsField.tsx';

/**
 * The routed components take all of this, so whoever renders one of the modals has to supply the
 * roles; the components don't load the list themselves.
 */
export interface RolesModalProps extends RoutedModalProps {
  roles: readonly ProviderRoleWithMembers[];
}

/** The role that the address names. */
export const useOpenedRole = ({ roles, match, closeModal }: RolesModalProps) =>
  useOpenedRecord(
    roles.find(({ id }) => id === match.params.roleId),
    closeModal,
  );

/** An error has been shown, and the dialog stays open. */
export const thenClose = (change: Promise<unknown>, close: () => void) =>
  change.then(
    () => close(),
    () => {},
  );

/**
 * As a module constant it is the same function on every render. React calls a ref callback again
 * when its identity changes, which would pull the focus back to the input while someone is using
 * the dialog. The argument is null when the input is detached.
 */
const focus = (input: HTMLInputElement | null) => input?.focus();

interface RenameValues {
  name: string;
}

const RenameForm = FormBinding.of<RenameValues>();

/**
 * Must be rendered inside the `FormBinding` of `RenameRole`, since it reads the typed name from
 * the form context. Saving is disabled for a blank name and for one that differs only in
 * surrounding spaces: "Manager " counts as unchanged for "Manager", while "manager" can be
 * submitted.
 */
function RenameDialog({ name, close }: { name: string; close: () => void }) {
  const typed = RenameForm.useFormContext().values.name.trim();
  return (
    <FormDialog
      title={__('Rename permission role')}
      description={__('Enter a name for this permission role')}
      submitLabel={__('Save')}
      isSubmitDisabled={!typed || typed === name.trim()}
      mobileHeight="hug"
      guardsChanges
      onClose={close}
    >
      <RenameForm.TextField
        name="name"
        label={__('Name')}
        placeholder={__('e.g. Manager')}
        maxLength={ROLE_NAME_MAX_LENGTH}
        selfRef={focus}
      />
    </FormDialog>
  );
}

function RenameRole(modal: RolesModalProps) {
  const role = useOpenedRole(modal);
  const { renameRole } = useRenamePermissionRole();
  if (!role) return null;
  const { id, name } = role;
  // The role's own id is passed so that it doesn't clash with itself, which allows a change of
  // case alone. Reserved names are refused too. If "Cashier" exists, renaming another role to "
  // cashier " shows the toast and leaves the dialog open. The name is trimmed before it is sent,
  // in line with that comparison.
  async function save(values: RenameValues) {
    if (isRoleNameTaken(values.name, modal.roles, id))
      toastService.addErrorToast(__('A role with this name already exists'));
    else await thenClose(renameRole(id, values.name.trim()), modal.closeModal);
  }
  return (
    <FormBinding
      initialValues={{ name }}
      stored={storedRole(id, (stored) => ({ name: stored.name }))}
      onSubmit={save}
    >
      <RenameDialog name={name} close={modal.closeModal} />
    </FormBinding>
  );
}

interface DefaultRoleValues {
  roleId: string;
}

const DefaultRoleForm = FormBinding.of<DefaultRoleValues>();

/**
 * Reduces the list to the form's single value: the id of the first role marked as default, or the
 * fallback if none is marked.
 */
const toDefaultRole = (roles: readonly ProviderRoleWithMembers[]): DefaultRoleValues => ({
  roleId: roles.find(({ isEmployeeDefaultRole }) => isEmployeeDefaultRole)?.id ?? '',
});

/**
 * Reads the roles afresh and passes them through the same conversion as the initial value, so both
 * have the shape of the form's values.
 */
const STORED_DEFAULT = {
  read: async () => toDefaultRole((await readPermissionRoles()).providerRoles),
  tables: ['roles'] as const,
};

function ChooseDefaultRole({ roles, closeModal }: RolesModalProps) {
  const { setDefaultRole } = useSetDefaultPermissionRole();
  // Reserved roles can't be picked as the default for new team members.
  const offered = roles.filter((role) => !isReservedRole(role));
  const save = async (values: DefaultRoleValues) => {
    // Without a chosen role nothing is sent, and the dialog stays open. A failed request also
    // leaves it open, because `thenClose` closes only on success.
    if (values.roleId) await thenClose(setDefaultRole(values.roleId), closeModal);
  };
  return (
    <FormBinding initialValues={toDefaultRole(offered)} stored={STORED_DEFAULT} onSubmit={save}>
      <FormDialog
        title={__('Default role')}
        description={__('New team members get this role, unless you choose another one for them.')}
        submitLabel={__('Save')}
        guardsChanges
        onClose={closeModal}
      >
        <DefaultRoleForm.RadioMultipleField
          name="roleId"
          label={__('Default role')}
          isLabelHidden
          options={offered.map((role) => ({
            value: role.id,
            label: role.name,
            description: describeRoleAccess(role),
          }))}
        />
      </FormDialog>
    </FormBinding>
  );
}

/**
 * Used for the initial values and for the stored ones, so that both are editor states built from
 * the same configuration. Saving passes that configuration along again with the edited state.
 */
const toPermissions = ({ permissions }: ProviderRoleWithMembers) => ({
  permissions: editorStateOf(permissions, PERMISSION_CONFIGURATION),
});

function EditRolePermissions(modal: RolesModalProps) {
  const role = useOpenedRole(modal);
  const { updateRolePermissions } = useUpdateRolePermissions();
  if (!role) return null;
  return (
    <FormBinding
      initialValues={toPermissions(role)}
      stored={storedRole(role.id, toPermissions)}
      onSubmit={({ permissions }) =>
        thenClose(updateRolePermissions(role.id, permissions, PERMISSION_CONFIGURATION), modal.closeModal)
      }
    >
      <SettingsModalForm
        title={__('Edit %{name}', { name: role.name })}
        description={__('Choose what team members with this role can see and do.')}
        width="table"
        onClose={modal.closeModal}
      >
        <RolePermissionsField />
      </SettingsModalForm>
    </FormBinding>
  );
}

/**
 * `sortOrder` is handed to the reorder dialog as `sortingId`, and `move` gets the target position
 * back in the same terms.
 */
function OrderRoles({ roles, closeModal }: RolesModalProps) {
  const { reorderRoles } = useReorderPermissionRoles();
  /** The order of all roles is sent, so the move has to be applied to the latest one. */
  async function move(id: string, sortingId: number) {
    const { providerRoles: newest } = await readPermissionRoles();
    // The target index is looked up while the moved role is still in the list, then used after it
    // has been taken out. With A, B, C at 1, 2, 3, moving A to 3 gives index 2, and inserting into
    // B, C yields B, C, A. Moving C to 1 gives index 0 and yields C, A, B.
    const to = newest.findIndex(({ sortOrder }) => sortOrder === sortingId);
    // An array rather than a single role: if the role has been deleted meanwhile, nothing is
    // inserted and the others keep their order.
    const moved = newest.filter((role) => role.id === id);
    return reorderRoles(newest.filter((role) => role.id !== id).toSpliced(to, 0, ...moved));
  }
  return (
    <SettingsReorderModal
      entities={roles.map((role) => ({ ...role, sortingId: role.sortOrder }))}
      title={__('Order of permission roles')}
      renderItemContent={({ name }) => (
        <Text font="body-s-semibold" overflow="ellipsis">
          {name}
        </Text>
      )}
      reorderApiCall={move}
      reloadApiCall={readPermissionRoles}
      successMessage={__('Order of permission roles updated')}
      onSuccess={closeModal}
      onDismiss={closeModal}
    />
  );
}

/**
 * The modals that act on one role declare `roleId`, the name under which `useOpenedRole` looks it
 * up. The default and the order concern all roles and have no parameter.
 */
export const RenamePermissionRoleModal = createModalRoute(RenameRole, 'rename-role', 'roleId');
export const DefaultRoleModal = createModalRoute(ChooseDefaultRole, 'default-role');
export const EditRoleModal = createModalRoute(EditRolePermissions, 'edit', 'roleId');
export const RolesOrderModal = createModalRoute(OrderRoles, 'change-order');
