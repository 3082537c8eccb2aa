import type { Filling } from '#sandbox/salons/Filling.ts';
import { describeStart, startOf } from '#sandbox/engines/protection/tellClient.ts';

const DAYS = 14;
const DAY = 86_400_000;

/** What clients have got about the visits of the last days. */
export default {
  tables: ['clientMessages'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business, today, now: seconds }) {
    // As the salon opened: what has happened since was sent by itself.
    const midnight = Temporal.PlainDate.from(today).toZonedDateTime(business.timeZone);
    const now = midnight.epochMilliseconds + seconds * 1000;
    const recent = tables.appointments.where(
      ({ businessId, clientId, saveKey }) => businessId === business.id && clientId !== null && !saveKey,
    );
    for (const appointment of recent) {
      const client = tables.clients.get(appointment.clientId);
      if (!client?.email || !client.notifications.email) continue;
      const start = startOf(tables, appointment).epochMilliseconds;
      if (start < now - DAYS * DAY || start > now + DAY) continue;
      const time = describeStart(tables, appointment);
      const wordings = [
        [
          Date.parse(appointment.createdAt),
          'CONFIRMATION',
          'Your appointment is booked',
          `we expect you on ${time}.`,
        ],
        [
          start - DAY,
          'REMINDER_1',
          'Your appointment is coming up',
          `we look forward to seeing you on ${time}.`,
        ],
      ] as const;
      for (const [at, type, subject, text] of wordings) {
        if (at > now || at < Date.parse(appointment.createdAt)) continue;
        tables.clientMessages.add({
          ...{ type, subject, businessId: business.id, clientId: client.id, appointmentId: appointment.id },
          id: tables.clientMessages.newId(business.id),
          channel: 'EMAIL',
          to: client.email,
          name: `${client.firstName} ${client.lastName}`.trim(),
          text: `${client.firstName}, ${text} ${business.name}`,
          createdAt: new Date(at).toISOString(),
        });
      }
    }
  },
} satisfies Filling;
