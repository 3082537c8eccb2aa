import { memo } from 'react';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { ColumnAvatar } from './ColumnAvatar.tsx';
import { hoursLabel } from './hoursLabel.ts';
import type { DrawnColumn } from './DrawnColumn.ts';

interface ColumnHeadProps extends DrawnColumn {
  employee: Employee | undefined;
  isOpen: boolean;
  onReach: () => void;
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
  return (
    <button
      type="button"
      // Arrows lead here from the bookings.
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
      <ColumnAvatar type={timeline.type} employee={employee} />
      <span className="timeline-head__texts">
        <b dir="auto">{timeline.name}</b>
        <small>{hoursLabel(timeline, isClosed)}</small>
      </span>
    </button>
  );
});
