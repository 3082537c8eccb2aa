/*
 * Draws the heads of the collapsed view, one kind for days and one for people or resources. Both
 * compare their own index with the shared highlighted cell, which the cells set as the pointer
 * enters them. A day's head leads to that day, while a row's head opens a menu that is loaded on
 * demand and keeps its open state in the head itself.
 */
import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { ColumnAvatar } from '#src/calendar/timeline/ColumnAvatar.tsx';
import { highlightedCellStore } from './highlightedCellStore.ts';
import { openDay } from '#src/calendar/timeline/navigateCalendar.ts';

/**
 * Created once for the module, because a component created during drawing would be a new type each
 * time and lose its state.
 */
const ColumnMenu = loadableWithRetry(() => import('#src/calendar/timeline/ColumnMenu.tsx'));

interface ColumnHeaderProps {
  date: string;
  /**
   * Must count days as the cells count columns, from 0, or the wrong head lights up.
   */
  dateIndex: number;
  isClosed: boolean;
}

/** The head of a day. Pressing it opens that day. */
export function CollapsedColumnHeader({ date, dateIndex, isClosed }: ColumnHeaderProps) {
  const state = useCalendarState();
  // The selector returns a boolean, so when the day changes only the heads of the old and the new
  // today are drawn again.
  const isToday = calendarClock(({ today }) => today === date);
  const isHighlighted = highlightedCellStore(({ column }) => column === dateIndex);
  return (
    <button
      type="button"
      data-date={date}
      className={cx('timeline-head', isToday && '--today', isHighlighted && '--highlighted')}
      onClick={() => openDay(state, date)}
    >
      <span className="timeline-head__day">{formatDate(date, { format: 'day-numeric' })}</span>{' '}
      <span className="timeline-head__texts">
        <b>{formatDate(date, { format: 'weekday-long' })}</b>
        {isClosed && <small>{__('Closed')}</small>}
      </span>
    </button>
  );
}

/** The head of a person or resource, with the menu of its column. */
export function CollapsedRowHeader({
  timeline,
  timelineIndex,
}: {
  timeline: Timeline;
  /**
   * The position among all rows, not among those drawn, as the cells report it.
   */
  timelineIndex: number;
}) {
  // Looked up by the timeline's id; without an entry the avatar gets undefined and has only the
  // column to go by.
  const team = useSelector(employeeSelectors.getEmployeeDict);
  const isHighlighted = highlightedCellStore(({ row }) => row === timelineIndex);
  // The menu receives this ref to the button that opened it, so the button must stay mounted while
  // the menu is open.
  const triggerRef = useRef<HTMLButtonElement>(null);
  // This state belongs to the head, so a row scrolled far enough out of view to be removed loses
  // its open menu.
  const [isOpen, setIsOpen] = useState(false);
  // Used for a normal close and also when the menu fails to load or draw. Without the latter the
  // head would stay marked as open, and another press would change nothing.
  const close = () => setIsOpen(false);
  return (
    <>
      <button
        ref={triggerRef}
        type="button"
        aria-haspopup="menu"
        aria-expanded={isOpen}
        className={cx('overview-who', isHighlighted && '--highlighted')}
        onClick={() => setIsOpen(true)}
      >
        <ColumnAvatar column={timeline} employee={team[timeline.id]} />
        <b dir="auto">{timeline.name}</b>
      </button>
      {isOpen && (
        <AsideBoundary onFailure={close}>
          <ColumnMenu column={timeline} triggerRef={triggerRef} placement="end top" onClose={close} />
        </AsideBoundary>
      )}
    </>
  );
}
