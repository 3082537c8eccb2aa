import { Table } from '#sandbox/world/Table.ts';

/** A membership that a client has bought; on the wire a "paid plan instance". */
export interface Membership {
  id: string;
  businessId: string;
  clientId: string;
  /** What it was sold from. */
  templateId?: string;
  name: string;
  status: 'ACTIVE' | 'PAUSED' | 'CANCELLED' | 'EXPIRED';
  /** Null for every service. */
  pricingLevelIds: string[] | null;
  /** How many it came with; null is no limit. */
  sessions: number | null;
  /** Its last day. */
  validUntil: string | null;
}

/** One line of a membership's ledger. The sessions that are left are the sum of its lines. */
export interface SessionMovement {
  id: string;
  businessId: string;
  membershipId: string;
  quantity: number;
  reason: string;
  /** The sale behind it. */
  sourceId: string | null;
  at: string;
}

export function createTables() {
  const memberships = new Table<Membership>('memberships');
  const sessionMovements = new Table<SessionMovement>('sessionMovements');
  return {
    memberships,
    membershipsOfClient: memberships.by((membership) => membership.clientId),
    sessionMovements,
    sessionMovementsOf: sessionMovements.by((movement) => movement.membershipId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
