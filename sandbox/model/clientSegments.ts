import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import type { Client } from './clients.ts';

/** Clients who have something in common. Who belongs to it is worked out, never stored. */
export interface ClientSegment {
  id: string;
  businessId: string;
  name: string;
  description: string;
  addedWithinDays: number;
}

export const isInSegment = (client: Client, { addedWithinDays: days }: ClientSegment, today: string) =>
  client.createdAt >= readDay(today).subtract({ days }).toString();

export function createTables() {
  const clientSegments = new Table<ClientSegment>('clientSegments');
  return { clientSegments, clientSegmentsOf: clientSegments.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
