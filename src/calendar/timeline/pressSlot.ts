import { flushSync } from 'react-dom';
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { openQuickActions, toQuickActions } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { slotQuickActions } from '#src/calendar/shared/calendarOffers.ts';
import { gridTaskStore } from '#src/calendar/picking/gridTaskStore.ts';
import { findTaken } from '#src/calendar/rules/pickRules.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { __, n__ } from '#src/calendar/texts.ts';

function actionsAt(column: Timeline, seconds: number) {
  const slot = { date: column.date, seconds, column };
  return toQuickActions(slotQuickActions.for(slot), slot);
}

/** Whether pressing free time in a column does anything. */
export function areSlotsOffered(timeline: Timeline | undefined) {
  const { slotTask, pickBooking } = gridTaskStore.getState();
  if (!timeline || timeline.isFormer) return false;
  return slotTask !== undefined || (!pickBooking && actionsAt(timeline, 0).length > 0);
}

/**
 * Passes the pressed time to the task that is waiting for one. Otherwise something new begins there, with a menu if
 * there is a choice.
 */
export function pressSlot(
  timeline: Timeline,
  slot: { column: number; seconds: number },
  showsQuickActions: boolean,
  pressedX?: number,
) {
  // Nothing new can be booked with people who take no more bookings.
  if (timeline.isFormer) return undefined;
  const { slotTask } = gridTaskStore.getState();
  if (slotTask) return slotTask.pick(timeline, slot.seconds);
  const actions = actionsAt(timeline, slot.seconds);
  if (!showsQuickActions || actions.length < 2) return actions[0]?.run();
  // After a touch there is no selection yet, so it is drawn first for the menu to open beside.
  flushSync(() => gridPointerStore.setState({ slot }));
  const place = document.querySelector('.timeline-slot')?.getBoundingClientRect();
  if (place)
    openQuickActions({ title: timeline.name, actions }, place, {
      startTime: clockLabel(slot.seconds),
      pressedX,
    });
}

/** What is in the way of a selection; nothing when the time is free. */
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
