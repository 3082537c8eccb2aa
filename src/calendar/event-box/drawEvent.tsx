import './eventBox.css';
import type { CSSProperties, ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { isSameShallow } from '#src/core/store/isSameShallow.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import type { Slot } from '#src/calendar/rules/timelineSlots.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import type { AppointmentStatusLabel } from '#src/settings/shared/statusLabels.ts';
import { getHoverKey } from '#src/calendar/rules/getHoverKey.ts';
import type {
  BlockedTimeEvent,
  BookingEvent,
  CalendarEvent,
  EventSegment,
} from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';
import { clientName, describeBooking } from './bookingName.ts';
import { eventColors } from './eventColors.ts';
import { eventElementId } from './eventElementId.ts';
import { getEventIcons } from './eventIcons.tsx';

// How high a box must be, in pixels, for one line of the usual size, for a second one, and for the time.
const FULL_LINE = 18;
const TWO_LINES = 40;
const THREE_LINES = 68;
const LABEL_HEIGHT = 20;
/** The height of the lines for client, service and time. */
const TEXT_HEIGHT = 48;

interface Surroundings {
  /** The team member or resource of the column. */
  person: string;
  /** Pixels for each second of the day. */
  scale: number;
  slot: Slot | undefined;
  isToday: boolean;
  /** The booking's status, if it is one of the business's own. */
  ownStatus?: AppointmentStatusLabel;
  /** The box has been picked up; a faded copy stays in its old place. */
  isLifted?: boolean;
}

/** Whether the box shares the width with others at the same time. */
const isBeside = (slot: Slot | undefined): slot is Slot => slot !== undefined && slot.width < 1;

function placeBox(event: CalendarEvent, { scale, slot, isToday }: Surroundings): CSSProperties {
  const top = event.startSeconds * scale + 1;
  const height = (event.endSeconds - event.startSeconds) * scale - 2;
  const place: CSSProperties = { top, height };
  // The part that has passed grows with the now-line.
  if (isToday) place.backgroundSize = `100% calc(var(--now) - ${top}px)`;
  if (isBeside(slot)) {
    place.insetInlineStart = `${slot.left * 100}%`;
    place.insetInlineEnd = `${(1 - slot.left - slot.width) * 100}%`;
    if (!slot.isLast) place.marginInlineEnd = 2;
  }
  return place;
}

/** The classes for a booking's colour and state. */
export function bookingLook({ color, status, isHiddenByVisibilityFilters }: BookingEvent): string {
  if (isHiddenByVisibilityFilters) return '--filtered';
  if (status === BOOKING_STATUS.NO_SHOW) return '--no-show';
  return cx(eventColors(color, status), status === BOOKING_STATUS.COMPLETED && '--completed');
}

function drawBooking(event: BookingEvent, surroundings: Surroundings) {
  const { scale, slot, ownStatus } = surroundings;
  const height = (event.endSeconds - event.startSeconds) * scale;
  const isTiny = height < FULL_LINE;
  const isLine = height < TWO_LINES;
  const hasTime = height >= THREE_LINES;
  const isSide = isBeside(slot);
  const icons = isTiny ? [] : getEventIcons(event.icons, { ownStatus, isBeside: isSide });
  const isPartOfVisit = event.record.details.relatedBookingIds.length > 0;
  return (
    <a
      key={event.key}
      id={eventElementId(event)}
      href={APPOINTMENT_DRAWER_PATHS.viewLink(event.id)}
      tabIndex={-1}
      {...describeBooking(event, surroundings.person, ownStatus?.name)}
      data-visit={isPartOfVisit ? getHoverKey(event) : undefined}
      className={cx(
        'calendar-event',
        bookingLook(event),
        isLine && '--line',
        isTiny && '--tiny',
        isSide && '--side',
        isSide && !isLine && !hasTime && '--two-lines',
        icons.length > 0 && `--icons-${icons.length}`,
        event.segments.length > 0 && '--segmented',
        surroundings.isLifted && '--lifted',
      )}
      style={placeBox(event, surroundings)}
    >
      <b>{clientName(event)}</b>
      {/* Lines are separated by line breaks in the text: hundreds of boxes are drawn, and every `br` would be one
         more element. */}
      {`${isLine ? ' ' : '\n'}${event.service}${hasTime ? '\n' : ''}`}
      {hasTime && <small>{event.timeLabel}</small>}
      {icons.length > 0 && <span className="calendar-event__icons">{icons}</span>}
      {/* React keeps a node even for an empty list. */}
      {event.segments.length > 0 && event.segments.map((segment) => drawSegment(segment, event, scale))}
    </a>
  );
}

/** During processing time the person is free, so the background of the column shows through. */
function drawSegment({ type, startSeconds, endSeconds }: EventSegment, event: BookingEvent, scale: number) {
  const top = (startSeconds - event.startSeconds) * scale;
  const height = (endSeconds - startSeconds) * scale;
  const hasRoom = top >= TEXT_HEIGHT && height >= LABEL_HEIGHT;
  const label = type === 'PROCESSING' ? __('Processing') : __('Blocked');
  return <em key={startSeconds} data-label={hasRoom ? label : undefined} style={{ top, height }} />;
}

const drawBlockedTime = (event: BlockedTimeEvent, surroundings: Surroundings) => (
  <div
    key={event.key}
    id={eventElementId(event)}
    className={cx(
      'calendar-event --blocked',
      isBeside(surroundings.slot) && '--side',
      surroundings.isLifted && '--lifted',
    )}
    style={placeBox(event, surroundings)}
  >
    {event.title || __('Blocked time')}
  </div>
);

/**
 * The box of a booking or a blocked time. Hundreds are drawn at once, so it uses plain elements, without components,
 * hooks or subscriptions.
 */
export function drawEvent(event: CalendarEvent, surroundings: Surroundings) {
  if (event.type === 'booking') return drawBooking(event, surroundings);
  return event.type === 'blocked-time' ? drawBlockedTime(event, surroundings) : null;
}

const standsAlike = (a: Surroundings, b: Surroundings) =>
  a.person === b.person &&
  a.scale === b.scale &&
  a.isToday === b.isToday &&
  a.isLifted === b.isLifted &&
  a.ownStatus === b.ownStatus &&
  isSameShallow(a.slot, b.slot);

/** Caches the elements of `drawEvent`: a box that hasn't changed is the same element again, which React skips. */
export function createEventDrawer() {
  const drawn = new WeakMap<CalendarEvent, { surroundings: Surroundings; box: ReactNode }>();
  return (event: CalendarEvent, surroundings: Surroundings) => {
    const known = drawn.get(event);
    if (known && standsAlike(known.surroundings, surroundings)) return known.box;
    const box = drawEvent(event, surroundings);
    drawn.set(event, { surroundings, box });
    return box;
  };
}
