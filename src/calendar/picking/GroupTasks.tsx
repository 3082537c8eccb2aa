/*
 * Holds the tasks for group appointments: picking an existing booking, or picking a time for a new
 * one in the group. PickAppointmentTask registers for presses on bookings and passes the pressed
 * one to a handler that the group's side has put in calendarPicksStore. NewForGroupTask registers
 * for slots and opens the new appointment drawer with the group's id. Both fade the bookings that
 * isEventDisabled rules out.
 */
import { calendarPicksStore, type GroupAction } from '#src/appointments/shared/calendarPicks.ts';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { eventElementId } from '#src/calendar/event-box/eventElementId.ts';
import { isEventDisabled } from '#src/calendar/rules/pickRules.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { CALENDAR_ACTION, type CalendarAction } from '#src/calendar/wire.ts';
import { answerKey } from '#src/core/notices/screenReader.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { CalendarTopBarSlideIn } from './CalendarTopBar.tsx';
import { useBookingTask, useSlotTask } from './gridTaskStore.ts';
import { openNewAppointment } from './newAppointment.ts';

/** A CSS rule fades the boxes that can't be picked, so that none is drawn again. */
function DisabledBoxes({ action, groupId }: { action: CalendarAction; groupId: string | null }) {
  const timelines = calendarTimelinesStore(({ calendarExtendedTimelines }) => calendarExtendedTimelines[1]);
  // The ids are escaped because they may hold characters that mean something in a selector. Two
  // boxes give one rule that begins with "#a,#b"; with no boxes, no style is drawn.
  const boxes = timelines
    .flatMap(({ events }) => events.filter((event) => isEventDisabled(event, action, groupId)))
    .map((event) => `#${CSS.escape(eventElementId(event))}`);
  return boxes.length > 0 && <style>{`${boxes.join()}{opacity:.4;pointer-events:none}`}</style>;
}

/**
 * The titles are functions, so each text is looked up when the bar is drawn and not when the
 * module loads.
 */
const TITLES: Record<GroupAction, () => string> = {
  [CALENDAR_ACTION.CREATE_APPOINTMENT_GROUP]: () => __('Select an appointment to start the group with'),
  [CALENDAR_ACTION.ADD_TO_APPOINTMENT_GROUP]: () => __('Select an appointment to add to the group'),
  [CALENDAR_ACTION.GROUP_APPOINTMENT_WITH]: () => __('Select the appointment to group this one with'),
};

export function PickAppointmentTask({ action, objectId }: { action: GroupAction; objectId: string | null }) {
  const openGroupId = useCalendar(
    'selection',
    ({ selectedAppointmentGroupId }) => selectedAppointmentGroupId,
  );
  // A group that is open wins over the address. The address's id counts as a group only when
  // adding to one; for the other two actions it is left out of the check.
  const groupId = openGroupId ?? (action === CALENDAR_ACTION.ADD_TO_APPOINTMENT_GROUP ? objectId : null);
  const locationId = useCalendar('params', ({ calendarLocationId }) => calendarLocationId ?? '');
  useBookingTask((event) => {
    // The CSS rule stops the pointer but not the keyboard, so the same check is made again here.
    if (isEventDisabled(event, action, groupId))
      return answerKey(__('This appointment belongs to another group.'));
    // Read at the press, so a handler registered after this bar was drawn is found. Without one,
    // the person gets a message and the task stays open.
    const handler = calendarPicksStore.getState().groupHandlers[action];
    if (!handler) return toastService.addErrorToast(__('Open the group appointment first.'));
    const { appointmentId, appointmentGroupId } = event.record.details;
    handler({ bookingId: event.id, appointmentId, appointmentGroupId, locationId }, objectId);
  });
  return (
    <>
      <CalendarTopBarSlideIn title={TITLES[action]()} />
      <DisabledBoxes action={action} groupId={groupId} />
    </>
  );
}

export function NewForGroupTask({ groupId }: { groupId: string }) {
  // No length is given, so the selection is one slot.
  useSlotTask({
    isCentred: false,
    pick: (timeline, seconds) => openNewAppointment(timeline, seconds, { appt_groupId: groupId }),
  });
  return (
    <>
      <CalendarTopBarSlideIn title={__('Select a time for the group’s new appointment')} />
      <DisabledBoxes action={CALENDAR_ACTION.NEW_APPOINTMENT_FOR_GROUP} groupId={groupId} />
    </>
  );
}
