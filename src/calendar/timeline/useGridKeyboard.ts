import { type FocusEvent, type KeyboardEvent, useRef } from 'react';
import { eventElementId } from '#src/calendar/event-box/eventElementId.ts';
import { findEvent } from '#src/calendar/event-box/findEvent.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { gridTaskStore } from '#src/calendar/picking/gridTaskStore.ts';
import { useShowQuickActions } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { DAY_SECONDS, MINIMUM_TIME_STEP } from '#src/calendar/rules/daySeconds.ts';
import { findBookingNear, findNextBooking, type PlacedBooking } from '#src/calendar/rules/findNextBooking.ts';
import { openBlockedTime } from '#src/calendar/shared/workingTimeDrawers.ts';
import { readGridStep } from './gridKeys.ts';
import { areSlotsOffered, pressSlot } from './pressSlot.ts';
import { showSlotCursor, type SlotCursorOptions } from './slotCursor.ts';

/**
 * How many seconds these keys skip in a column of bookings. The browser's own scrolling would remove the focused box.
 */
const LEAPS: Record<string, number> = {
  PageUp: -4 * 3600,
  PageDown: 4 * 3600,
  Home: -DAY_SECONDS,
  End: DAY_SECONDS,
};

interface GridKeyboardOptions extends SlotCursorOptions {
  /** The first visible column and time, where the keyboard starts. */
  findCorner: () => { column: number; seconds: number };
}

type Key = KeyboardEvent<HTMLElement>;

const focusHead = (grid: HTMLElement, column: number) =>
  grid.querySelector<HTMLElement>(`[data-column="${column}"]`)?.focus();

/**
 * The grid is one tab stop. From there arrow keys move between bookings, and from the first of a column up to its head.
 * With Shift they go to the free time before or after a booking, and from there from slot to slot.
 */
export function useGridKeyboard({ findCorner, ...options }: GridKeyboardOptions) {
  const { timelines, timelineInterval, reveal } = options;
  const last = useRef<PlacedBooking>(undefined);
  const showsQuickActions = useShowQuickActions();
  const isFocusingGrid = useRef(false);
  const isPickingTime = () => gridTaskStore.getState().slotTask !== undefined;

  function focusBooking(booking: PlacedBooking | undefined) {
    if (!booking) return false;
    reveal(booking);
    document.getElementById(eventElementId(booking.event))?.focus({ preventScroll: true });
    return true;
  }

  /** Focuses the grid itself instead of something in it. */
  function focusGrid(grid: HTMLElement) {
    isFocusingGrid.current = true;
    grid.focus({ preventScroll: true });
    isFocusingGrid.current = false;
  }

  /** Without a time, starts at the first shift, or at the top of the view if that is later. */
  function focusSlot(grid: HTMLElement, column: number, time?: number) {
    if (!timelines[column] || !areSlotsOffered(timelines[column])) return false;
    const first = Math.max(findCorner().seconds, timelines[column].highlights[0]?.startSeconds ?? 0);
    showSlotCursor(options, column, time ?? Math.ceil(first / timelineInterval) * timelineInterval);
    focusGrid(grid);
    return true;
  }

  function enter(grid: HTMLElement) {
    const { column, seconds } = findCorner();
    const known = last.current && timelines[last.current.column]?.events.includes(last.current.event);
    const booking = known
      ? last.current
      : (findBookingNear(timelines, column, seconds) ?? findBookingNear(timelines, column, seconds, -1));
    if (!(!isPickingTime() && focusBooking(booking)) && !focusSlot(grid, column)) focusHead(grid, column);
  }

  function pressOnHead(key: Key, column: number) {
    const step = readGridStep(key, 1);
    if (!step || key.key in LEAPS) return false;
    if (step.columns) focusHead(key.currentTarget, column + step.columns);
    if (step.seconds <= 0) return true;
    const booking = findBookingNear(timelines, column, 0);
    const prefersSlot = isPickingTime() || booking?.column !== column;
    if (!(prefersSlot && focusSlot(key.currentTarget, column))) focusBooking(booking);
    return true;
  }

  function pressOnBooking(key: Key, booking: PlacedBooking) {
    const { column, event } = booking;
    const leap = LEAPS[key.key];
    if (leap) return focusBooking(findBookingNear(timelines, column, event.startSeconds + leap));
    const step = readGridStep(key, 1);
    if (!step) return false;
    const beside = step.seconds > 0 ? event.endSeconds : event.startSeconds - timelineInterval;
    if (key.shiftKey && step.seconds && focusSlot(key.currentTarget, column, beside)) return true;
    const direction = step.columns ? (step.columns > 0 ? 'on' : 'back') : step.seconds > 0 ? 'down' : 'up';
    const hasMoved = focusBooking(findNextBooking(timelines, booking, direction));
    if (!hasMoved && direction === 'up') focusHead(key.currentTarget, column);
    return true;
  }

  function pressOnSlot(key: Key) {
    const { slot } = gridPointerStore.getState();
    const step = readGridStep(key, isPickingTime() ? MINIMUM_TIME_STEP : timelineInterval);
    const timeline = slot && timelines[slot.column];
    if (!timeline) {
      if (step) enter(key.currentTarget);
      return Boolean(step);
    }
    const { column, seconds } = slot;
    const blocked = timeline.events.find(
      (event) => event.type === 'blocked-time' && event.startSeconds <= seconds && seconds < event.endSeconds,
    );
    // Enter opens a blocked time; Space still books over it.
    if (key.key === 'Enter' && blocked?.type === 'blocked-time' && !isPickingTime()) openBlockedTime(blocked);
    else if (key.key === 'Enter' || key.key === ' ') pressSlot(timeline, slot, showsQuickActions);
    else if (key.key === 'Home' || (key.key === 'ArrowUp' && seconds === 0))
      focusHead(key.currentTarget, column);
    else if (step) showSlotCursor(options, column + step.columns, seconds + step.seconds);
    else return false;
    return true;
  }

  function press(key: Key): boolean {
    const target = key.target as HTMLElement;
    if (target === key.currentTarget) return pressOnSlot(key);
    if (target.dataset.column) return pressOnHead(key, Number(target.dataset.column));
    const found = findEvent(timelines, target);
    return (
      found?.event.type === 'booking' && pressOnBooking(key, { column: found.column, event: found.event })
    );
  }

  const gridProps = {
    tabIndex: 0,
    onFocus({ target, currentTarget }: FocusEvent<HTMLElement>) {
      if (target === currentTarget) {
        if (!isFocusingGrid.current && target.matches(':focus-visible')) enter(currentTarget);
        return;
      }
      // While the focus is inside, Shift+Tab must leave the grid instead of landing on it.
      currentTarget.tabIndex = -1;
      const found = findEvent(timelines, target);
      if (found?.event.type === 'booking') last.current = { column: found.column, event: found.event };
    },
    onBlur({ target, currentTarget }: FocusEvent<HTMLElement>) {
      currentTarget.tabIndex = 0;
      if (target === currentTarget) gridPointerStore.setState({ slot: undefined });
    },
    onKeyDown(key: Key) {
      // The heads' menus are elsewhere on the page, but React passes their key presses on to the grid.
      if (key.currentTarget.contains(key.target as Node) && press(key)) key.preventDefault();
    },
  };
  return { gridProps, focusBooking, focusGrid };
}
