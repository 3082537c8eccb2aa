// Whoever books online can type another’s name and number with an email address of their own. The salon then finds that
// record when the other calls, so the address only counts for what was booked with it.
import { isSameAddress } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';

/** Not by the salon, nor in a talk with the receptionist, nor for whoever has the visit now. */
const isBookedOnPage = ({ channel, saveKey }: Appointment) => channel !== undefined && saveKey !== undefined;

const isBookedWithRecord = (visit: Appointment) =>
  isBookedOnPage(visit) && !(visit.isClaimed && visit.typedEmail);

/** Until its reader has answered, or has come to a visit that was booked with it, it may be a stranger’s. */
export function hasUnprovenEmail(
  { latestAppointmentsOfClient }: Tables,
  { id, email, unprovenEmail }: Client,
): boolean {
  if (unprovenEmail === undefined || !isSameAddress(unprovenEmail, email ?? '')) return false;
  return !latestAppointmentsOfClient(id).some(
    (visit) => visit.status === 'COMPLETED' && isBookedWithRecord(visit),
  );
}

/** The client as the salon may write to them, about that visit or anything else. */
export const asReached = (tables: Tables, client: Client, visit?: Appointment): Client =>
  hasUnprovenEmail(tables, client) && !(visit && isBookedWithRecord(visit))
    ? { ...client, email: null }
    : client;
