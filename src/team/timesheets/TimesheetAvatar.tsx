/*
 * Shows the avatar of the person on a timesheet, including people who are missing from the
 * employee dictionary in the store.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import type { AvatarProps } from '#src/design-system/avatar/Avatar.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { colorOfTeamMember } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { TimesheetPerson } from './timesheetPeople.ts';

interface TimesheetAvatarProps extends AvatarProps {
  employeeId: string;
  person: TimesheetPerson | undefined;
}

/** Uses the latest picture of a current team member, and for others the one that came with the timesheet. */
export function TimesheetAvatar({ employeeId, person, ...rest }: TimesheetAvatarProps) {
  const isOnTeam = Boolean(useSelector(employeeSelectors.getEmployeeDict)[employeeId]);
  const sent = {
    firstName: person?.firstName,
    lastName: person?.lastName,
    src: person?.avatar?.fullUrl ?? undefined,
    color: colorOfTeamMember(person),
  };
  // The order of the spreads matters. Props from the caller can override withOutline, and the data
  // sent with the timesheet comes last, so it wins over both. For a current team member the last
  // spread is of false, which adds nothing.
  return (
    <EmployeeAvatar
      aria-hidden
      employeeId={employeeId}
      withOutline={false}
      {...rest}
      {...(!isOnTeam && sent)}
    />
  );
}
