import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { useBookableEmployees } from '#src/appointments/booking-items/itemEmployees.ts';
import type { Member } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Select } from '#src/design-system/select/Select.tsx';

const NOBODY = 'nobody';

interface EmployeeSelectProps {
  label?: ReactNode;
  'aria-label'?: string;
  value: string | null | undefined;
  /** The label for choosing nobody in particular; without it, that can't be chosen. */
  nobody?: string;
  provides: (employeeId: string) => boolean;
  /** The team members who are free; missing until this is known. */
  availableIds?: readonly string[];
  onChange: (member: Member) => void;
}

/** Everyone can be chosen. People who don't provide the service, or aren't free, are marked and come last. */
export function EmployeeSelect({
  value,
  nobody,
  provides,
  availableIds,
  onChange,
  ...field
}: EmployeeSelectProps) {
  const bookable = useBookableEmployees(useAppointmentDrawer());
  const present = useSelector((state: StoreState) => employeeSelectors.getEmployee(state, value));
  const team = present && !bookable.some(({ id }) => id === present.id) ? [present, ...bookable] : bookable;

  function remarkOn(id: string) {
    if (!provides(id)) return __('Doesn’t provide this service');
    return availableIds && !availableIds.includes(id) ? __('Not available at this time') : undefined;
  }

  const members = team
    .toSorted((a, b) => Number(provides(b.id)) - Number(provides(a.id)))
    .map(({ id, name, firstName, lastName }) => (
      <Select.Item
        key={id}
        title={name}
        description={remarkOn(id)}
        prefix={<Avatar size="xs" firstName={firstName} lastName={lastName} />}
      />
    ));
  const anybody = (
    <Select.Item
      key={NOBODY}
      title={nobody}
      prefix={<Avatar size="xs" variant="neutral" icon={UsersIcon} />}
    />
  );
  return (
    <Select
      {...field}
      placeholder={__('Select a team member')}
      value={value || (nobody ? NOBODY : null)}
      onSelectionChange={(key) => onChange(team.find(({ id }) => id === key) ?? null)}
    >
      {nobody ? [anybody, ...members] : members}
    </Select>
  );
}
