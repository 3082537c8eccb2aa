/*
 * Turns a visit into one appointment and one booking for each of its items, all on the same date.
 * Times come in as text and are stored as seconds after midnight. A status that isn't given is
 * drawn at random, within what the salon's clock allows. The planned stretches of a person's day
 * can be read back from the same bookings, which lets `fillDay.ts` fill the gaps between them.
 */
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { PricingLevel, Segment } from '#sandbox/model/catalog.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import type { Site } from './Site.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';

export interface Item {
  employeeId: string | null;
  level: PricingLevel;
  /** "14:30" */
  start: string;
  segments?: Segment[];
  resourceIds?: string[];
  requested?: boolean;
}

export interface Visit {
  locationId: string;
  clientId: string | null;
  date: string;
  items: Item[];
  status?: BookingStatus;
  labelId?: string;
  note?: string;
  groupId?: string;
  seriesId?: string;
  channel?: Appointment['channel'];
}

/** Writes a visit into the book. Its status follows from the clock unless it is said. */
export function book(site: Site, { locationId, clientId, date, items, ...visit }: Visit): Appointment {
  const { tables, business } = site;
  const starts = items.map((item) => toSeconds(item.start));
  const ends = items.map((item, index) => starts[index]! + lengthOf(item.segments ?? item.level.segments));
  // The visit reaches from the earliest start to the latest end of its items, whatever their
  // order. A given status skips the random draw.
  const status = visit.status ?? statusAt(site, date, Math.min(...starts), Math.max(...ends));
  const usual = site.day(-20);
  // ISO dates sort as text, so `<` compares days. Tomorrow's visit was booked 20 days ago; one
  // from 30 days ago counts as booked on its own day, so never after it took place.
  const bookedOn = date < usual ? date : usual;
  const appointment = tables.appointments.add({
    id: tables.appointments.newId(business.id),
    businessId: business.id,
    locationId,
    clientId,
    groupId: visit.groupId ?? null,
    seriesId: visit.seriesId ?? null,
    status,
    statusLabelId: visit.labelId ?? labelFor(tables, business.id, status),
    note: visit.note ?? '',
    createdAt: `${bookedOn}T10:00:00Z`,
    version: 1,
    ...(visit.channel && { channel: visit.channel }),
  });
  for (const [
    index,
    { employeeId, level, segments = level.segments, resourceIds = [], requested = false },
  ] of items.entries()) {
    // An item's own segments change how long the booking takes, but the price remains that of the
    // level.
    tables.bookings.add({
      id: tables.bookings.newId(business.id),
      appointmentId: appointment.id,
      businessId: business.id,
      locationId,
      employeeId,
      employeeRequested: requested,
      resourceIds,
      pricingLevelId: level.id,
      date,
      startInSeconds: starts[index]!,
      segments,
      price: level.price,
    });
  }
  return appointment;
}

/** In the evening there would be nothing left to do, so a salon that is filled then stands at this time of day. */
const LATEST = 17 * 3600;

function statusAt(site: Site, date: string, start: number, end: number): BookingStatus {
  const { today, random } = site;
  // At 22:00 visits are judged as if it were 17:00, so one at 18:30 is still to come.
  const now = Math.min(site.now, LATEST);
  // The order of the checks matters, as each relies on those before it. With the clock at 14:00, a
  // visit from 13:00 to 14:00 is over, one from 13:30 to 14:30 has started, one at 15:00 is
  // arrived or confirmed, and one at 15:15 is confirmed or unconfirmed.
  if (date < today || (date === today && end <= now)) return random.chance(0.96) ? 'COMPLETED' : 'NO_SHOW';
  if (date > today || start > now + 3600) return random.chance(0.9) ? 'CONFIRMED' : 'UNCONFIRMED';
  if (start <= now) return 'STARTED';
  return random.chance(0.4) ? 'ARRIVED' : 'CONFIRMED';
}

/** What is already planned for a person's day, without cancelled visits. */
export const takenBy = (tables: Tables, employeeId: string, date: string): { start: number; end: number }[] =>
  tables.bookingsBy(dayKey(employeeId, date)).map((booking: Booking) => ({
    start: booking.startInSeconds,
    end: booking.startInSeconds + lengthOf(booking.segments),
  }));
