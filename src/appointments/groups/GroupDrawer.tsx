/*
 * Chooses between starting a group and viewing one, depending on the group id in the route. A
 * missing id counts as a new group. Both views sit under the same provider, which gives them the
 * group requests.
 */
import { NEW_GROUP_ID } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';
import { AppointmentGroupDrawerProvider } from './AppointmentGroupDrawerProvider.tsx';
import { GroupChoices } from './GroupChoices.tsx';
import { GroupView } from './GroupView.tsx';
import { useGroupPick } from './useGroupPick.ts';
import { waysToAdd } from './waysToAdd.ts';

export default function GroupDrawer() {
  const { groupId = NEW_GROUP_ID } = useRouteParams();
  return (
    <AppointmentGroupDrawerProvider key={groupId}>
      {groupId === NEW_GROUP_ID ? <NewGroup /> : <GroupView groupId={groupId} />}
    </AppointmentGroupDrawerProvider>
  );
}

function NewGroup() {
  const { createAppointmentGroupAndNavigateToGroup } = useAppointmentGroupDrawerContext();
  // The location comes from the picked appointment, as this drawer has none of its own. The picked
  // appointment becomes the first member.
  useGroupPick(CALENDAR_ACTION.CREATE_APPOINTMENT_GROUP, ({ appointmentId, locationId }) =>
    createAppointmentGroupAndNavigateToGroup([appointmentId], locationId),
  );
  return (
    <GroupChoices
      title={__('New group appointment')}
      description={__('Start with the organizer’s appointment.')}
      options={waysToAdd(NEW_GROUP_ID)}
    />
  );
}
