import { type DragEvent, type MouseEvent, type PointerEvent, useEffect } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { isExtendHandle } from '#src/calendar/drag/EventExtendHandle.tsx';
import { findEvent } from '#src/calendar/event-box/findEvent.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { gridTaskStore, hasGridTask } from '#src/calendar/picking/gridTaskStore.ts';
import { offerForEvent } from '#src/calendar/quick-actions/offerForEvent.ts';
import { useShowQuickActions } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { findNearbyEvents } from '#src/calendar/rules/gridPlace.ts';
import { getTimeSelectionFromPointer } from '#src/calendar/rules/pickRules.ts';
import { openBlockedTime } from '#src/calendar/shared/workingTimeDrawers.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { areSlotsOffered, pressSlot } from './pressSlot.ts';
import { readGridPlace } from './readGridPlace.ts';

interface GridPointerOptions {
  timelines: TimelinePage;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** Pixels for each second of the day. */
  scale: number;
}

const { getState, setState } = gridPointerStore;

/** One set of handlers for the whole grid: pressing a booking opens it, pressing free time books it. */
export function useGridPointer({ timelines, timelineInterval, scale }: GridPointerOptions) {
  const { drag } = useCalendarState();
  const showsQuickActions = useShowQuickActions();
  // The day or the booking may change while the pointer rests.
  useEffect(() => {
    const { hovered } = getState();
    if (hovered)
      setState({ hovered: hovered.box.isConnected ? findEvent(timelines, hovered.box) : undefined });
  }, [timelines]);

  /** The handle at the end of a box counts as part of the box. */
  const findPressed = (target: EventTarget) =>
    findEvent(timelines, (isExtendHandle(target) && getState().hovered?.box) || target);

  function readSlot(event: MouseEvent<HTMLElement>, isMouse = true) {
    const place = readGridPlace(event.nativeEvent, event.currentTarget, timelines.length, scale);
    const isCentred = isMouse && Boolean(gridTaskStore.getState().slotTask?.isCentred);
    return (
      place && { ...place, start: getTimeSelectionFromPointer(place.seconds, timelineInterval, isCentred) }
    );
  }

  function pressAt(press: MouseEvent<HTMLElement>, isMouse: boolean) {
    const place = readSlot(press, isMouse);
    if (!place || !areSlotsOffered(timelines[place.column])) return;
    press.preventDefault();
    const slot = { column: place.column, seconds: place.start };
    pressSlot(timelines[place.column]!, slot, showsQuickActions, press.clientX);
  }

  function followFreeTime(pointer: PointerEvent<HTMLElement>) {
    const found = readSlot(pointer);
    const place = found && areSlotsOffered(timelines[found.column]) ? found : undefined;
    const nearby =
      place && !hasGridTask() ? findNearbyEvents(timelines[place.column]!.events, place).join() : '';
    const slot = place && !getState().hovered ? { column: place.column, seconds: place.start } : undefined;
    const known = getState();
    const isSameSlot = known.slot?.column === slot?.column && known.slot?.seconds === slot?.seconds;
    if (!isSameSlot || known.nearby !== nearby) setState({ slot, nearby });
  }

  return {
    onClick(click: MouseEvent<HTMLElement>) {
      // With a modifier key pressed, the browser opens the booking in another tab or window.
      if (click.ctrlKey || click.metaKey || click.shiftKey || click.altKey) return;
      const found = findPressed(click.target);
      const { slotTask, pickBooking } = gridTaskStore.getState();
      if (found?.event.type === 'booking') {
        click.preventDefault();
        if (pickBooking) pickBooking(found.event);
        else if (!slotTask) navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, found.event.id));
      }
      if (found?.event.type === 'blocked-time' && !hasGridTask()) openBlockedTime(found.event);
      // Only a mouse moves a centred selection; a finger has none.
      const isMouse = (click.nativeEvent as globalThis.PointerEvent).pointerType === 'mouse';
      if (!found) pressAt(click, isMouse);
    },
    // A long press on free time does the same as a tap.
    onContextMenu(hold: MouseEvent<HTMLElement>) {
      const isFinger = (hold.nativeEvent as globalThis.PointerEvent).pointerType === 'touch';
      if (drag.getState().draggingEvent) return;
      const found = findPressed(hold.target);
      if (isFinger && !found) pressAt(hold, false);
      if (!isFinger && found && showsQuickActions) offerForEvent(hold, found.event, found.box);
    },
    onPointerMove(pointer: PointerEvent<HTMLElement>) {
      // While the pointer is on the handle, its box stays the hovered one.
      if (pointer.pointerType !== 'mouse' || isExtendHandle(pointer.target) || drag.getState().draggingEvent)
        return;
      const { hovered } = getState();
      if (!hovered?.box.contains(pointer.target as Node)) {
        const found = findEvent(timelines, pointer.target);
        if (found || hovered) setState({ hovered: found });
      }
      followFreeTime(pointer);
    },
    // Otherwise the browser would drag the link instead of the booking.
    onDragStart: (link: DragEvent) => link.preventDefault(),
    onPointerLeave: () => setState({ hovered: undefined, slot: undefined, nearby: '' }),
  };
}
