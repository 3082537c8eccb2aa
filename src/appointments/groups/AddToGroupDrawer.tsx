/*
 * Lets the user put one existing appointment into a group, either a new one or one found through
 * the calendar. The route names the appointment and its location, the summary supplies the date
 * and the client's name, and the drawer context sends the requests. Picking is a round trip: an
 * option sends the user to the calendar with an action, and the listener for that same action
 * receives the appointment that was picked.
 */
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { businessClock } from '#src/appointments/view-drawer/businessClock.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { CalendarCheckIcon } from '#src/design-icons/CalendarCheckIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { useAppointmentGroupDrawerContext } from './AppointmentGroupDrawerContext.ts';
import { AppointmentGroupDrawerProvider } from './AppointmentGroupDrawerProvider.tsx';
import { GroupChoices } from './GroupChoices.tsx';
import { pickOnCalendar, showGroup } from './groupNavigation.ts';
import { useGroupPick } from './useGroupPick.ts';

/** For an appointment without a group: it starts one, or joins the group of an appointment picked on the calendar. */
export default function AddToGroupDrawer() {
  // AddToGroup is a component of its own because it reads the context, which has to be provided
  // above it.
  return (
    <AppointmentGroupDrawerProvider>
      <AddToGroup />
    </AppointmentGroupDrawerProvider>
  );
}

function AddToGroup() {
  const { appointmentId = '', locationId = '' } = useRouteParams();
  const { appointmentSummary: appointment, error, retry } = useAppointmentSummary({ appointmentId });
  const { createAppointmentGroupAndNavigateToGroup: create, addAppointmentToGroup } =
    useAppointmentGroupDrawerContext();
  const isMounted = useIsMountedRef();

  // Registered before the early return below, since hooks must run in the same order on each
  // render. The action has to match the one given to pickOnCalendar, or the pick would not reach
  // this handler.
  useGroupPick(CALENDAR_ACTION.GROUP_APPOINTMENT_WITH, async (picked) => {
    // The group is checked first: a picked appointment that has one brings this appointment into
    // it. Without a group, picking the same appointment again only gives a warning. Otherwise both
    // start a new group, so picking B for A sends [A, B].
    if (picked.appointmentGroupId) {
      await addAppointmentToGroup(appointmentId, picked.appointmentGroupId);
      // Joining does not navigate by itself, unlike create, so the group is opened here, and only
      // if the user hasn't left the drawer meanwhile.
      if (isMounted.current) showGroup(picked.appointmentGroupId);
    } else if (picked.appointmentId === appointmentId)
      toastService.addWarningToast(__('Select another appointment to group this one with.'));
    else await create([appointmentId, picked.appointmentId], locationId);
  });

  if (!appointment)
    return (
      <DrawerWaiting
        error={error}
        onRetry={retry}
        headers={{ gone: __('This appointment couldn’t be found') }}
      />
    );

  // The calendar day is taken from the business's clock, not the browser's, because a late visit
  // can fall on another date elsewhere: 23:30 on one day is already the next day one hour further
  // east.
  const date = businessClock(appointment).at(appointment.appointmentStart).toPlainDate().toString();
  const options = [
    {
      qaType: 'group-create',
      title: __('Create a new group'),
      icon: UsersIcon,
      onAction: () => create([appointmentId], locationId),
    },
    {
      qaType: 'group-pick',
      title: __('Select a group or an appointment on the calendar'),
      icon: CalendarCheckIcon,
      onAction: () =>
        pickOnCalendar(CALENDAR_ACTION.GROUP_APPOINTMENT_WITH, appointmentId, {
          date,
          location_id: locationId,
        }),
    },
  ];
  const description = nameOfClient(appointment.customer);
  return <GroupChoices title={__('Add to group appointment')} description={description} options={options} />;
}
