/*
 * Offers the given roles in a select, closing those with a permission that the signed-in person
 * lacks, and reports the choice as a string id.
 */
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import type { SelectCustomProps } from '#src/design-system/select/SelectCustom.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/team/texts.ts';
import { useHeldPermissions } from './heldPermissions.ts';
import { describeRoleAccess } from './permissionGroups.ts';

interface PermissionRoleSelectProps extends Pick<
  SelectCustomProps,
  'disabled' | 'error' | 'placeholder' | 'qaType' | 'aria-label'
> {
  /**
   * Ids may be numbers or strings. Both are turned into strings for the options, the value and
   * onChange, so a role with id 7 is selected by '7' and reported as '7'.
   */
  availableRoles: readonly { id: string | number; name: string; permissions: readonly string[] }[];
  selectedRoleId?: string | number | null;
  onChange: (roleId: string) => void;
  label?: string;
}

/** Chooses a role. Each option says what the role may do. One that may do more than the signed-in person stays closed. */
export function PermissionRoleSelect({
  availableRoles,
  selectedRoleId,
  onChange,
  label = __('Permission role'),
  ...field
}: PermissionRoleSelectProps) {
  // A role is open only if every one of its permissions is held: with two of three held it is
  // closed. A role with no permissions is open, since every() is true for an empty list. A cleared
  // selection isn't passed to onChange.
  const isHeld = useHeldPermissions();
  return (
    <Select
      {...field}
      label={label}
      value={selectedRoleId ? String(selectedRoleId) : ''}
      onSelectionChange={(roleId) => roleId && onChange(String(roleId))}
    >
      <Select.List>
        {availableRoles.map((role) => (
          <Select.Item
            key={String(role.id)}
            title={resolvePermissionRoleName({ roleName: role.name })}
            description={describeRoleAccess(role)}
            isDisabled={!role.permissions.every(isHeld)}
          />
        ))}
      </Select.List>
    </Select>
  );
}
