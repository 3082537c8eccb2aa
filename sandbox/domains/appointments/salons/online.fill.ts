import type { Filling } from '#sandbox/salons/Filling.ts';
import { dayKey } from '#sandbox/world/keys.ts';

export default {
  tables: ['appointments'],
  salons: ['main'],
  fill({ tables, business, day, cases }) {
    const { id: locationId } = tables.locationsOf(business.id)[0]!;
    const booking = tables.bookingsAt(dayKey(locationId, day(6))).find(({ appointmentId }) => {
      const { status, clientId } = tables.appointments.need(appointmentId);
      const client = tables.clients.get(clientId);
      return status === 'CONFIRMED' && client?.email && client.notifications.email;
    });
    if (!booking) return;
    const { appointmentId, date } = booking;
    tables.appointments.change(appointmentId, { bookedOnline: true });
    cases['booked online'] = { date, locationId, appointmentId, bookingIds: [booking.id] };
  },
} satisfies Filling;
