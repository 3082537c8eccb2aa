// What clients have already been told, so that a new rule doesn't tell them again.
import { whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { ClientMessage } from '#sandbox/model/automatedMessages.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type ClientNotificationType, isReminder } from '#src/communication/wire.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

export const hasHeard = (
  tables: Tables,
  clientId: string,
  type: ClientNotificationType,
  since = 0,
  isIt: (message: ClientMessage) => boolean = () => true,
) =>
  tables
    .clientMessagesOf(clientId)
    .some((message) => message.type === type && Date.parse(message.createdAt) > since && isIt(message));

/** Messages from before occasions were noted count for any. */
export const isFor =
  (occasion: string) =>
  ({ occasions }: Pick<ClientMessage, 'occasions'>) =>
    occasions?.includes(occasion) ?? true;

/** By the clock: in another time zone it is still the same visit, but one that has moved isn't. */
export const timeOfVisit = (tables: Tables, appointment: Appointment) =>
  startOf(tables, appointment).toPlainDateTime().toString();

/** Whether this reminder isn't needed any more, because it or a later one has been sent. */
export function isReminded(
  tables: Tables,
  appointment: Appointment,
  type: ClientNotificationType,
  dueAt: number,
) {
  const isForVisit = isFor(timeOfVisit(tables, appointment));
  return tables
    .clientMessagesOf(whoHearsOf(tables, appointment) ?? '')
    .some(
      (message) =>
        message.appointmentId === appointment.id &&
        isForVisit(message) &&
        (message.type === type || (isReminder(message.type) && Date.parse(message.createdAt) >= dueAt)),
    );
}
