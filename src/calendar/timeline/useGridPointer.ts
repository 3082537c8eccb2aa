import { type DragEvent, type MouseEvent, type PointerEvent, useEffect } from 'react';
import { CALENDAR_PATHS } from '#src/core/paths/calendarPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/shared/appointmentDrawerPaths.ts';
import { isExtendHandle } from '#src/calendar/drag/EventExtendHandle.tsx';
import { findEvent } from '#src/calendar/event-box/findEvent.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { findNearbyEvents } from '#src/calendar/rules/gridPlace.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { readGridPlace } from './readGridPlace.ts';

interface GridPointerOptions {
  timelines: TimelinePage;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** Pixels for each second of the day. */
  scale: number;
}

const { getState, setState } = gridPointerStore;

// The drawer for new appointments belongs to another area. While there is none, free time can't be pressed.
const canBook = () => moduleRegistry.hasRoute(CALENDAR_PATHS.NEW_APPOINTMENT_DRAWER);

/** One set of handlers for the whole grid: a press opens a booking, or books a free time. */
export function useGridPointer({ timelines, timelineInterval, scale }: GridPointerOptions) {
  const { drag } = useCalendarState();
  // The day may turn, or the booking change, under a pointer that rests.
  useEffect(() => {
    const { hovered } = getState();
    if (hovered)
      setState({ hovered: hovered.box.isConnected ? findEvent(timelines, hovered.box) : undefined });
  }, [timelines]);

  const readSlot = (event: MouseEvent<HTMLElement>) => {
    const place = readGridPlace(event.nativeEvent, event.currentTarget, timelines.length, scale);
    return place && { ...place, start: Math.floor(place.seconds / timelineInterval) * timelineInterval };
  };

  function followFreeTime(pointer: PointerEvent<HTMLElement>) {
    const place = readSlot(pointer);
    const nearby = place ? findNearbyEvents(timelines[place.column]!.events, place).join() : '';
    const slot = place && !getState().hovered ? { column: place.column, seconds: place.start } : undefined;
    const known = getState();
    const isSameSlot = known.slot?.column === slot?.column && known.slot?.seconds === slot?.seconds;
    if (!isSameSlot || known.nearby !== nearby) setState({ slot, nearby });
  }

  return {
    onClick(click: MouseEvent<HTMLElement>) {
      // Whoever holds a key wants the booking in another tab or window.
      if (click.ctrlKey || click.metaKey || click.shiftKey || click.altKey) return;
      const found = findEvent(timelines, click.target);
      if (found?.event.type === 'booking') {
        click.preventDefault();
        navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, found.event.id));
      }
      const place = !found && canBook() && readSlot(click);
      if (!place) return;
      navigateTo(drawerUrl(CALENDAR_PATHS.NEW_APPOINTMENT_DRAWER, {}), {
        queryParams: { appt_startDate: timelines[place.column]!.date, appt_startTime: place.start },
      });
    },
    onPointerMove(pointer: PointerEvent<HTMLElement>) {
      // The handle belongs to the box under it.
      if (pointer.pointerType !== 'mouse' || isExtendHandle(pointer.target) || drag.getState().draggingEvent)
        return;
      const { hovered } = getState();
      if (!hovered?.box.contains(pointer.target as Node)) {
        const found = findEvent(timelines, pointer.target);
        if (found || hovered) setState({ hovered: found });
      }
      if (canBook()) followFreeTime(pointer);
    },
    // The browser would drag the link instead of the booking.
    onDragStart: (link: DragEvent) => link.preventDefault(),
    onPointerLeave: () => setState({ hovered: undefined, slot: undefined, nearby: '' }),
  };
}
