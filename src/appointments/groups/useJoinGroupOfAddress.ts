import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { NEW_GROUP_ID } from '#src/appointments/paths.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { requestAddAppointmentToGroup, requestCreateAppointmentGroup } from './groupRequests.ts';

/**
 * Puts a newly booked appointment into the group that it was booked for, and gives that group's id. When that fails,
 * the person has been told, and the appointment stands on its own.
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
