/*
 * Rebuilds visits as they were before a write by laying the former rows from its traces over the
 * current tables. Rows without a trace count as unchanged. The tables must therefore already hold
 * the result of the write.
 */
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Trace } from '#sandbox/world/traces.ts';

/** A visit with its services, at one moment. */
export interface WholeVisit {
  appointment: Appointment;
  bookings: readonly Booking[];
}

/** Without `was` it is new, without `is` it is gone. */
export interface ChangedVisit {
  was: WholeVisit | undefined;
  is: WholeVisit | undefined;
}

function rowsBefore<Row>(traces: readonly Trace[], table: 'appointments' | 'bookings') {
  const rows = new Map<string, Row | undefined>();
  for (const { table: own, before, after } of traces) {
    const { id } = (before ?? after)!;
    // The first trace of a row wins, so traces must come oldest first; later ones start from
    // states within the write. A new row is stored as undefined, which `has` tells from a row
    // without a trace.
    if (own.name === table && !rows.has(id)) rows.set(id, before as Row | undefined);
  }
  return rows;
}

const visitOf = (appointment: Appointment | undefined, bookings: readonly Booking[]) =>
  appointment && bookings.length ? { appointment, bookings } : undefined;

/** The visits that a write has changed, as they were before it and as they are now. */
export function changedVisits(tables: Tables, traces: readonly Trace[]): ChangedVisit[] {
  const appointments = rowsBefore<Appointment>(traces, 'appointments');
  const bookings = rowsBefore<Booking>(traces, 'bookings');
  const former = [...bookings.values()].filter((booking) => booking !== undefined);
  const formerOf = Map.groupBy(former, ({ appointmentId }) => appointmentId);
  const present = [...bookings.keys()].flatMap((id) => tables.bookings.get(id)?.appointmentId ?? []);
  // A service that goes from visit A to B brings in both, even if neither appointment has a trace:
  // A through `formerOf`, B through `present`.
  const ids = new Set([...appointments.keys(), ...formerOf.keys(), ...present]);
  return [...ids].map((id) => {
    const appointment = tables.appointments.get(id);
    const now = tables.bookingsOf(id);
    const untouched = now.filter((booking) => !bookings.has(booking.id));
    return {
      was: visitOf(appointments.has(id) ? appointments.get(id) : appointment, [
        ...untouched,
        ...(formerOf.get(id) ?? []),
      ]),
      is: visitOf(appointment, now),
    };
  });
}
