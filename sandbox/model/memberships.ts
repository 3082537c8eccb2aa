import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { MembershipTemplate } from './prepaidTemplates.ts';
import type { Sold } from './soldPrepaid.ts';

/** A membership that a client has bought, with its own copy of the terms; on the wire a "paid plan instance". */
export interface Membership
  extends
    Sold,
    Pick<MembershipTemplate, 'name' | 'color' | 'type' | 'expirationPeriod' | 'termsAndConditions'> {
  clientId: string;
  /** The template that it was sold from. */
  templateId?: string;
  /** The status that somebody has set. Used up, expired and refunded are calculated: `membershipStatusOf`. */
  status: 'ACTIVE' | 'PAUSED' | 'CANCELLED';
  startsOn: string;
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

/** Somebody has paused, resumed or canceled it. */
export interface MembershipEvent {
  id: string;
  businessId: string;
  membershipId: string;
  status: Membership['status'];
  note: string;
  employeeId: string | null;
  at: string;
}

export function createTables() {
  const membershipEvents = new Table<MembershipEvent>('membershipEvents');
  const memberships = new Table<Membership>('memberships');
  const sessionMovements = new Table<SessionMovement>('sessionMovements');
  return {
    memberships,
    membershipsOfClient: memberships.by((membership) => membership.clientId),
    membershipsOf: memberships.by(ofBusiness),
    membershipsOfSale: memberships.by((membership) => membership.saleId),
    membershipEvents,
    membershipEventsOf: membershipEvents.by((event) => event.membershipId),
    sessionMovements,
    sessionMovementsOf: sessionMovements.by((movement) => movement.membershipId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
