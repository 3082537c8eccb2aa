// What a drop on the calendar does besides moving the booking, for the question before it.
import { allWaysTo } from '#sandbox/engines/automatedMessages/tellClient.ts';
import { waysTo } from '#sandbox/engines/automatedMessages/settings.ts';
import { visitsToCome } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { readerOf, whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import { isAtOnce, openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { tellUnheard } from '#sandbox/engines/visits/tellUnheard.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import { rehearse } from '#sandbox/world/rehearse.ts';
import type { SentMessage } from '#sandbox/world/World.ts';
import { type DropConflict, type DropEffects, isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** The client’s other services that begin to overlap with this one. */
function isClientBooked({ tables }: Visit, booking: Booking, former: Booking, seenIds: readonly string[]) {
  // The booking's own appointment names the client, so for a booking that has already been dropped
  // into another visit, that visit's client counts.
  const { clientId } = tables.appointments.need(booking.appointmentId);
  const isWith = (one: Booking, other: Booking) => one.date === other.date && isAtOnce(one, other);
  // An appointment without a client yields no candidates, so the answer is false. An overlap that
  // was already there is not reported: if a 10:00 to 11:00 booking already ran into another at
  // 10:30, dropping it at 10:15 on the same day adds nothing.
  return (clientId === null ? [] : tables.latestAppointmentsOfClient(clientId))
    .filter(({ status }) => !isCancelledOrNoShow(status))
    .flatMap(({ id }) => tables.bookingsOf(id))
    .filter(({ id }) => id !== booking.id && !seenIds.includes(id))
    .some((other) => isWith(booking, other) && !isWith(former, other));
}

/** Whoever drops a booking beside others that they see knows what they do: `seenIds` are no news. */
function conflictsOf(
  visit: Visit,
  booking: Booking,
  former: Booking,
  seenIds: readonly string[],
): DropConflict[] {
  const { tables } = visit;
  const { id, appointmentId, locationId, date, employeeId, resourceIds } = booking;
  const { service } = serviceOf(tables, booking.pricingLevelId);
  // The other services of the same visit are handed over separately, because openDay is told to
  // leave out the whole appointment.
  const others = tables
    .bookingsOf(appointmentId)
    .filter((one) => one.id !== id && one.date === date && !seenIds.includes(one.id));
  // An id that no longer has a booking gives an empty list here, and flatMap drops it.
  const freed = seenIds.flatMap((seen) => tables.bookings.get(seen)?.appointmentId ?? []);
  const day = openDay(tables, { locationId, date, excludeAppointmentId: appointmentId, freed });
  const member = tables.employees.get(employeeId);
  const client = tables.clients.get(tables.appointments.need(appointmentId).clientId);
  // A colleague who already had the booking raises no question, even if the service isn't on their
  // list. Without a member the last comparison is with undefined, so it is false too.
  const isStranger =
    service.employeeRequired &&
    employeeId !== former.employeeId &&
    member?.serviceIds.includes(service.id) === false;
  const types: DropConflict['type'][] = [
    ...(isStranger ? (['SERVICE_NOT_PROVIDED'] as const) : []),
    ...day.conflictsOf(service, booking, others),
    ...(isClientBooked(visit, booking, former, seenIds) ? (['CLIENT_BOOKED'] as const) : []),
  ];
  // One type can give several conflicts: two occupied rooms become two entries, each with its
  // room's name. A closed location has nobody to name, hence the empty text. CLIENT_BOOKED arises
  // only where the appointment has a clientId, and whatever is left at the end concerns the
  // member.
  const namesOf = (type: DropConflict['type']) => {
    if (type === 'LOCATION_CLOSED') return [''];
    if (type === 'OUTSIDE_SERVICE_SCHEDULE') return [service.name];
    if (type === 'CLIENT_BOOKED') return [clientNames(visit)(client!)];
    if (type !== 'RESOURCE_UNAVAILABLE') return [fullNameOf(member!)];
    return resourceIds
      .filter((room) => !day.isResourceFree(room, booking, others))
      .map((room) => tables.resources.need(room).name);
  };
  return types.flatMap((type) => namesOf(type).map((name) => ({ type, name })));
}

/** `seenIds` are the bookings that the person sees where they drop this one. */
export function rehearseDrop(
  visit: Visit,
  booking: Booking,
  drop: () => void,
  seenIds: readonly string[],
): DropEffects {
  const { world, tables } = visit;
  const appointment = tables.appointments.need(booking.appointmentId);
  // Reader, name, addresses and the old prices are all read before the rehearsal, since the drop
  // may change the same tables.
  const readerId = whoHearsOf(tables, appointment);
  const reader = readerOf(tables, appointment, readerId);
  const name = reader && clientNames(visit)(tables.clients.need(readerId!));
  const addresses = allWaysTo(reader).map(({ to }) => to);
  const isReached = (messages: readonly SentMessage[]) => messages.some(({ to }) => addresses.includes(to));
  const { places } = cartOfAppointment(tables, appointment);
  // A visit that doesn't exist costs '0', so a missing former visit can be passed in as it is.
  const priceOf = (visits: readonly (Appointment | undefined)[]) =>
    sumOf(
      visits.map((one) => (one ? priceOfVisit(tables, one) : '0')),
      places,
    );
  // It may return to the visit that it has left.
  const former = tables.appointments.get(tables.lastDrops.get(booking.id)?.appointment.id);
  const [own, ofFormer] = [priceOf([appointment]), priceOf([former])];

  return rehearse(world, drop, ({ traces, messages }) => {
    const dropped = tables.bookings.need(booking.id);
    const isParted = dropped.appointmentId !== appointment.id;
    const isBack = isParted && dropped.appointmentId === former?.id;
    // A booking that returns to its former visit changes two existing visits, so both old prices
    // count: with 30 here and 50 there, the comparison starts at 80. In other cases only its own
    // visit is the starting point.
    const from = isBack ? sumOf([own, ofFormer], places) : own;
    // The set keeps a visit from being counted twice when the booking stays in it.
    const ids = new Set([appointment.id, dropped.appointmentId]);
    const to = priceOf([...ids].map((id) => tables.appointments.get(id)));
    const isAsked = isReached(messages.filter(({ text }) => text.includes('/confirm/')));
    // The length is taken before tellUnheard runs, so that the slice below holds just the messages
    // which that call adds.
    const count = world.outbox.length;
    tellUnheard(world, [...traces]);
    // The client may wish to know of another price, and of the later visits of a series.
    const isNews =
      from !== to ||
      (appointment.seriesId !== null &&
        (['date', 'startInSeconds', 'locationId'] as const).some((key) => dropped[key] !== booking[key]));
    // Even if no message goes out during the rehearsal, the name is given when the change is news,
    // a visit is still to come and the reader can be reached about a 'RESCHEDULE'.
    const isTold =
      isReached(world.outbox.slice(count)) ||
      (isNews &&
        visitsToCome(world, tables.appointments.need(dropped.appointmentId)).length > 0 &&
        waysTo(world, reader, 'RESCHEDULE').length > 0);
    // Both sums went through sumOf with the same places, so equal amounts can be compared as text.
    // The booking as it was before the drop serves as the former one for the conflicts.
    return {
      price: from === to ? undefined : { from, to },
      told: isTold ? name : undefined,
      asked: isAsked ? name : undefined,
      conflicts: conflictsOf(visit, dropped, booking, seenIds),
    };
  });
}
