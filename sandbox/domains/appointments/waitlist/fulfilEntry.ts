import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';

/** Checks the entry before an appointment is written. Returns a function that marks it as booked afterwards. */
export function readEntryToFulfil({ world, tables, own }: Visit, entryId: string | null | undefined) {
  const entry = entryId ? own(tables.waitlistEntries, entryId) : undefined;
  if (entry?.appointmentId)
    throw new Refusal(409, 'This waitlist entry has already been booked.', { code: 'WAITLIST_ENTRY_BOOKED' });
  return ({ id: appointmentId, clientId, businessId }: Appointment) => {
    if (!entry || entry.deletedAt || entry.clientId !== clientId) return;
    tables.waitlistEntries.change(entry.id, { appointmentId });
    world.publish({ table: 'waitlistEntries', businessId, ids: [entry.id] });
  };
}
