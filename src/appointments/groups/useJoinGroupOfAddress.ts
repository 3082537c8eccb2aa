import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { NEW_GROUP_ID } from '#src/appointments/paths.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { requestAddAppointmentToGroup, requestCreateAppointmentGroup } from './groupRequests.ts';

/**
 * Adds a newly booked appointment to the group that it was booked for, and returns the group's id. If this fails, the
 * person is told, and the appointment stays without a group.
 */
export function useJoinGroupOfAddress() {
  const wanted = useAddressParam('appt_groupId');
  const { appointmentId: editedId, locationId } = useAppointmentDrawer();

  return async (appointmentId: string): Promise<string | undefined> => {
    if (!wanted || editedId) return undefined;
    const joining =
      wanted === NEW_GROUP_ID
        ? requestCreateAppointmentGroup([appointmentId], locationId).then(({ id }) => id)
        : requestAddAppointmentToGroup(appointmentId, wanted).then(() => wanted);
    const groupId = await joining.catch(() => undefined);
    void afterAppointmentChange(appointmentId);
    return groupId;
  };
}
