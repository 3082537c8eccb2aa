// Whoever drags a booking straight back has everything as it was: the wish for a colleague, the price, the other services.
import { reviseAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { isUnpaid } from '#sandbox/engines/prices/ledgers.ts';
import type { planMoves } from '#sandbox/engines/visits/reschedule.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Author } from '#sandbox/world/author.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';

const PLACE = ['date', 'startInSeconds', 'locationId', 'employeeId'] as const;
const STATUS = ['status', 'statusLabelId'] as const;

type Place = Pick<Booking, (typeof PLACE)[number] | 'resourceIds'> & { isInChosenRoom: boolean };

/** The visit before the last drop, if this one takes the booking back from there. */
function visitBefore(tables: Tables, { id, appointmentId }: Booking, to: Place) {
  const last = tables.lastDrops.get(id);
  const booking = last?.bookings.find((one) => one.id === id);
  const isBack =
    booking?.appointmentId === appointmentId &&
    last?.version === tables.appointments.need(appointmentId).version &&
    deepEqual(pick(booking, PLACE), pick(to, PLACE)) &&
    (!to.isInChosenRoom || deepEqual(booking.resourceIds, to.resourceIds));
  return isBack ? { ...last!, booking } : undefined;
}

/** For `settleDrop`: puts the rest of the visit back, and gives what the booking had. */
export function putBack(tables: Tables, booking: Booking, to: Place): Partial<Booking> | undefined {
  const last = visitBefore(tables, booking, to);
  if (!last) return undefined;
  const { appointment, bookings, order, booking: former } = last;
  const { locationId, date, id: excludeAppointmentId } = { ...former, id: appointment.id };
  const day = openDay(tables, { locationId, date, excludeAppointmentId });
  const areRoomsFree = former.resourceIds.every((room) => day.isResourceFree(room, former, []));
  // What has been paid since then stays at its price.
  const isOpen = isUnpaid(tables, tables.appointments.need(appointment.id));
  for (const other of bookings)
    if (other.id !== former.id)
      tables.bookings.change(other.id, {
        ...pick(other, [...PLACE, 'resourceIds']),
        ...(isOpen && pick(other, ['price'])),
      });
  if (isOpen) {
    tables.appointments.change(appointment.id, { purchaseOrderId: order?.id });
    if (order) tables.orders.change(order.id, pick(order, ['items', 'discounts']));
  }
  return {
    ...pick(former, ['employeeRequested']),
    ...(areRoomsFree && pick(former, ['resourceIds', 'areResourcesChosen'])),
    ...(isOpen && pick(former, ['price'])),
  };
}

/** Call it before a drop, and the returned function afterwards. */
export function rememberVisits(
  author: Author,
  plan: ReturnType<typeof planMoves>,
  { isInChosenRoom }: Pick<Place, 'isInChosenRoom'>,
) {
  const { tables } = author;
  const visits = plan.map(({ twin, changes }) => {
    const appointment = tables.appointments.need(twin.appointmentId);
    return {
      former: visitBefore(tables, twin, { ...twin, ...changes, isInChosenRoom })?.appointment,
      last: {
        id: twin.id,
        businessId: twin.businessId,
        appointment,
        bookings: tables.bookingsOf(appointment.id),
        order: tables.orders.get(appointment.purchaseOrderId),
      },
    };
  });
  return () => {
    for (const { former, last } of visits) {
      const { id, status, version } = tables.appointments.need(tables.bookings.need(last.id).appointmentId);
      // A service that has left its visit doesn't return to it.
      if (id !== last.appointment.id) tables.lastDrops.remove(last.id);
      else if (former && former.status !== status)
        tables.lastDrops.add({
          ...last,
          version: reviseAppointment(author, id, pick(former, STATUS)).version,
        });
      else tables.lastDrops.add({ ...last, version });
    }
  };
}
