/*
 * Spreads online channels over visits that have a client, then gives one confirmed visit on
 * `day(6)` a channel of its own and files it in `cases`.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import { ONLINE_CHANNELS } from '#sandbox/salons/onlineChannels.ts';
import { dayKey } from '#sandbox/world/keys.ts';

export default {
  tables: ['appointments'],
  salons: ['main'],
  fill({ tables, business, day, cases }) {
    const visits = tables.appointments.where(
      ({ businessId, clientId }) => businessId === business.id && clientId !== null,
    );
    // Completed visits come first and all others second, so that each group gets its own even
    // spread.
    const [past, others] = [true, false].map((isOver) =>
      visits.filter(({ status }) => (status === 'COMPLETED') === isOver),
    );
    // Every second visit gets a channel: indexes 1, 3, 5, 7 and 9 take channels 0 to 4, and index
    // 11 starts again at 0.
    for (const some of [past!, others!])
      for (const [index, { id }] of some.entries())
        if (index % 2) tables.appointments.change(id, { channel: ONLINE_CHANNELS[((index - 1) / 2) % 5] });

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
