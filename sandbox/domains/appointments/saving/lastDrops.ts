// Whoever drags a booking straight back has everything as it was: the wish for a colleague, the price, the other services.
import { reviseAppointment, watchAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { followAppointment, leaveOtherCarts } from '#sandbox/engines/orders/followAppointment.ts';
import { isUnpaid } from '#sandbox/engines/prices/ledgers.ts';
import type { planMoves } from '#sandbox/engines/visits/reschedule.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Author } from '#sandbox/world/author.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';

const PLACE = ['date', 'startInSeconds', 'locationId', 'employeeId'] as const;
const STATUS = ['status', 'statusLabelId'] as const;

type Place = Pick<Booking, (typeof PLACE)[number] | 'resourceIds'> & { isInChosenRoom: boolean };

/** The visit before the last drop, if this one takes the booking back to where it was and nobody has changed it since. */
function visitBefore(tables: Tables, { id, appointmentId }: Booking, to: Place) {
  const last = tables.lastDrops.get(id);
  const booking = last?.bookings.find((one) => one.id === id);
  if (!last || !booking) return undefined;
  const { appointment, version, parted = { id: appointment.id, version } } = last;
  const isBack =
    parted.id === appointmentId &&
    tables.appointments.get(parted.id)?.version === parted.version &&
    tables.appointments.get(appointment.id)?.version === version &&
    deepEqual(pick(booking, PLACE), pick(to, PLACE)) &&
    (!to.isInChosenRoom || deepEqual(booking.resourceIds, to.resourceIds));
  return isBack ? { ...last, booking } : undefined;
}

/**
 * A service that has left its visit for another day joins the others again, unless there is money or a request to the
 * client that would have to be shared out anew.
 */
export function rejoinVisit(author: Author, booking: Booking, to: Place): Booking | undefined {
  const { tables } = author;
  const last = visitBefore(tables, booking, to);
  if (!last?.parted) return undefined;
  const [visit, own] = [last.appointment.id, last.parted.id].map((id) => tables.appointments.need(id));
  const isBound = ({ id, seriesId, salesOrderId }: Appointment) =>
    seriesId ?? salesOrderId ?? tables.appliedProtections.get(id) ?? tables.depositsOf(id)[0];
  if (isBound(visit!) || isBound(own!)) return undefined;

  const noteChanges = watchAppointment(author, visit!.id);
  const updateCarts = followAppointment(author, visit!);
  leaveOtherCarts(author, [own!.id]);
  for (const one of last.bookings) tables.bookings.change(one.id, one);
  if (last.order)
    tables.orders.change(last.order.id, pick(last.order, ['items', 'discounts', 'serviceCharges', 'tips']));
  for (const { id } of tables.formRequestsOfAppointment(own!.id))
    tables.formRequests.change(id, { appointmentId: visit!.id });
  tables.appointments.remove(own!.id);
  tables.appointments.change(visit!.id, { version: visit!.version + 1 });
  tables.lastDrops.remove(booking.id);
  noteChanges();
  updateCarts();
  return tables.bookings.need(booking.id);
}

/** For `settleDrop`: puts the rest of the visit back, and gives what the booking had. */
export function putBack(tables: Tables, booking: Booking, to: Place): Partial<Booking> | undefined {
  const last = visitBefore(tables, booking, to);
  if (!last || last.parted) return undefined;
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
      const { id, status } = tables.appointments.need(tables.bookings.need(last.id).appointmentId);
      const isParted = id !== last.appointment.id;
      if (!isParted && former && former.status !== status)
        reviseAppointment(author, id, pick(former, STATUS));
      const versionOf = (one: string) => tables.appointments.need(one).version;
      tables.lastDrops.add({
        ...last,
        version: versionOf(last.appointment.id),
        ...(isParted && { parted: { id, version: versionOf(id) } }),
      });
    }
  };
}
