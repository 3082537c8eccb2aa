import { use } from 'react';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { getHoverKey } from '#src/calendar/rules/getHoverKey.ts';
import type { CalendarSelectionState } from '#src/calendar/state/CalendarState.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { BlockedTimeDrawerContext } from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { enteringEventsStore } from './enteringEventsStore.ts';
import { gridPointerStore } from './gridPointerStore.ts';

function boxesOf(key: string) {
  const id = CSS.escape(`calendar-event-${key}`);
  return `#${id},[id^="${id}-"]`;
}

const OPEN = '{z-index:3;outline:2px solid var(--color-border-primary);box-shadow:var(--elevation-card)}';

const TAKES_BOOKING: readonly unknown[] = [CALENDAR_ACTION.REBOOK, CALENDAR_ACTION.RESCHEDULE];

/** The booking that is open, or that is being given a new time. */
const findBookingId = ({
  selectedBookingId,
  calendarAction,
  calendarActionObjectId,
}: CalendarSelectionState) =>
  selectedBookingId ?? (TAKES_BOOKING.includes(calendarAction) ? calendarActionObjectId : null);

/** A selector for the boxes of the open group. */
function useGroupBoxes() {
  const groupId = useCalendar('selection', ({ selectedAppointmentGroupId }) => selectedAppointmentGroupId);
  return calendarTimelinesStore(
    ({ calendarExtendedTimelines }) =>
      groupId &&
      calendarExtendedTimelines[1]
        .flatMap(({ events }) => events)
        .filter((event) => event.type === 'booking' && event.record.details.appointmentGroupId === groupId)
        .map(({ key }) => boxesOf(key))
        .join(),
  );
}

/**
 * Marks the open booking or group, all services of the visit under the pointer, boxes that leave a gap for the time
 * behind them, and new boxes. It uses CSS rules, so that no box is drawn again.
 */
export function EventMarks() {
  const bookingId = useCalendar('selection', findBookingId);
  const visit = gridPointerStore(({ hovered }) => hovered && getHoverKey(hovered.event));
  const nearby = gridPointerStore((pointer) => pointer.nearby);
  const entering = enteringEventsStore(({ keys }) => keys);
  const { selectedBlockedTimeGroupId: blockedId, selectedBlockedTimeDate } = use(BlockedTimeDrawerContext);
  const group = useGroupBoxes();
  const rules = [
    blockedId &&
      `${boxesOf(`blocked-time-${blockedId}-${selectedBlockedTimeDate}`)}{z-index:3;outline:2px solid var(--color-border-primary)}`,
    entering.length > 0 && `${entering.map(boxesOf)}{animation:var(--entry)}`,
    visit &&
      `[data-visit="${CSS.escape(visit)}"]{z-index:1;filter:saturate(1.4);box-shadow:var(--elevation-card)}`,
    bookingId && boxesOf(`booking-${bookingId}`) + OPEN,
    group && group + OPEN,
    nearby && `${nearby.split(',').map(boxesOf)}{inset-inline-end:12px!important}`,
  ];
  return <style>{rules.filter(Boolean).join('')}</style>;
}
