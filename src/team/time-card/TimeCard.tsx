/*
 * Chooses the tile that fits the timesheet's present state and lays the success message over it.
 * The state is worked out again on each render from the timesheet, the time and the time zone, so
 * no step is stored here. After an action the changed timesheet selects another tile, while the
 * surrounding element stays and can take the focus. Each tile is loaded as a separate module and
 * has a placeholder until it arrives.
 */
import { useEffect, useRef } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { isClockedOut, isOnShift, ongoingBreaks } from '#src/team/timesheets/Timesheet.ts';
import { useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';
import { useNow } from '#src/core/hooks/useNow.ts';
import { useTimeZone } from './countdowns.ts';
import { isScheduledBreakDue } from './shiftAndBreakTimes.ts';
import { getTimesheetSuccessAnimation, SuccessOverlay } from './SuccessAnimation.tsx';
import type { TileOptions } from './Tile.tsx';

const TimeCardNotActive = loadableWithRetry(() => import('./TimeCardNotActive.tsx'));
const TimeCardActive = loadableWithRetry(() => import('./TimeCardActive.tsx'));
const TimeCardBreak = loadableWithRetry(() => import('./TimeCardBreak.tsx'));
const TimeCardBreakNotActive = loadableWithRetry(() => import('./TimeCardBreakNotActive.tsx'));
const TimeCardCompleted = loadableWithRetry(() => import('./TimeCardCompleted.tsx'));

/**
 * Only used for preloading. A new tile has to be added here too, or its first appearance waits for
 * its module.
 */
const TILES = [TimeCardNotActive, TimeCardActive, TimeCardBreak, TimeCardBreakNotActive, TimeCardCompleted];

/**
 * Has the same heights as the placeholders shown while the timesheet is loading, 108 compact and
 * 132 otherwise, so the layout doesn't jump between the two.
 */
const Waiting = ({ isCompact }: TileOptions) => <Skeleton width="100%" height={isCompact ? 108 : 132} />;

function TileOfNow(tile: TileOptions) {
  const options = { ...tile, fallback: <Waiting {...tile} /> };
  const { timesheet: item } = useTimesheet();
  // Whether a break is due depends on the time, so the check needs a current one even when the
  // timesheet hasn't changed.
  const now = useNow(60_000);
  const timeZone = useTimeZone();
  if (!item) return null;

  // The order of the checks decides. An ongoing break comes before a due one, and a due one before
  // the plain shift tile, which would otherwise hide it. Not being clocked in is what remains at
  // the end.
  const ongoing = ongoingBreaks(item);
  if (ongoing.length) return <TimeCardBreak {...options} item={item} ongoingBreaks={ongoing} />;
  const due = item.breaks
    .filter((planned) => planned.__typename === 'ScheduledBreak')
    .find((planned) => isScheduledBreakDue(now, item, planned, timeZone));
  if (due) return <TimeCardBreakNotActive {...options} item={item} scheduledBreak={due} />;
  if (isOnShift(item)) return <TimeCardActive {...options} item={item} />;
  if (isClockedOut(item)) return <TimeCardCompleted {...options} item={item} />;
  return <TimeCardNotActive {...options} item={item} />;
}

/**
 * The outline is removed because the element is focused only by script.
 */
const place = css({ position: 'relative', outline: 'none' });

/** The current state of the timesheet, with a button for the next step. */
export function TimeCard(options: TileOptions) {
  const ownRef = useRef<HTMLDivElement>(null);
  const success = getTimesheetSuccessAnimation(useTimesheet());
  // The button that was pressed has disappeared with its tile, so the focus moves here.
  useEffect(() => {
    // When a focused button is removed, the browser falls back to the body. Any other focused
    // element means that the person has moved on, and the focus is left alone. `tabIndex` -1 makes
    // the element focusable without adding a tab stop.
    if (success && document.activeElement === document.body) ownRef.current?.focus({ preventScroll: true });
  }, [success]);
  // Loads all tiles, so that the next step appears at once.
  useEffect(() => {
    for (const { preload } of TILES) void preload();
  }, []);
  return (
    <div ref={ownRef} tabIndex={-1} className={place}>
      <TileOfNow {...options} />
      <SuccessOverlay />
    </div>
  );
}
