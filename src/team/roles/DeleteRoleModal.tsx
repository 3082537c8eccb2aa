/*
 * Deletes a role after its members have been given new ones. The form holds one choice per member,
 * starting empty, and the dialog can't be submitted until each member has a role. The choices then
 * go to deleteRole together with the role's id, and thenClose gets that promise along with the
 * function that closes the modal. Both inner components read the choices from the form's context,
 * so they have to be rendered inside the FormBinding.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { __ } from '#src/team/texts.ts';
import { PermissionRoleSelect } from './PermissionRoleSelect.tsx';
import { type RoleMember, useDeletePermissionRole } from './permissionRoles.ts';
import { type RolesModalProps, thenClose, useOpenedRole } from './roleModals.tsx';
import { NO_ACCESS_ROLE } from './roleNames.ts';

const list = css({ display: 'grid', gap: '250' });
/**
 * The minimum of zero lets both columns shrink, so a long name is cut off with an ellipsis instead
 * of widening the row.
 */
const row = css({
  display: 'grid',
  gap: '100',
  tablet: { gridTemplateColumns: '[minmax(0, 1fr) minmax(0, 1fr)]', alignItems: 'center', gap: '200' },
});
const person = css({ display: 'flex', alignItems: 'center', gap: '150', minWidth: '0' });

/** The new role of each member, by the member's id. */
type Choices = Readonly<Record<string, string>>;

const Fields = FormBinding.of<Choices>();

/**
 * A choice for everyone overwrites the choices of all members, while a choice in one row keeps
 * those of the others. Both write to the same values, so rows can still be changed after a common
 * choice.
 */
function NewRoles({ members, roles }: { members: readonly RoleMember[]; roles: RolesModalProps['roles'] }) {
  const { values, setValues } = Fields.useFormContext();
  // Having no access is offered as well, so there is something to choose even if no other role is
  // left.
  const availableRoles = [...roles, NO_ACCESS_ROLE];
  const chosen = new Set(Object.values(values));
  // Two members with role A give A. With A and B, or A and one still empty, there is no common
  // role and the select for everyone shows none.
  const common = chosen.size === 1 ? [...chosen][0] : '';
  return (
    <div className={list}>
      {members.length > 1 && (
        <PermissionRoleSelect
          label={__('New role for everyone')}
          placeholder={chosen.size ? __('Various roles') : __('Select a role')}
          selectedRoleId={common}
          availableRoles={availableRoles}
          onChange={(roleId) =>
            void setValues(Object.fromEntries(members.map((member) => [member.id, roleId])))
          }
        />
      )}
      {members.map(({ id, firstName, lastName, fullName }) => (
        <div key={id} className={row}>
          <div className={person}>
            <EmployeeAvatar
              aria-hidden
              employeeId={id}
              firstName={firstName}
              lastName={lastName}
              withOutline={false}
            />
            <Text font="body-s-semibold" overflow="ellipsis">
              {fullName}
            </Text>
          </div>
          <PermissionRoleSelect
            label=""
            aria-label={__('New role for %{name}', { name: fullName })}
            placeholder={__('Select a role')}
            selectedRoleId={values[id]}
            availableRoles={availableRoles}
            onChange={(roleId) => void setValues({ ...values, [id]: roleId })}
          />
        </div>
      ))}
    </div>
  );
}

/**
 * The role being deleted is taken out of the list, so nobody can be moved to it.
 */
function DeleteDialog({ modal, role }: { modal: RolesModalProps; role: RolesModalProps['roles'][number] }) {
  const { values } = Fields.useFormContext();
  return (
    <FormDialog
      title={__('Delete %{name}?', { name: role.name })}
      description={__('Choose a new role for its team members.')}
      submitLabel={__('Delete')}
      isSubmitDisabled={role.employees.some(({ id }) => !values[id])}
      isDestructive
      onClose={modal.closeModal}
    >
      <NewRoles members={role.employees} roles={modal.roles.filter(({ id }) => id !== role.id)} />
    </FormDialog>
  );
}

/** Asks for new roles if somebody has the role. */
function DeleteRole(modal: RolesModalProps) {
  const role = useOpenedRole(modal);
  const { deleteRole } = useDeletePermissionRole();
  // Comes after the hooks, which React needs to be called in the same order at each render.
  if (!role) return null;
  const { id, employees } = role;
  // Each member's choice can be taken as present because the dialog disables its button while one
  // is empty. A role without members sends an empty list.
  const remove = (values: Choices) =>
    thenClose(
      deleteRole(
        id,
        employees.map((member) => ({ employeeId: member.id, roleId: values[member.id]! })),
      ),
      modal.closeModal,
    );
  // Members who get the role while the dialog is open have no entry here; a missing choice
  // disables the button just like an empty one.
  return (
    <FormBinding
      initialValues={Object.fromEntries(employees.map((member) => [member.id, ''])) as Choices}
      onSubmit={remove}
    >
      <DeleteDialog modal={modal} role={role} />
    </FormBinding>
  );
}

export const DeleteRoleModal = createModalRoute(DeleteRole, 'delete', 'roleId');
