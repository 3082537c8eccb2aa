import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { __ } from '#src/team/texts.ts';
import { takesBookings } from './departureRules.ts';
import { useReassignAppointmentsStore } from './reassignAppointmentsStore.ts';

interface ReplacementEmployeePickerProps {
  locationId: string;
  label: string;
  /** The id of the person who leaves, or several ids separated by commas. */
  editedEmployeeId: string;
  isLoading?: boolean;
  error?: string;
}

/** Nobody else works at the location, so everybody who takes bookings elsewhere is offered. */
export function ReplacementEmployeePicker({
  locationId,
  label,
  editedEmployeeId,
  isLoading,
  error,
}: ReplacementEmployeePickerProps) {
  const leaving = editedEmployeeId.split(',');
  const others = useSelector(employeeSelectors.getEmployeeList).filter(
    (one) => takesBookings(one) && !leaving.includes(one.id),
  );
  const { selectedLocationAssignments, setEmployeeForLocation } = useReassignAppointmentsStore();
  return (
    <Select
      label={label}
      placeholder={__('Select a team member')}
      value={selectedLocationAssignments[locationId] ?? ''}
      disabled={isLoading}
      error={error}
      onChange={({ target }) => setEmployeeForLocation({ locationId, employeeId: target.value })}
    >
      {others.map(({ id, name }) => (
        <Select.Option key={id} value={id}>
          {name}
        </Select.Option>
      ))}
    </Select>
  );
}
