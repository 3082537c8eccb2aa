import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { TeamMemberSelect } from '#src/shared-ui/pickers/TeamMemberPicker.tsx';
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
    <TeamMemberSelect
      label={label}
      people={others}
      value={selectedLocationAssignments[locationId]}
      disabled={isLoading}
      error={error}
      onChange={(employeeId) => setEmployeeForLocation({ locationId, employeeId })}
    />
  );
}
