import { canOpenNewAppointment, openNewAppointment } from '#src/calendar/picking/newAppointment.ts';
import { gridTaskStore } from '#src/calendar/picking/gridTaskStore.ts';
import { findTaken } from '#src/calendar/rules/pickRules.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { __, n__ } from '#src/calendar/texts.ts';

/** Whether a press on a time leads anywhere. */
export function areSlotsOffered() {
  const { slotTask, pickBooking } = gridTaskStore.getState();
  return slotTask !== undefined || (!pickBooking && canOpenNewAppointment());
}

/** The task that waits for a time gets it; otherwise a new appointment begins there. */
export const pressSlot = (timeline: Timeline, seconds: number) =>
  (gridTaskStore.getState().slotTask?.pick ?? openNewAppointment)(timeline, seconds);

/** What stands in the way of a selection; nothing when it is free. */
export function takenLabel({ events }: Timeline, start: number, length: number): string | undefined {
  const ownKey = gridTaskStore.getState().slotTask?.ownKey;
  const { bookings, isBlocked } = findTaken(
    events.filter(({ key }) => key !== ownKey),
    start,
    start + length,
  );
  if (bookings) return n__('Overlaps %{count} appointment', 'Overlaps %{count} appointments', bookings);
  return isBlocked ? __('Overlaps blocked time') : undefined;
}
