import { __ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import type { GroupMember } from './AppointmentGroup.ts';

/** Whose turn it is when a group's appointments are canceled, or marked as no-shows, one after another. */
export function useGroupCancelOrNoShowSequence<Member extends Pick<GroupMember, 'id' | 'status'>>(
  appointments: readonly Member[],
) {
  const [current, next] = appointments.filter(({ status }) => !isFinalBookingStatus(status));
  return {
    currentAppointmentToCancelOrNoShow: current,
    nextAppointmentIdToCancelOrNoShow: next?.id,
    headerSuffix: __('Appointment %{nrOfCurrentAppointmentToCancelOrNoShow} out of %{totalAppointments}', {
      nrOfCurrentAppointmentToCancelOrNoShow: current ? appointments.indexOf(current) + 1 : 0,
      totalAppointments: appointments.length,
    }),
  };
}
