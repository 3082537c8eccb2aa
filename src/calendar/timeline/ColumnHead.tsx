/*
 * Draws the head of a column in the day view as a button that opens a menu. The menu itself
 * belongs to the parent: this button reports that it was reached or pressed, and learns through
 * `isOpen` whether its menu is showing.
 */
import { memo } from 'react';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { clockedIn } from '#src/calendar/shared/clockedIn.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { __ } from '#src/calendar/texts.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { calendarClock } from './calendarClock.ts';
import { ColumnAvatar } from './ColumnAvatar.tsx';
import { hoursLabel } from './hoursLabel.ts';
import type { DrawnColumn } from './DrawnColumn.ts';

interface ColumnHeadProps extends DrawnColumn {
  employee: Employee | undefined;
  isOpen: boolean;
  /**
   * Runs on hover and on focus, so possibly many times before a press; the parent uses it to load
   * the menu's code early.
   */
  onReach: () => void;
  /**
   * Receives the button as well, because the parent's one menu has to know which head it belongs
   * to.
   */
  onOpen: (timeline: Timeline, head: HTMLElement) => void;
}

/** A person or a resource, and the hours of the day. */
export const ColumnHead = memo(function ColumnHead({
  timeline,
  column,
  isClosed,
  employee,
  isOpen,
  onReach,
  onOpen,
}: ColumnHeadProps) {
  // Selects a boolean, not the clock's reading, so the result stays the same until the day
  // changes.
  const isToday = calendarClock(({ today }) => today === timeline.date);
  const isPerson = timeline.type === BOOKABLE_ASSET_TYPE.EMPLOYEE;
  // The store is read first so that the call happens on each render; behind `isPerson &&` it could
  // be skipped, which hooks don't allow. `isPerson` keeps a resource with the same id as an
  // employee from being marked.
  const isClockedIn = clockedIn((people) => people.has(timeline.id)) && isPerson && isToday;
  return (
    <button
      type="button"
      // The arrow keys lead here from the bookings.
      tabIndex={-1}
      data-column={column}
      aria-haspopup="menu"
      aria-expanded={isOpen}
      className="timeline-head"
      style={{ gridColumn: column + 1 }}
      onPointerEnter={onReach}
      onFocus={onReach}
      onClick={({ currentTarget }) => onOpen(timeline, currentTarget)}
    >
      <ColumnAvatar column={timeline} employee={employee} />
      <span className="timeline-head__texts">
        <b dir="auto">{timeline.name}</b>
        <small>{hoursLabel(timeline, isClosed)}</small>
      </span>
      {isClockedIn && (
        <span className="timeline-head__clocked-in">
          <VisuallyHidden>{__('Clocked in')}</VisuallyHidden>
        </span>
      )}
    </button>
  );
});
