import { sendAbout } from '#sandbox/engines/appointmentActivity.ts';
import { describeStart, startOf } from '#sandbox/engines/protection/tellClient.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_CHANNEL, type ClientNotificationType } from '#src/communication/wire.ts';
import { waysTo } from './settings.ts';

interface Wording {
  subject: string;
  /** After the client's first name. */
  text: string;
  appointmentId?: string;
  /** A message that the clock has jumped over bears the time at which it was due. */
  at?: string;
}

/** Over each channel that the business has switched on and the client wants. Gives whether there was one. */
export function sendAutomated(
  world: World,
  client: Client | undefined,
  type: ClientNotificationType,
  { subject, text, appointmentId, at = world.clock.now().toString() }: Wording,
): boolean {
  const { tables } = world;
  const ways = waysTo(tables, client, type);
  if (!client || !ways.length) return false;
  const { id: clientId, businessId, firstName, lastName } = client;
  const whole = `${firstName}, ${text} ${tables.businesses.need(businessId).name}`;
  const ids = ways.map(({ channel, to }) => {
    const kind = channel === MESSAGE_CHANNEL.EMAIL ? 'email' : 'text';
    sendAbout(world, appointmentId ?? null, { kind, to, subject, text: whole });
    return tables.clientMessages.add({
      ...{ type, channel, clientId, businessId, to, subject, text: whole, createdAt: at },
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
  type: ClientNotificationType,
  wording: Wording,
) => sendAutomated(world, world.tables.clients.get(clientId), type, { ...wording, appointmentId });

/** Only what is still to come is confirmed. */
export function confirmAppointment(world: World, appointmentId: string) {
  const { tables, clock } = world;
  const appointment = tables.appointments.need(appointmentId);
  if (startOf(tables, appointment).epochMilliseconds <= clock.milliseconds) return;
  const repeats = appointment.seriesId ? ', with its repeats' : '';
  sendOfAppointment(world, appointment, 'CONFIRMATION', {
    subject: 'Your appointment is booked',
    text: `we expect you on ${describeStart(tables, appointment)}${repeats}.`,
  });
}
