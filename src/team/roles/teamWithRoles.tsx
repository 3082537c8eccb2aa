/*
 * Joins the whole team with the roles to give each person a role name, and supplies the table
 * columns that show it. The columns expect rows from this hook, because `roleName` isn't part of
 * an ordinary employee.
 */
import { useMemo } from 'react';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useWholeTeam } from '#src/settings/shared/teamMembersList.tsx';
import { TEAM_MEMBER_NAME_COLUMN, type TeamMemberColumn } from '#src/settings/shared/TeamMembersTable.tsx';
import { __ } from '#src/team/texts.ts';
import type { ProviderRoleWithMembers } from './permissionRoles.ts';

type WithRole = Employee & { roleName?: string };

/** The team with the names of their roles. Empty while loading. */
export function useTeamWithRoles(roles: readonly ProviderRoleWithMembers[]) {
  const everybody = useWholeTeam();
  const team: readonly WithRole[] = useMemo(
    () =>
      everybody.map((employee) => {
        // Membership is read from the roles' own lists, and the first role containing the person
        // wins. Somebody in none of them falls back to `employee.role`, which then goes through
        // the same name resolution.
        const held = roles.find(({ employees }) => employees.some(({ id }) => id === employee.id));
        const roleName = resolvePermissionRoleName({ roleName: held?.name ?? employee.role });
        return { ...employee, roleName };
      }),
    [everybody, roles],
  );
  return { team, isLoading: team.length === 0 };
}

export const ROLE_COLUMNS: readonly TeamMemberColumn[] = [
  { ...TEAM_MEMBER_NAME_COLUMN, width: '60%' },
  {
    id: 'role',
    text: () => __('Permission role'),
    width: '40%',
    Cell: ({ roleName }: WithRole) => <Text overflow="ellipsis">{roleName}</Text>,
  },
];
