/*
 * Draws sample columns of calendar boxes, so that their colours and states can be compared side by
 * side. `booking` makes an event with defaults, `Column` works out how its events share the width
 * and hands each one to `drawEvent`, and `Days` sets the columns in the markup that the timeline's
 * styles expect. The default export holds a render function for each sample.
 */
import '#src/calendar/timeline/timeline.css';
import type { CSSProperties } from 'react';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { computeTimelineSlots } from '#src/calendar/rules/timelineSlots.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { BookingEvent, CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { drawEvent } from './drawEvent.tsx';

const HOUR = 3600;
/**
 * Pixels for each second. An hour is 96 pixels, so 45 minutes give 72 and show the time, 30 give
 * 48 and two lines, and 15 give 24 and one line.
 */
const SCALE = 96 / HOUR;

/**
 * Keeps keys different: `Column` looks up slots by key, so a shared key would give two boxes the
 * same slot.
 */
let made = 0;
/**
 * Start and length are in hours. `more` is spread last, so a sample can replace any default.
 * `record` needs `relatedBookingIds`, because `drawBooking` reads its length.
 */
function booking(client: string, service: string, start: number, hours: number, more = {}): BookingEvent {
  const id = `sample-${made++}`;
  const [startSeconds, endSeconds] = [start * HOUR, (start + hours) * HOUR];
  return {
    id,
    key: id,
    type: 'booking',
    startSeconds,
    endSeconds,
    startEpoch: startSeconds,
    endEpoch: endSeconds,
    startsHere: true,
    endsHere: true,
    dayKey: '',
    columnKey: '',
    timeLabel: '10:00 – 10:45',
    isHiddenByVisibilityFilters: false,
    client,
    service,
    status: BOOKING_STATUS.CONFIRMED,
    color: 'purple',
    icons: [],
    segments: [],
    record: { details: { relatedBookingIds: [] } } as unknown as BookingEvent['record'],
    ...more,
  };
}

function Column({ events, isToday = false }: { events: CalendarEvent[]; isToday?: boolean }) {
  const slots = new Map(computeTimelineSlots(events).map((slot) => [slot.key, slot]));
  return (
    <div className={isToday ? 'timeline-column --today' : 'timeline-column'}>
      {events.map((event) =>
        drawEvent(event, { person: 'Priya Nair', scale: SCALE, slot: slots.get(event.key), isToday }),
      )}
    </div>
  );
}

/**
 * With now at 60 pixels, a box at the top of a today column has 59 of its 70 pixels drained; the
 * next one starts at 73 and stays full.
 */
const Days = ({ columns, isToday }: { columns: CalendarEvent[][]; isToday?: boolean }) => (
  <div className="timeline-view" style={{ height: 400, '--now': '60px' } as CSSProperties}>
    <div
      className="timeline-days"
      style={{ width: 160 * columns.length, gridTemplateColumns: `repeat(${columns.length}, 160px)` }}
    >
      {columns.map((events, index) => (
        <Column key={index} events={events} isToday={isToday} />
      ))}
    </div>
  </div>
);

const colors = Object.values(APPOINTMENT_COLOR_KEYS);
/**
 * Fills one column after another: 12 colours in 5 rows would give columns of 5, 5 and 2.
 */
const inColumns = (rows: number) =>
  Array.from({ length: Math.ceil(colors.length / rows) }, (_, column) =>
    colors
      .slice(column * rows, (column + 1) * rows)
      .map((color, row) => booking('Nadia Rahman', color, row * 0.75, 0.75, { color })),
  );

export default {
  Colours: () => <Days columns={inColumns(5)} />,
  'Time drains them': () => <Days columns={inColumns(5)} isToday />,
  // The processing segment starts 96 pixels down and is 48 high, which leaves room for its label.
  States: () => (
    <Days
      columns={[
        [
          booking('Hannah Weiss', 'completed', 0, 0.75, { status: BOOKING_STATUS.COMPLETED }),
          booking('Grace Mbeki', 'new, not confirmed', 0.75, 0.75, { status: BOOKING_STATUS.UNCONFIRMED }),
          booking('Ben Ashworth', 'no-show', 1.5, 0.75, { status: BOOKING_STATUS.NO_SHOW }),
          booking('Ethan Cole', 'filtered out', 2.25, 0.75, { isHiddenByVisibilityFilters: true }),
        ],
        [
          booking('Daniel Kim', 'arrived', 0, 0.75, { icons: ['arrived'] }),
          booking('A very long name for a box', 'two icons', 0.75, 0.75, { icons: ['note', 'repeat'] }),
          booking('Amy Tran', '15 min', 1.5, 0.25, { icons: ['arrived'] }),
          booking('Julia Sato', '30 min', 1.75, 0.5),
          booking('Sean Byrne', 'side by side', 2.25, 0.75),
          booking('Finn Byrne', 'side by side', 2.25, 0.75, { color: 'teal' }),
        ],
        [
          booking('Chloé Dubois', 'with processing time', 0, 2.25, {
            segments: [{ type: 'PROCESSING', startSeconds: HOUR, endSeconds: 1.5 * HOUR }],
          }),
          { ...booking('', '', 2.25, 0.5), type: 'blocked-time', title: 'Lunch', record: {} } as never,
        ],
      ]}
    />
  ),
};
