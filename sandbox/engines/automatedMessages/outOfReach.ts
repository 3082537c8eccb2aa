import { readerOf } from '#sandbox/engines/calendar/companions.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { CLIENT_NOTIFICATION_TYPE as TYPE, REMINDER_TYPES } from '#src/communication/wire.ts';
import { isSwitchedOn, waysTo } from './settings.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

const BEFORE_VISITS = [TYPE.CONFIRMATION, ...Object.values(REMINDER_TYPES)];

/** Whether the client hears nothing of a visit to come, because the business sends no text messages. */
export function needsTextMessages(world: World, appointment: Appointment): boolean {
  const { tables } = world;
  const client = readerOf(tables, appointment);
  if (!client?.mobileNumber || tables.clients.need(client.id).email) return false;
  // Whoever has typed an address for a client’s visit may be somebody else.
  if (client.typedEmail && !appointment.isClaimed) return false;
  const { sms, whatsapp } = client.notifications;
  const isToCome =
    !isFinalBookingStatus(appointment.status) &&
    startOf(tables, appointment).epochMilliseconds > world.clock.milliseconds;
  if (!isToCome || !(sms || whatsapp)) return false;
  const sent = BEFORE_VISITS.filter((type) => isSwitchedOn(tables, client.businessId, type));
  return sent.length > 0 && sent.every((type) => !waysTo(world, client, type, () => true).length);
}
