// The way back from a mistake: a visit that has been paid for or missed takes place after all.
import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { AppointmentActivity } from '#sandbox/model/appointmentActivity.ts';
import { labelFor } from '#sandbox/engines/calendar/labelFor.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { noteActivity } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { describeStart, tellClient, wayTo } from '#sandbox/engines/automatedMessages/tellClient.ts';
import type { Author } from '#sandbox/world/author.ts';

/** The orders that an appointment names. Without its sale, it can be checked out and moved. */
type Orders = Pick<Appointment, 'saleId' | 'salesOrderId' | 'refundedSaleId' | 'feeOrderId'>;

const NO_ORDERS: Orders = {
  saleId: undefined,
  salesOrderId: undefined,
  refundedSaleId: undefined,
  feeOrderId: undefined,
};

/**
 * Gives a visit the status back that it had before it ended. Its note stays as it is, and money that has gone back to
 * the client stays with them.
 */
export function reopenVisit(
  author: Pick<Author, 'tables' | 'publish' | 'now' | 'employeeId'>,
  { id, businessId, beforeEnd, version }: Appointment,
  type: AppointmentActivity['type'],
  orders = NO_ORDERS,
) {
  const { tables, publish } = author;
  const status = beforeEnd?.status ?? BOOKING_STATUS.CONFIRMED;
  // The label may have been deleted since.
  const label = tables.statusLabels.get(beforeEnd?.statusLabelId);
  const statusLabelId = label?.id ?? labelFor(tables, businessId, status);
  tables.appointments.change(id, {
    ...orders,
    status,
    statusLabelId,
    beforeEnd: undefined,
    version: version + 1,
  });
  const { name: statusName } = tables.statusLabels.need(statusLabelId);
  noteActivity(author, id, { type, ...(type === 'status_changed' && { details: { statusName } }) });
  publish({ table: 'bookings', businessId, ids: tables.bookingsOf(id).map((booking) => booking.id) });
}

/** The client, if a message such as "We missed you" reached them when the visit ended. It was wrong then. */
export function clientToldOfEnd(tables: Tables, appointment: Appointment) {
  const entries = tables.activityOfAppointment(appointment.id);
  const end = entries.findLastIndex(({ type }) => type === 'no_show' || type === 'completed');
  const client = readerOf(tables, appointment);
  const isTold = end >= 0 && entries.slice(end).some(({ type }) => type === 'notification');
  return isTold && wayTo(client) ? client : undefined;
}

export const tellOfReopening = (world: World, appointment: Appointment) =>
  tellClient(world, appointment, 'Please ignore our last message', (words) =>
    words.say(
      'please ignore our last message about your appointment on $1. We sent it by mistake.',
      describeStart(world.tables, appointment, words),
    ),
  );
