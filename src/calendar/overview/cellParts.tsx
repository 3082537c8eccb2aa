/*
 * Holds what the cells of the month and the collapsed view have in common: which events count,
 * their order, their one-line form and the button for those left out. A cell passes its events
 * through matchingEvents, draws the first few with drawLine and gives the counts of the others to
 * LeftOut. The input lists are not changed, since filtering and sorting both return new arrays.
 */
import '#src/calendar/event-box/eventBox.css';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { fullClockLabel } from '#src/calendar/data/clockReading.ts';
import { clientName } from '#src/calendar/event-box/bookingName.ts';
import { bookingLook } from '#src/calendar/event-box/drawEvent.tsx';
import { eventElementId } from '#src/calendar/event-box/eventElementId.ts';
import { compareCalendarEvents, type getHiddenEventCounts } from '#src/calendar/rules/cellEvents.ts';
import { getHoverKey } from '#src/calendar/rules/getHoverKey.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';

/**
 * Types other than these two get no line in the collapsed view. The month view doesn't apply this
 * test.
 */
export const isListed = ({ type }: CalendarEvent) => type === 'booking' || type === 'blocked-time';

/** The events that the filters leave in, in their order. */
export const matchingEvents = (events: readonly CalendarEvent[]) =>
  events
    .filter(({ isHiddenByVisibilityFilters }) => !isHiddenByVisibilityFilters)
    .toSorted(compareCalendarEvents);

/** An event as one line of a cell. Like the boxes of a day it is plain elements. */
export function drawLine(event: CalendarEvent) {
  // drawLine is called as a plain function inside map, so it must set the key on the element
  // itself and can't use hooks.
  const time = <small>{fullClockLabel(event.startSeconds)}</small>;
  // Whatever isn't a booking ends here, not just blocked time, so the type is tested once more
  // before the emoji is read.
  if (event.type !== 'booking') {
    return (
      <div key={event.key} id={eventElementId(event)} className="calendar-event --line --blocked">
        {time} {event.title || __('Blocked time')} {event.type === 'blocked-time' && event.emoji}
      </div>
    );
  }
  // A real link, with the browser's own dragging of links turned off. Only a booking with related
  // bookings gets a hover key; for others the attribute is undefined and React leaves it out.
  return (
    <a
      key={event.key}
      id={eventElementId(event)}
      href={APPOINTMENT_DRAWER_PATHS.viewLink(event.id)}
      draggable={false}
      data-visit={event.record.details.relatedBookingIds.length > 0 ? getHoverKey(event) : undefined}
      className={cx('calendar-event --line', bookingLook(event))}
    >
      {time} <b>{clientName(event)}</b> <span className="overview-service">{event.service}</span>
    </a>
  );
}

/** "3 more", "4 hidden": both lead to the whole day. */
export function LeftOut({
  hiddenEventsCount,
  filteredEventsCount,
  onOpenDay,
}: ReturnType<typeof getHiddenEventCounts> & { onOpenDay: () => void }) {
  // Nothing is drawn when both counts are zero, which avoids an empty button that could still take
  // the focus. With 3 and 0 only the first text appears, with 3 and 4 both do.
  if (hiddenEventsCount + filteredEventsCount === 0) return null;
  return (
    <button type="button" className="overview-more" onClick={onOpenDay}>
      {hiddenEventsCount > 0 && <b>{__('%{hiddenEventsCount} more', { hiddenEventsCount })}</b>}{' '}
      {filteredEventsCount > 0 && <span>{__('%{filteredEventsCount} hidden', { filteredEventsCount })}</span>}
    </button>
  );
}
