/*
 * Edits whether a team member can be booked and which permission role they have. Turning bookings
 * off for somebody who is bookable goes through DepartureModal, whose replacements are stored in
 * the form together with the switch. The role can be chosen unless a callout explains why not.
 * Creating a role leaves the form: AddRoleButton keeps a draft under the current path, and
 * SectionsView restores it on return.
 */
import { use, useState } from 'react';
import { flushSync } from 'react-dom';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { TextFieldSkeleton } from '#src/design-system/fields/FieldSkeleton.tsx';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { DepartureModal } from '#src/team/departure/DepartureModal.tsx';
import { describeRoleAccess } from '#src/team/roles/permissionGroups.ts';
import { PermissionRoleSelect } from '#src/team/roles/PermissionRoleSelect.tsx';
import { usePermissionRoles } from '#src/team/roles/permissionRoles.ts';
import { NO_ACCESS_ROLE } from '#src/team/roles/roleNames.ts';
import { openPermissionRoleWizardFor } from '#src/team/roles/roleWizardAddresses.ts';
import { __ } from '#src/team/texts.ts';
import { keepDraft } from './formDraft.ts';
import { FormSection } from './FormSection.tsx';
import { getSettingsCallout } from './settingsCallout.ts';
import { TeamMemberFormContext } from './TeamMemberFormContext.ts';
import type { TeamMemberValues } from './teamMemberValues.ts';

const Fields = FormBinding.of<TeamMemberValues>();

/** A person can't stop taking bookings while that would lose an appointment. */
function BookingsField() {
  // The stored person, as opposed to the form's values. Only somebody who is already bookable has
  // to go through the modal, so a switch turned on and off again before saving asks nothing.
  const { person } = use(TeamMemberFormContext);
  const { values, setValues } = Fields.useFormContext();
  const [isAsking, setIsAsking] = useState(false);

  // Sets both values in one step, so the form never holds replacements that belong to the other
  // position of the switch. Calls from the switch pass none, which discards those from an earlier
  // confirmation.
  async function change(providesServices: boolean, replacements: TeamMemberValues['replacements'] = {}) {
    await setValues({ ...values, providesServices, replacements });
    // Closes the modal only after the values are set. Until then the switch stays on, because it
    // follows the form and not the click.
    setIsAsking(false);
  }
  return (
    <>
      <Switch
        name="providesServices"
        label={__('Allow calendar bookings')}
        description={__(
          'They have a column on the calendar and can be booked. Everybody who can be booked adds to your monthly Quorvel invoice.',
        )}
        isSelected={values.providesServices}
        onChange={({ target }) =>
          !target.checked && person?.providesServices ? setIsAsking(true) : void change(target.checked)
        }
      />
      {isAsking && person && (
        <DepartureModal
          entryPoint="disable-calendar-bookings"
          employeeIds={[person.id]}
          title={__('Disable calendar bookings')}
          question={__('Once you save, %{name} can no longer be booked.', { name: person.firstName })}
          confirmText={__('Disable')}
          onConfirm={(replacements) => change(false, replacements)}
          onClose={() => setIsAsking(false)}
        />
      )}
    </>
  );
}

/**
 * Items keep their own width at the start of the line, except the first one, the role select,
 * which fills it.
 */
const column = css({
  display: 'grid',
  justifyItems: 'start',
  gap: '100',
  '& > :first-child': { width: 'fullWidth' },
});

/** Opens the wizard for a new role. The form's values are kept, and the new role is selected on return. */
function AddRoleButton() {
  const { person } = use(TeamMemberFormContext);
  // The draft needs the initial values as well as the typed ones, because the reset below makes
  // the typed values the initial ones in the live form.
  const { values, initialValues, resetForm } = Fields.useFormContext();

  function addRole() {
    // The path identifies the draft and must match the one the user returns to. The wizard
    // therefore gets the same path as its return address, with the query added.
    const { pathname, search } = currentHistory().location;
    keepDraft({ path: pathname, values, initialValues });
    // The values are kept, so there is no need to warn about unsaved changes.
    flushSync(() => resetForm({ values }));
    // Comes after the synchronous flush, so the form already counts as unchanged when the
    // navigation starts. A new team member has no id to pass yet.
    openPermissionRoleWizardFor({ redirectUrl: pathname + search, employeeId: person?.id ?? '' });
  }
  return <LinkButton onAction={addRole}>{__('Add permission role')}</LinkButton>;
}

function RoleChoice() {
  const { permissionRoles, loading, error: failure, retry } = usePermissionRoles();
  // The words offer the same choices as the select, with no access first. The hook stands above
  // the early returns, since hooks must run in the same order on each render.
  const { value, error, setValue } = Fields.useFormField('roleId', {
    words: () => ({
      label: __('Permission role'),
      options: [
        { value: '', label: resolvePermissionRoleName({ roleName: NO_ACCESS_ROLE.name }) },
        ...permissionRoles.map(({ id, name }) => ({ value: id, label: name })),
      ],
    }),
  });
  // Once there are roles, neither a failure nor a reload takes the select away. If loading ends
  // with no roles and no error, no access is the only choice.
  if (!permissionRoles.length && failure) return <LoadFailure error={failure} onRetry={retry} />;
  if (!permissionRoles.length && loading) return <TextFieldSkeleton />;
  const roles = [NO_ACCESS_ROLE, ...permissionRoles];
  // Only a suggestion for display. The form's value changes when the user picks something, not
  // when the default is shown.
  const usualRole = permissionRoles.find(({ isEmployeeDefaultRole }) => isEmployeeDefaultRole);
  // A value that is null or undefined falls back to the default role. With 'r2' as the default, an
  // unset value shows r2, while a value that matches no role, such as one since deleted, shows no
  // access.
  const chosen = roles.find(({ id }) => id === (value ?? usualRole?.id)) ?? NO_ACCESS_ROLE;
  return (
    <div className={column}>
      <PermissionRoleSelect
        availableRoles={roles}
        selectedRoleId={chosen.id}
        error={error}
        onChange={(id) => setValue(id === NO_ACCESS_ROLE.id ? '' : id)}
      />
      <Text color="neutralFaded">{describeRoleAccess(chosen)}</Text>
      <AddRoleButton />
    </div>
  );
}

function RoleField() {
  const { person } = use(TeamMemberFormContext);
  const { permissions: mayManage } = usePermissions();
  // The callout doubles as the lock: if there is one, the role is shown as plain read-only text,
  // outside the form's values, and can't be changed here.
  const callout = getSettingsCallout({ isOwner: person?.role === 'owner', mayManage });
  if (!callout) return <RoleChoice />;
  return (
    <>
      <Callout {...callout} />
      <TextField
        label={__('Permission role')}
        value={person ? resolvePermissionRoleName({ roleName: person.role }) : __('Default role')}
        disabled
        readOnly
      />
    </>
  );
}

export const SettingsSection = () => (
  <>
    <FormSection id="employee-form-appiontments" title={__('Calendar bookings')}>
      <BookingsField />
    </FormSection>
    <FormSection id="employee-form-permissions" title={__('Permissions')}>
      <RoleField />
    </FormSection>
  </>
);
