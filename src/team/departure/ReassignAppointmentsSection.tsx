import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/team/texts.ts';
import { useReassignAppointmentsStore } from './reassignAppointmentsStore.ts';
import { ReplacementEmployeePicker } from './ReplacementEmployeePicker.tsx';

const rows = css({ display: 'grid', gap: '200' });

interface ReassignAppointmentsSectionProps {
  employeeId: string;
  /** The locations that need a replacement. */
  locations: readonly { id: string; name: string }[];
  isLoading?: boolean;
  /** True once the person has tried to continue, so that missing choices are marked. */
  showsErrors?: boolean;
}

export function ReassignAppointmentsSection({
  employeeId,
  locations,
  isLoading,
  showsErrors,
}: ReassignAppointmentsSectionProps) {
  const chosen = useReassignAppointmentsStore((state) => state.selectedLocationAssignments);
  return (
    <div className={rows}>
      <Text as="h3" font="body-m-semibold">
        {locations.length > 1 ? __('Select team members') : __('Select team member')}
      </Text>
      <Text color="neutralFaded">
        {__(
          'No one else can be booked there. The person you choose joins the location and takes over its appointments.',
        )}
      </Text>
      {locations.map(({ id, name }) => (
        <ReplacementEmployeePicker
          key={id}
          locationId={id}
          label={name}
          editedEmployeeId={employeeId}
          isLoading={isLoading}
          error={showsErrors && !chosen[id] ? __('Select a team member') : undefined}
        />
      ))}
    </div>
  );
}
