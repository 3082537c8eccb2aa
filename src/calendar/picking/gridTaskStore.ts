import { useLayoutEffect, useEffectEvent } from 'react';
import { create } from 'zustand';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';

interface SlotTask {
  /** The length of the selection in seconds; one slot by default. */
  length?: number;
  /** Whether the selection is centred on the pointer and moves in the smallest steps. */
  isCentred: boolean;
  /** The event that gets a new time, which doesn't count as taking up any. */
  ownKey?: string;
  pick: (timeline: TimelinePlace, seconds: number) => void;
}

/** What a press on the grid means while a task waits for one. */
export const gridTaskStore = create<{ slotTask?: SlotTask; pickBooking?: (event: BookingEvent) => void }>(
  () => ({}),
);

export function hasGridTask() {
  const { slotTask, pickBooking } = gridTaskStore.getState();
  return Boolean(slotTask ?? pickBooking);
}

/** Every press on the grid picks a time, even where somebody is already booked. */
export function useSlotTask({ length, isCentred, ownKey, pick }: SlotTask) {
  const onPick = useEffectEvent(pick);
  useLayoutEffect(() => {
    gridTaskStore.setState({ slotTask: { length, isCentred, ownKey, pick: (...slot) => onPick(...slot) } });
    return () => gridTaskStore.setState({ slotTask: undefined });
  }, [length, isCentred, ownKey]);
}

/** Pressing a booking picks it instead of opening it. */
export function useBookingTask(pick: (event: BookingEvent) => void) {
  const onPick = useEffectEvent(pick);
  useLayoutEffect(() => {
    gridTaskStore.setState({ pickBooking: (event) => onPick(event) });
    return () => gridTaskStore.setState({ pickBooking: undefined });
  }, []);
}
