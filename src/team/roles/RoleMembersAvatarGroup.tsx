/*
 * Shows the first three members of a role as avatars and sums up the others in a counter.
 */
import { AvatarGroup } from '#src/design-system/avatar/AvatarGroup.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { __ } from '#src/team/texts.ts';
import type { RoleMember } from './permissionRoles.ts';

const SHOWN = 3;
// Close enough to look like a group, but with readable initials.
const APART = { paddingInline: '0', gap: '25', '& > *': { marginInline: '0' } } as const;

interface RoleMembersAvatarGroupProps {
  /**
   * Needs only the id and the names, so callers can pass any records that have these fields.
   */
  employees: readonly Pick<RoleMember, 'id' | 'firstName' | 'lastName'>[];
  /** Opens the whole list. */
  onShowMore?: () => void;
}

export function RoleMembersAvatarGroup({ employees, onShowMore }: RoleMembersAvatarGroupProps) {
  // Without members nothing is drawn, not even an empty group.
  if (!employees.length) return null;
  // Zero or negative when everybody fits, so the counter is drawn only above zero. Five employees
  // give three avatars and a counter of 2, while one employee gives -2 and no counter.
  const hidden = employees.length - SHOWN;
  return (
    <AvatarGroup size="s" css={APART}>
      {employees.slice(0, SHOWN).map(({ id, firstName, lastName }) => (
        <EmployeeAvatar
          key={id}
          groupItem
          size="s"
          employeeId={id}
          firstName={firstName}
          lastName={lastName}
          onAction={onShowMore}
        />
      ))}
      {hidden > 0 && (
        <AvatarGroup.MoreIndicator
          counter={hidden}
          aria-label={__('+%{count}, show all team members', { count: hidden })}
          onAction={onShowMore}
        />
      )}
    </AvatarGroup>
  );
}
