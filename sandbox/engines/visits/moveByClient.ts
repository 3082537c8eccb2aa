// A client moves a visit without the team: by its link, or with the receptionist.
import { tellOfMove } from './tellOfMove.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { usesBenefits } from '#sandbox/engines/prices/beneficiary.ts';
import { applyMemberships, withValidBenefits } from '#sandbox/engines/prices/discounts.ts';
import { isUnpaid } from '#sandbox/engines/prices/ledgers.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isFixed, isLate } from '#sandbox/engines/protection/cancelByClient.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Cart } from '#sandbox/model/orders.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import type { PriceChange } from '#src/appointments/wire.ts';
import { openForClients, type Search } from '#sandbox/engines/calendar/clientsTimes.ts';
import { teamAt } from '#sandbox/engines/calendar/freeTimes.ts';
import { cartAtTimeOf, moveBooking } from './reschedule.ts';
import { addOnTimeOf } from '#sandbox/engines/menu/segments.ts';
import { chosenTeamAt } from '#sandbox/engines/calendar/shownTeam.ts';
import { hasUsualLength } from '#sandbox/engines/calendar/usualLength.ts';
import { authorFor } from '#sandbox/world/author.ts';

/** Only a single service outside a series or group can be moved; everything else is for the team. */
export function searchToMove(world: World, appointment: Appointment): Search | undefined {
  const { tables } = world;
  const [booking, ...others] = tables.bookingsOf(appointment.id);
  const isAlone = !others.length && !appointment.seriesId && !appointment.groupId;
  if (!booking || !isAlone || isFixed(tables, appointment) || isLate(world, appointment)) return undefined;
  const { pricingLevelId, employeeId, employeeRequested, segments, addOns, resourceIds, locationId } =
    booking;
  // A room that was chosen by hand stays, as long as there is one.
  const keepsRooms =
    booking.areResourcesChosen && resourceIds.every((id) => !tables.resources.need(id).state);
  const isStillThere = teamAt(tables, locationId).some(({ id }) => id === employeeId);
  // Clients can't choose whom the salon doesn't show online, but they stay with that person.
  const isHidden = !chosenTeamAt(tables, tables.locations.need(locationId)).some(
    ({ id }) => id === employeeId,
  );
  const wish = {
    level: tables.pricingLevels.need(pricingLevelId),
    employeeId: (employeeRequested || isHidden) && isStillThere ? employeeId : null,
    preferredId: employeeId,
    ...(hasUsualLength(tables, booking) ? { addOnsInSeconds: addOnTimeOf(addOns) } : { segments }),
    ...(keepsRooms && { resourceIds }),
  };
  return { locationId, visits: [[wish]], excludeAppointmentId: appointment.id };
}

/** Without the time that the visit has already. */
export function startsToMoveTo(world: World, { id }: Appointment, search: Search, date: string): number[] {
  const [booking] = world.tables.bookingsOf(id);
  const isCurrent = (start: number) => date === booking!.date && start === booking!.startInSeconds;
  return openForClients(world, search, date)
    .starts()
    .filter((start) => !isCurrent(start));
}

/** Who would serve the client then, and where. Nothing if that time has been taken. */
export const placeToMoveTo = (world: World, appointment: Appointment, date: string, start: number) => {
  const search = searchToMove(world, appointment);
  return search && openForClients(world, search, date).at(start)?.[0]?.[0];
};

/** With what the client holds for that day. */
function coveredOn(world: World, cart: Cart, date: string): Cart {
  const { tables } = world;
  const till = { tables, today: todayIn(world, tables.businesses.need(cart.businessId).timeZone).toString() };
  const valid = withValidBenefits(till, { ...cart, visitDate: date });
  return applyMemberships(
    till,
    valid,
    valid.items.flatMap(({ id, parent }) => (parent ? [] : id)),
  );
}

/** What the visit costs before and after a move, if that differs: its new hour or another colleague may cost more. */
export function priceChangeByMove(
  world: World,
  appointment: Appointment,
  { date, startInSeconds }: Pick<Booking, 'date' | 'startInSeconds'>,
): PriceChange | undefined {
  const { tables, clock } = world;
  const [booking] = tables.bookingsOf(appointment.id);
  const placed = placeToMoveTo(world, appointment, date, startInSeconds);
  if (!booking || !placed) return undefined;
  const before = cartOfAppointment(tables, appointment);
  const author = { tables, now: clock.now().toString(), isClient: true };
  const moved = cartAtTimeOf(author, before, { ...booking, ...placed, date });
  // On another day, nobody has come to it yet.
  const isCovered =
    usesBenefits(tables, { ...appointment, hasCome: undefined }) && isUnpaid(tables, appointment);
  const after = isCovered ? coveredOn(world, moved, date) : moved;
  const [from, price] = [priceCart(before).total, priceCart(after).total];
  return from === price ? undefined : { from, to: price };
}

/** Whether the time was still free. */
export function moveByClient(world: World, appointment: Appointment, date: string, start: number): boolean {
  const { tables } = world;
  const { id, businessId } = appointment;
  const placed = placeToMoveTo(world, appointment, date, start);
  const [booking] = tables.bookingsOf(id);
  if (!placed || !booking) return false;
  const author = { ...authorFor(world, businessId, null), isClient: true };
  const employeeRequested = booking.employeeRequested && placed.employeeId === booking.employeeId;
  const move = { ...placed, date, locationId: booking.locationId };
  moveBooking(author, booking, move, 'on_date', () => ({ employeeRequested }));
  world.publish({ table: 'bookings', businessId, ids: [booking.id] });
  world.publish({ table: 'appointments', businessId, ids: [id] });
  tellOfMove(world, id, 'on_date');
  return true;
}
