import { sendAbout } from '#sandbox/engines/appointmentActivity.ts';
import { describeStart, startOf } from '#sandbox/engines/protection/tellClient.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_CHANNEL, WHATSAPP_CARD, type WhatsappContent } from '#src/communication/wire.ts';
import { waysTo } from './settings.ts';
import { emailContentOf, type SentType, wordingOf, WORDINGS, writeMail } from './wording.ts';

interface Happening {
  /** After the client's first name. */
  text: string;
  appointmentId?: string;
  /** A message that the clock has jumped over bears the time at which it was due. */
  at?: string;
}

const whatsappCard = (name: string, text: string, business: string): WhatsappContent => ({
  language: 'en',
  templateTypes: { card: { type: WHATSAPP_CARD, body: '*{{name}}*, {{text}}', footer: '{{business}}' } },
  variables: { name, text, business },
});

/** Over each channel that the business has switched on and the client wants. Gives whether there was one. */
export function sendAutomated(
  world: World,
  client: Client | undefined,
  type: SentType,
  { text, appointmentId, at = world.clock.now().toString() }: Happening,
): boolean {
  const { tables } = world;
  const ways = waysTo(tables, client, type);
  if (!client || !ways.length) return false;
  const { id: clientId, businessId, firstName, lastName } = client;
  const { name: business } = tables.businesses.need(businessId);
  const greeting = `${firstName}, ${text}`;
  const mail = writeMail(emailContentOf(tables, businessId, type), greeting);
  const words = { subject: wordingOf(tables, businessId, type).subject, text: `${greeting} ${business}` };
  const contents = {
    [MESSAGE_CHANNEL.EMAIL]: mail.html,
    [MESSAGE_CHANNEL.SMS]: words.text,
    [MESSAGE_CHANNEL.WHATSAPP]: whatsappCard(firstName, text, business),
  };
  const ids = ways.map(({ channel, to }) => {
    const message =
      channel === MESSAGE_CHANNEL.EMAIL
        ? ({ kind: 'email', ...mail } as const)
        : ({ kind: 'text', ...words } as const);
    sendAbout(world, appointmentId ?? null, { ...message, to });
    return tables.clientMessages.add({
      ...{ type, channel, clientId, businessId, to, createdAt: at },
      subject: message.subject,
      content: contents[channel],
      id: tables.clientMessages.newId(businessId),
      name: `${firstName} ${lastName}`.trim(),
      appointmentId: appointmentId ?? null,
    }).id;
  });
  world.publish({ table: 'clientMessages', businessId, ids });
  return true;
}

/** To the client of an appointment; a walk-in hears nothing. */
export const sendOfAppointment = (
  world: World,
  { id: appointmentId, clientId }: Appointment,
  type: SentType,
  text: string,
) => sendAutomated(world, world.tables.clients.get(clientId), type, { text, appointmentId });

/** Only what is still to come is confirmed. */
export function confirmAppointment(world: World, appointmentId: string) {
  const { tables, clock } = world;
  const appointment = tables.appointments.need(appointmentId);
  if (startOf(tables, appointment).epochMilliseconds <= clock.milliseconds) return;
  const repeats = appointment.seriesId ? ', with its repeats' : '';
  const time = `${describeStart(tables, appointment)}${repeats}`;
  sendOfAppointment(world, appointment, 'CONFIRMATION', WORDINGS.CONFIRMATION.tell(time));
}
