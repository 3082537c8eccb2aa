// A drop on the calendar moves one service. Its price and room are those that the visit's drawer would save.
import { changesBill, isFixedAgainst } from '#sandbox/engines/orders/followAppointment.ts';
import { storePurchaseOrder } from '#sandbox/engines/prices/appointmentCart.ts';
import type { Move } from '#sandbox/engines/visits/reschedule.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import { pick } from '#src/core/values/records.ts';
import { toItems } from './inputForRepeat.ts';
import { putBack } from './lastDrops.ts';
import { readAppointment, type Wanted } from './readAppointment.ts';
import type { Author } from '#sandbox/world/author.ts';

export interface Dropped extends Move {
  /** Whether the booking was dropped on a room. Otherwise, it takes one that is free. */
  isInChosenRoom: boolean;
}

/** Whether the service leaves the others of its visit. If the visit moves as a whole, they are there already. */
function isParting({ tables }: Visit, booking: Booking, { date, locationId }: Move): boolean {
  const isThere = (one: Booking) => one.date === date && one.locationId === locationId;
  const others = tables.bookingsOf(booking.appointmentId).filter(({ id }) => id !== booking.id);
  return !isThere(booking) && others.some((other) => !isThere(other));
}

/** The visit with its dropped service. Nothing where its drawer would refuse it: then the service only moves. */
function readDrop(visit: Visit, booking: Booking, to: Dropped): Wanted | undefined {
  const { tables } = visit;
  const { clientId, note } = tables.appointments.need(booking.appointmentId);
  const { isInChosenRoom, date, startInSeconds, locationId, employeeId, resourceIds, segments } = to;
  const bookings = isParting(visit, booking, to) ? [booking] : tables.bookingsOf(booking.appointmentId);
  const dropped: Booking = {
    ...booking,
    date,
    startInSeconds,
    locationId,
    employeeId,
    resourceIds,
    segments,
    // The client had asked for somebody else.
    employeeRequested: booking.employeeRequested && employeeId === booking.employeeId,
    areResourcesChosen: isInChosenRoom || booking.areResourcesChosen,
  };
  const after = bookings.map((one) => (one.id === booking.id ? dropped : one));
  const input = {
    locationId,
    customerId: clientId,
    date: after.map((one) => one.date).toSorted()[0]!,
    notes: note,
    items: toItems(after),
  };
  try {
    return readAppointment(visit, input, bookings, { isRepeat: true });
  } catch (error) {
    if (error instanceof Refusal) return undefined;
    throw error;
  }
}

const itemOf = (wanted: Wanted | undefined, { id }: Booking) => wanted?.items.find(({ key }) => key === id);

/** The service and the others of its visit, at the times and in the rooms that the drop gives them. */
export function placesAfter(visit: Visit, booking: Booking, to: Dropped) {
  const wanted = readDrop(visit, booking, to);
  const line = itemOf(wanted, booking)?.line ?? { ...booking, ...to };
  return {
    locationId: to.locationId,
    date: wanted?.date ?? to.date,
    line,
    all: wanted?.items.map((item) => item.line) ?? [line],
  };
}

/** A service of a bundle that leaves it keeps its share of the price. */
const leavesBundle = (visit: Visit, booking: Booking, to: Move) =>
  booking.bundle !== undefined && isParting(visit, booking, to);

/** For `moveBooking`: stores the new price of the visit, and gives what the drop changes besides the place. */
export function settleDrop(visit: Visit, author: Author, dropped: Booking, to: Dropped) {
  const { tables } = author;
  const keepsPrice = leavesBundle(visit, dropped, to);
  const repricedIds = new Set<string>();
  const settle = (booking: Booking, move: Move): Partial<Booking> => {
    const { isInChosenRoom } = to;
    const wanted = readDrop(visit, booking, { ...move, isInChosenRoom });
    const item = itemOf(wanted, booking);
    const asBefore = putBack(tables, booking, { ...move, isInChosenRoom });
    if (asBefore) repricedIds.add(booking.appointmentId);
    if (asBefore) return { ...(item && pick(item.line, ['resourceIds'])), ...asBefore };
    if (!wanted || !item) return {};
    const { employeeRequested, resourceIds, areResourcesChosen, price } = item.line;
    const settled = { employeeRequested, resourceIds, areResourcesChosen };
    const appointment = tables.appointments.need(booking.appointmentId);
    const cart = wanted.cartOn(wanted.date);
    if (keepsPrice || isFixedAgainst(tables, appointment, cart)) return settled;
    if (changesBill(tables, appointment, cart)) {
      const ids = wanted.items.map(({ key }) => [key, key]);
      storePurchaseOrder(tables, appointment, cart, Object.fromEntries(ids));
      // The price of a bundle depends on everybody who takes part.
      for (const other of wanted.items)
        if (other !== item) tables.bookings.change(other.key, { price: other.line.price });
      repricedIds.add(appointment.id);
    }
    return { ...settled, price };
  };
  return { settle, repricedIds };
}
