/*
 * Shows a picker for each location that needs a replacement and marks those still without one. It
 * keeps no state of its own: the pickers write each choice to the shared store under the
 * location's id, and this component reads the same map to find the gaps. The parent decides when
 * gaps may be marked.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, n__ } from '#src/team/texts.ts';
import { useReassignAppointmentsStore } from './reassignAppointmentsStore.ts';
import { ReplacementEmployeePicker } from './ReplacementEmployeePicker.tsx';

const rows = css({ display: 'grid', gap: '200' });

interface ReassignAppointmentsSectionProps {
  /**
   * May hold several ids, as in 'callum,amara'. Each picker splits it at the commas and offers
   * none of them.
   */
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
  // Selecting only this map avoids renders for other changes in the store. A mark disappears as
  // soon as its location has an entry.
  const chosen = useReassignAppointmentsStore((state) => state.selectedLocationAssignments);
  return (
    <div className={rows}>
      <Text as="h3" font="body-m-semibold">
        {locations.length > 1 ? __('Select team members') : __('Select team member')}
      </Text>
      <Text color="neutralFaded">
        {n__(
          'No one else can be booked at this location. The person you choose will join it and take over its appointments.',
          'No one else can be booked at these locations. The people you choose will join them and take over their appointments.',
          locations.length,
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
