/*
 * Writes the mails that clients would have received about their visits, using the same engines
 * that word and render automated messages. Each appointment near the present yields up to three
 * moments, and those that had already passed become rows in `clientMessages`. Copies of these rows
 * then make up the requested volume, and one foreign mail is added at the end. Without a first
 * message, neither the copies nor the foreign mail are made.
 */
import { timeOfVisit } from '#sandbox/engines/automatedMessages/heard.ts';
import { tellOfVisits } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { telling } from '#sandbox/engines/automatedMessages/wording.ts';
import { writeMessages } from '#sandbox/engines/automatedMessages/write.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

const DAYS = 14;

/**
 * A fixed 24 hours in milliseconds, so a reminder goes out exactly that long before the visit even
 * when the clocks change in between.
 */
const DAY = 86_400_000;

/** A mail with a foreign template and the scripts that come with it, none of which may run in the preview. */
const FOREIGN_MAIL = `<!doctype html>
<html>
<body>
<div style="height:100%;font:16px/1.6 Georgia,serif">
<img alt="Spring flowers" src="data:image/png;base64,bm90aGluZw==" onerror="parent.document.title='The mail ran'">
<script>parent.document.title = 'The mail ran';</script>
<h1>Spring is here</h1>
${'<p>New colours, longer evenings and a fresh cut: our diary is open for April and May. Come and see us.</p>\n'.repeat(14)}
<p>The last line of the letter</p>
</div>
</body>
</html>`;

/** What clients have got about the visits of the last days. */
export default {
  tables: ['clientMessages'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business, today, now: seconds, counts }) {
    // Only messages from before the salon opened; later ones have been sent automatically.
    const midnight = Temporal.PlainDate.from(today).toZonedDateTime(business.timeZone);
    // The seconds count from midnight in the salon's own time zone, not from midnight UTC.
    const now = midnight.epochMilliseconds + seconds * 1000;
    const recent = tables.appointments.where(
      ({ businessId, clientId, saveKey }) => businessId === business.id && clientId !== null && !saveKey,
    );
    const words = clientWords(tables, business.id);
    for (const appointment of recent) {
      const client = tables.clients.get(appointment.clientId);
      if (!client?.email || !client.notifications.email) continue;
      const start = startOf(tables, appointment).epochMilliseconds;
      // A visit more than a day ahead is skipped altogether, its confirmation included.
      if (start < now - DAYS * DAY || start > now + DAY) continue;
      const booked = Date.parse(appointment.createdAt);
      const moments = [
        // Every now and then somebody books because of a message.
        ...(Number(appointment.id) % 12 ? [] : ([[booked - 2 * DAY, 'LAPSED_CLIENTS']] as const)),
        [booked, 'CONFIRMATION'],
        [start - DAY, 'REMINDER_1'],
      ] as const;
      for (const [at, type] of moments) {
        // Leaves out what is still to come, and a reminder that would precede its booking: for a
        // visit booked at 10:00 for 15:00 the same day, it would have been due at 15:00 the day
        // before.
        if (at > now || (type === 'REMINDER_1' && at < booked)) continue;
        // Only the mail is kept, as each row here is of the `EMAIL` channel.
        const { mail } = writeMessages(tables, business.id, type, {
          firstName: client.firstName,
          text: (type === 'LAPSED_CLIENTS' ? telling(type) : tellOfVisits(tables, type, [appointment]))(
            words,
          ),
        });
        tables.clientMessages.add({
          type,
          subject: mail.subject,
          businessId: business.id,
          clientId: client.id,
          appointmentId: appointment.id,
          ...(type === 'REMINDER_1' && { occasions: [timeOfVisit(tables, appointment)] }),
          id: tables.clientMessages.newId(business.id),
          channel: 'EMAIL',
          to: client.email,
          name: fullNameOf(client),
          content: mail.html,
          createdAt: new Date(at).toISOString(),
        });
      }
    }
    const sent = tables.clientMessages.where(({ businessId }) => businessId === business.id);
    const [message] = sent;
    // Further, older messages for measurements, hundreds in each second, as campaigns send them.
    for (let index = sent.length; message && index < (counts.clientMessages ?? 0); index++)
      tables.clientMessages.add({
        ...sent[index % sent.length]!,
        id: tables.clientMessages.newId(business.id),
        createdAt: new Date(now - (DAYS + Math.ceil(index / 300)) * DAY).toISOString(),
      });
    if (message)
      tables.clientMessages.add({
        ...message,
        id: tables.clientMessages.newId(business.id),
        type: 'REMINDER_TO_REBOOK',
        subject: 'Spring is here',
        content: FOREIGN_MAIL,
        appointmentId: null,
      });
  },
} satisfies Filling;
