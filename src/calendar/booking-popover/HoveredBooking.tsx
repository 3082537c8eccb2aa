/*
 * Decides whether the hover summary shows and for which box. It compares the box under the pointer
 * with a delayed copy of it, and the summary opens once the two agree.
 */
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { quickActionsStore } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';

/**
 * Loaded on demand, so the popover's code is fetched only when a summary is first shown.
 */
const BookingPopover = loadableWithRetry(() => import('./BookingPopover.tsx'));
/**
 * In milliseconds.
 */
const PATIENCE = 400;

/** One popover for the whole grid: it opens where the pointer rests. */
export function HoveredBooking() {
  const hovered = gridPointerStore((store) => store.hovered);
  const rested = useDebouncedValue(hovered, PATIENCE);
  const openId = useCalendar('selection', ({ selectedBookingId }) => selectedBookingId);
  const isChoosing = quickActionsStore(({ open }) => open !== undefined);
  // While the pointer moves from one box to the next, the delayed value still holds the old one,
  // so the summary hides at once and opens again only after a rest. An open quick actions menu
  // suppresses it too.
  if (!hovered || hovered !== rested || isChoosing) return null;
  const { event, box } = hovered;
  // The selected booking gets no summary. Blocked times get one regardless of the selection, and
  // other event types get none.
  if (event.type !== 'blocked-time' && (event.type !== 'booking' || event.id === openId)) return null;
  return (
    <AsideBoundary key={event.key}>
      <BookingPopover event={event} box={box} />
    </AsideBoundary>
  );
}
