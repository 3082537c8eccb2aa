// Dynamic reassignment: somebody else takes over a booking, so that there is room for a new one.
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { placeVisit, type Plan, teamAt } from '#sandbox/engines/calendar/freeTimes.ts';
import { reassignmentOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { segmentsWith } from '#sandbox/engines/calendar/usualLength.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Segment } from '#sandbox/model/catalog.ts';
import type { World } from '#sandbox/world/World.ts';
import { toTimeText } from '#sandbox/world/wallClock.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';

export interface Move {
  bookingId: string;
  employeeId: string;
  segments: Segment[];
}

interface Room {
  location: Location;
  date: string;
  plans: readonly Plan[];
  start: number;
}

/**
 * The booking with a colleague who is free and can take it over, for as long as they need. A booking for which the client
 * asked for somebody by name stays.
 */
function takenOver({ tables, clock }: World, booking: Booking) {
  const { appointmentId, locationId, businessId, date, startInSeconds, employeeId } = booking;
  const settings = reassignmentOf(tables, businessId);
  const appointment = tables.appointments.need(appointmentId);
  const isAllowed = appointment.channel
    ? settings.shouldReassignOnlineBookings
    : settings.shouldReassignTeamBookings;
  const { timeZone } = tables.businesses.need(businessId);
  const latest = clock.now().add({ minutes: settings.leadTimeMinutes }).toZonedDateTimeISO(timeZone);
  const isSoon = `${date}T${toTimeText(startInSeconds)}` < latest.toPlainDateTime().toString();
  const isAlone = tables.bookingsOf(appointmentId).length === 1;
  if (!isAllowed || isSoon || !isAlone || booking.employeeRequested || !canMove(appointment))
    return undefined;

  const service = tables.services.need(tables.pricingLevels.need(booking.pricingLevelId).serviceId);
  const day = openDay(tables, { locationId, date, excludeAppointmentId: appointmentId });
  return teamAt(tables, locationId)
    .filter(({ id, serviceIds }) => id !== employeeId && serviceIds.includes(service.id))
    .map(({ id }) => ({
      ...booking,
      employeeId: id,
      segments: segmentsWith(tables, booking, { employeeId: id, locationId }),
    }))
    .find((moved) => !day.conflictsOf(service, moved, []).length);
}

/** Moves one booking at most, and only where nothing else is in the way. */
export function makeRoom(world: World, { location, date, plans, start }: Room) {
  const { tables } = world;
  const { shouldReassignOnlineBookings, shouldReassignTeamBookings } = reassignmentOf(
    tables,
    location.businessId,
  );
  if (!shouldReassignOnlineBookings && !shouldReassignTeamBookings) return undefined;
  const [plan] = plans;
  if (plans.length !== 1) return undefined;

  const day = openDay(tables, { locationId: location.id, date, isOnline: true });
  for (const person of plan!.people) {
    const item = { ...person, startInSeconds: start, resourceIds: [] };
    const conflicts = day.conflictsOf(plan!.service, item, []);
    const inTheWay = conflicts.join() === 'EMPLOYEE_BOOKED' ? day.bookingBeside(item) : undefined;
    // Around midnight the booking may be another day's, whose seconds start at that day, so it stays.
    const booking = inTheWay && tables.bookings.need(inTheWay.id);
    const moved = booking?.date === date ? takenOver(world, booking) : undefined;
    if (!moved) continue;
    const without = openDay(tables, {
      locationId: location.id,
      date,
      excludeAppointmentId: moved.appointmentId,
      isOnline: true,
    });
    // It keeps its room, no matter who does it.
    const placed = placeVisit(without, [{ ...plan!, people: [person] }], start, [moved]);
    const { id: bookingId, employeeId, segments } = moved;
    if (placed) return { visits: [placed], moves: [{ bookingId, employeeId, segments }] };
  }
  return undefined;
}
