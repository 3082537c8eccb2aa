/*
 * Draws the heads in a row and owns the menu that the heads of the day view share. Pressing a head
 * stores its element and its timeline; the timeline makes the menu render, and the element tells
 * it where it belongs. Closing the menu, or a failure to load it, clears the timeline, so that a
 * later press starts afresh.
 */
import { useCallback, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { ColumnHead } from './ColumnHead.tsx';
import { DayHead } from './DayHead.tsx';
import type { DrawnColumn } from './DrawnColumn.ts';

const ColumnMenu = loadableWithRetry(() => import('./ColumnMenu.tsx'));
/**
 * Called when a head is hovered or focused, so that loading can begin before the press.
 */
const preloadMenu = () => void ColumnMenu.preload();

/** Whose columns these are, or which days when one person's are shown. All heads share one menu. */
export function TimelineHeads({ columns }: { columns: readonly DrawnColumn[] }) {
  const team = useSelector(employeeSelectors.getEmployeeDict);
  const isDayView = useCalendar('params', ({ calendarView }) => calendarView === CALENDAR_VIEW.DAY);
  // Undefined while the menu is closed. The open head is found by identity, so this must be the
  // same object as in `columns`.
  const [opened, setOpened] = useState<Timeline>();
  const triggerRef = useRef<HTMLElement>(null);
  // Keeps one identity across renders; a new function each time would make every memoised
  // `ColumnHead` render again whenever the menu opens or closes.
  const open = useCallback((timeline: Timeline, head: HTMLElement) => {
    // Changing the ref renders nothing by itself; the state set next does, and the menu then finds
    // the pressed head here.
    triggerRef.current = head;
    setOpened(timeline);
  }, []);

  return (
    <div className="timeline-heads">
      {columns.map((place) =>
        isDayView ? (
          <ColumnHead
            key={place.timeline.key}
            {...place}
            employee={team[place.timeline.id]}
            isOpen={place.timeline === opened}
            onReach={preloadMenu}
            onOpen={open}
          />
        ) : (
          <DayHead key={place.timeline.key} {...place} />
        ),
      )}
      {opened && (
        <AsideBoundary onFailure={() => setOpened(undefined)}>
          <ColumnMenu column={opened} triggerRef={triggerRef} onClose={() => setOpened(undefined)} />
        </AsideBoundary>
      )}
    </div>
  );
}
