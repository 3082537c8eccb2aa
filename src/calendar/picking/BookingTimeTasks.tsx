/*
 * These two tasks give an existing booking a time through a press on the grid. Both read the
 * booking with useBookingForRebook, which yields the selection's length and the name in the bar,
 * and both hand their pick to useSlotTask. Rebooking only opens the new appointment drawer at the
 * slot. Rescheduling reads the booking once more and then runs a whole drag in code, so its rules
 * and request are those of the drag engine.
 */
import { useEffect, useRef } from 'react';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { calendarDragActions } from '#src/calendar/drag/calendarDragEngine.ts';
import { pickUp } from '#src/calendar/drag/pickUp.ts';
import { clientName } from '#src/calendar/event-box/bookingName.ts';
import { getDayFraction } from '#src/calendar/rules/daySeconds.ts';
import { isDraggable } from '#src/calendar/rules/dragRules.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { leaveTask } from './calendarTask.ts';
import { CalendarTopBarSlideIn } from './CalendarTopBar.tsx';
import { useSlotTask } from './gridTaskStore.ts';
import { openNewAppointment } from './newAppointment.ts';
import { readPlacedBooking, useBookingForRebook } from './useBookingForRebook.ts';

const titleFor = (task: string, event: BookingEvent | undefined) => (
  <>
    {task}
    {event && <small>{`${clientName(event)}${DotCharacter}${event.service}`}</small>}
  </>
);

export function RebookTask({ bookingId }: { bookingId: string }) {
  const { booking } = useBookingForRebook(bookingId);
  // The task takes presses before the booking has loaded. Until then the length is undefined, so
  // the selection is one slot long.
  useSlotTask({
    length: booking?.length,
    isCentred: true,
    pick: (timeline, seconds) => openNewAppointment(timeline, seconds, { appt_rebookBookingId: bookingId }),
  });
  return <CalendarTopBarSlideIn title={titleFor(__('Select a time to rebook'), booking?.event)} />;
}

function giveUp(message: string) {
  toastService.addErrorToast(message);
  leaveTask();
}

/** Picking a slot works like dropping the booking there: the same questions, the same request. */
export function RescheduleTask({ bookingId }: { bookingId: string }) {
  const state = useCalendarState();
  const { isBookingFetching, booking } = useBookingForRebook(bookingId);
  const isPicking = useRef(false);
  // False while the booking loads, when it was cancelled and has no event, and when its event may
  // not be dragged. The effect below waits out the first case and tells the others apart by
  // isFound.
  const canMove = booking?.event !== undefined && isDraggable(booking.event);
  const isFound = booking !== undefined;
  useEffect(() => {
    if (isBookingFetching || canMove) return;
    giveUp(
      isFound
        ? __('This appointment can no longer be rescheduled.')
        : __('The appointment couldn’t be loaded. Please try again.'),
    );
  }, [isBookingFetching, canMove, isFound]);

  async function dropAt(target: TimelinePlace, seconds: number) {
    // A colleague may have moved the booking while the person was picking a time.
    const { event, timeline } = await readPlacedBooking(bookingId);
    if (!event) return giveUp(__('This appointment can no longer be rescheduled.'));
    // The read takes time, in which the person may have left the task or started one for another
    // booking. Then nothing may move.
    if (state.selection.getState().calendarActionObjectId !== bookingId) return;
    // The order matters: pickUp starts the drag that the engine's next calls work on, then come
    // the column, the time and the request.
    pickUp(state, { event, timeline, isMouse: true });
    calendarDragActions.switchTimeline(target);
    calendarDragActions.updateTimelineFromPosition(getDayFraction(seconds));
    await calendarDragActions.finishDrag();
  }

  useSlotTask({
    length: booking?.length,
    isCentred: true,
    ownKey: booking?.event?.key,
    pick(timeline, seconds) {
      // The ref covers the time from the press until dropAt ends, including the read, when no drag
      // exists yet. The drag state covers a request from an ordinary drag. A second press during
      // either is ignored.
      if (isPicking.current || state.drag.getState().dragIsPending) return;
      isPicking.current = true;
      void dropAt(timeline, seconds)
        .catch((error) =>
          reportAndToastError(error, __('The appointment couldn’t be rescheduled. Please try again.')),
        )
        .finally(() => (isPicking.current = false));
    },
  });
  return (
    <CalendarTopBarSlideIn title={titleFor(__('Select a new time for the appointment'), booking?.event)} />
  );
}
