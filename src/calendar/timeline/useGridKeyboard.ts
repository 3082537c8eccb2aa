import { type FocusEvent, type KeyboardEvent, useRef } from 'react';
import { eventElementId } from '#src/calendar/event-box/eventElementId.ts';
import { findEvent } from '#src/calendar/event-box/findEvent.ts';
import {
  findBookingNear,
  findNextBooking,
  type GridDirection,
  type PlacedBooking,
} from '#src/calendar/rules/findNextBooking.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';

const DIRECTIONS: Record<string, [ltr: GridDirection, rtl: GridDirection]> = {
  ArrowUp: ['up', 'up'],
  ArrowDown: ['down', 'down'],
  ArrowLeft: ['back', 'on'],
  ArrowRight: ['on', 'back'],
};

function readDirection({ key, currentTarget }: KeyboardEvent<HTMLElement>): GridDirection | undefined {
  const isRtl = getComputedStyle(currentTarget).direction === 'rtl';
  return DIRECTIONS[key]?.[isRtl ? 1 : 0];
}

interface GridKeyboardOptions {
  timelines: TimelinePage;
  /** Where the keyboard comes in for the first time. */
  findFirstInView: () => PlacedBooking | undefined;
  /** Brings a booking into view; its box may not be drawn yet. */
  reveal: (booking: PlacedBooking) => void;
}

/**
 * The grid is one stop for Tab. From there arrows go from booking to booking, and from the first of a column up to its
 * head.
 */
export function useGridKeyboard({ timelines, findFirstInView, reveal }: GridKeyboardOptions) {
  const last = useRef<PlacedBooking>(undefined);
  function focus(booking: PlacedBooking | undefined) {
    if (!booking) return false;
    reveal(booking);
    document.getElementById(eventElementId(booking.event))?.focus({ preventScroll: true });
    return true;
  }
  const findLast = () => {
    const booking = last.current;
    return booking && timelines[booking.column]?.events.includes(booking.event) ? booking : undefined;
  };
  const focusHead = (grid: HTMLElement, column: number) =>
    grid.querySelector<HTMLElement>(`[data-column="${column}"]`)?.focus();

  function move(keyboard: KeyboardEvent<HTMLElement>, direction: GridDirection) {
    const { target, currentTarget: grid } = keyboard;
    const head = (target as Element).closest<HTMLElement>('[data-column]');
    if (head) {
      const column = Number(head.dataset.column);
      if (direction === 'down') focus(findBookingNear(timelines, column, 0));
      else if (direction !== 'up') focusHead(grid, column + (direction === 'on' ? 1 : -1));
      return;
    }
    const found = findEvent(timelines, target);
    if (found?.event.type !== 'booking') return;
    const { column, event } = found;
    const hasMoved = focus(findNextBooking(timelines, { column, event }, direction));
    if (!hasMoved && direction === 'up') focusHead(grid, column);
  }

  const gridProps = {
    tabIndex: 0,
    onFocus({ target, currentTarget }: FocusEvent<HTMLElement>) {
      if (target === currentTarget) {
        if (target.matches(':focus-visible')) focus(findLast() ?? findFirstInView());
        return;
      }
      // While the focus is inside, Shift and Tab lead out of the grid and not onto it.
      currentTarget.tabIndex = -1;
      const found = findEvent(timelines, target);
      if (found?.event.type === 'booking') last.current = { column: found.column, event: found.event };
    },
    onBlur({ currentTarget }: FocusEvent<HTMLElement>) {
      currentTarget.tabIndex = 0;
    },
    onKeyDown(keyboard: KeyboardEvent<HTMLElement>) {
      const direction = readDirection(keyboard);
      if (!direction) return;
      keyboard.preventDefault();
      move(keyboard, direction);
    },
  };
  return { gridProps, focusBooking: focus };
}
