import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useBookableEmployees } from '#src/appointments/booking-items/itemEmployees.ts';
import type { Member } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { EmployeeAvatar } from '#src/shared-ui/employee-avatar/EmployeeAvatar.tsx';
import { PickerSelect } from '#src/shared-ui/pickers/PickerSelect.tsx';
import { useTeamEntries } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';

interface EmployeeSelectProps {
  label: string;
  labelDetail?: ReactNode;
  isLabelHidden?: boolean;
  value: string | null | undefined;
  /** The label for choosing nobody in particular; without it, that can't be chosen. */
  nobody?: string;
  provides: (employeeId: string) => boolean;
  /** The team members who are free; missing until this is known. */
  availableIds?: readonly string[];
  onChange: (member: Member) => void;
}

/**
 * People who don't provide the service, or aren't free, are marked and come last. The former can only be chosen with the
 * right to book them anyway.
 */
export function EmployeeSelect({
  value,
  nobody,
  provides,
  availableIds,
  onChange,
  ...field
}: EmployeeSelectProps) {
  const { locationId } = useAppointmentDrawer();
  const { canBookEmployeesNotAssignedToService: mayBookAnybody } = usePermissions();
  const bookable = useBookableEmployees({ locationId }).filter(({ id }) => mayBookAnybody || provides(id));
  const present = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, value));
  const team = present && !bookable.some(({ id }) => id === present.id) ? [present, ...bookable] : bookable;
  const entries = useTeamEntries(team.toSorted((a, b) => Number(provides(b.id)) - Number(provides(a.id))));

  function remarkOn(id: string) {
    if (!provides(id)) return __('Doesn’t provide this service');
    return availableIds && !availableIds.includes(id) ? __('Not available at this time') : undefined;
  }
  return (
    <PickerSelect
      {...field}
      placeholder={__('Select a team member')}
      entries={entries.map((entry) => ({
        ...entry,
        // Where else they work doesn't matter here.
        locations: [locationId],
        title: remarkOn(entry.id),
        picture: <EmployeeAvatar employeeId={entry.id} size="xs" withOutline={false} />,
      }))}
      allLabel={nobody}
      allPicture={nobody && <Avatar size="xs" variant="neutral" icon={UsersIcon} />}
      value={value ?? ''}
      onChange={(chosen) => onChange(team.find(({ id }) => id === chosen) ?? null)}
    />
  );
}
