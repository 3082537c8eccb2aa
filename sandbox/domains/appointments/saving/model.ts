import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Order } from '#sandbox/model/orders.ts';
import { Table } from '#sandbox/world/Table.ts';

/** A visit as it was before one of its services was dropped elsewhere, for whoever drags that straight back. */
interface LastDrop {
  /** That of the booking. */
  id: string;
  businessId: string;
  appointment: Appointment;
  /** The visit's version since the drop. With another one, somebody has changed it in the meantime. */
  version: number;
  /** The same of the visit of its own that the booking has since then, if it has left the others. */
  parted?: { id: string; version: number };
  bookings: Booking[];
  order: Order | undefined;
}

export const createTables = () => ({ lastDrops: new Table<LastDrop>('lastDrops') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
