/*
 * Turns the action and id in the calendar's selection into the one task that runs. Permission is
 * checked first, so nobody without it gets as far as registering a press on the grid. An address
 * that lacks the id its task needs leads back to the plain calendar through Leave.
 */
import { useEffect } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { toastService } from '#src/core/notices/toastService.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { CALENDAR_ACTION, type CalendarAction } from '#src/calendar/wire.ts';
import { RebookTask, RescheduleTask } from './BookingTimeTasks.tsx';
import { leaveTask } from './calendarTask.ts';
import { NewForGroupTask, PickAppointmentTask } from './GroupTasks.tsx';
import { PickTimeTask } from './PickTimeTask.tsx';

/**
 * Draws nothing and leaves in an effect, since navigating while React renders would update other
 * components in the middle of it.
 */
function Leave({ isForbidden = false }) {
  useEffect(() => {
    if (isForbidden) toastService.addPermissionToast();
    leaveTask();
  }, [isForbidden]);
  return null;
}

/** The task that the address names. Without an action, a drawer is waiting for a time. */
export default function OpenTask({ action }: { action: CalendarAction | undefined }) {
  const { canBookAppointments } = usePermissions();
  const objectId = useCalendar('selection', ({ calendarActionObjectId }) => calendarActionObjectId);
  if (!canBookAppointments) return <Leave isForbidden />;
  switch (action) {
    case undefined:
      return <PickTimeTask />;
    case CALENDAR_ACTION.REBOOK:
      return objectId ? <RebookTask bookingId={objectId} /> : <Leave />;
    case CALENDAR_ACTION.RESCHEDULE:
      return objectId ? <RescheduleTask bookingId={objectId} /> : <Leave />;
    case CALENDAR_ACTION.NEW_APPOINTMENT_FOR_GROUP:
      return objectId ? <NewForGroupTask groupId={objectId} /> : <Leave />;
    // Only the three group actions are left here. They accept a null id, so there is no Leave for
    // them.
    default:
      return <PickAppointmentTask action={action} objectId={objectId} />;
  }
}
