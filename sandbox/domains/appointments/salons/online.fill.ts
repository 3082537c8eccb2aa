import type { Filling } from '#sandbox/salons/Filling.ts';
import { dayKey } from '#sandbox/world/keys.ts';

/** How the clients of every second past visit booked online. The others called or came by. */
const CHANNELS = ['book_now_link', 'quorvel_marketplace', 'book_now_link', 'social', 'marketing'] as const;

export default {
  tables: ['appointments'],
  salons: ['main'],
  fill({ tables, business, day, cases }) {
    const past = tables.appointments.where(
      ({ businessId, status, clientId }) =>
        businessId === business.id && status === 'COMPLETED' && clientId !== null,
    );
    for (const [index, { id }] of past.entries())
      if (index % 2) tables.appointments.change(id, { channel: CHANNELS[((index - 1) / 2) % 5] });

    const { id: locationId } = tables.locationsOf(business.id)[0]!;
    const booking = tables.bookingsAt(dayKey(locationId, day(6))).find(({ appointmentId }) => {
      const { status, clientId } = tables.appointments.need(appointmentId);
      const client = tables.clients.get(clientId);
      return status === 'CONFIRMED' && client?.email && client.notifications.email;
    });
    if (!booking) return;
    const { appointmentId, date } = booking;
    tables.appointments.change(appointmentId, { channel: 'quorvel_marketplace' });
    cases['booked online'] = { date, locationId, appointmentId, bookingIds: [booking.id] };
  },
} satisfies Filling;
