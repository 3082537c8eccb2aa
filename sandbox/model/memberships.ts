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
  /** What leads to its next period. Memberships that end by themselves have none. */
  renewalId?: string;
  /** The period before it. */
  renewsId?: string;
}

/** A recurring membership, of which each paid period is a `Membership` with a sale of its own. */
export interface MembershipRenewal {
  id: string;
  businessId: string;
  /** The secret of the page on which the client pays for the next period, or cancels. */
  token: string;
  /** The address that has got it. */
  sentTo: string | null;
  /** The client wants to be charged by themselves from now on, but not more than they know of. */
  card: { id: string; agreedPrice: string } | null;
  /** On which day somebody was asked to pay for what follows this last day. */
  asked: { lastDay: string; on: string } | null;
  endedAt: string | null;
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

/** Somebody has paused, resumed or canceled it, or it wasn’t paid for again. */
export interface MembershipEvent {
  id: string;
  businessId: string;
  membershipId: string;
  status: Membership['status'];
  note: string;
  employeeId: string | null;
  at: string;
  /** Who or what has canceled it, unless the team did. A card that was `declined` changes no status. */
  reason?: 'client' | 'unpaid' | 'declined';
}

export function createTables() {
  const membershipEvents = new Table<MembershipEvent>('membershipEvents');
  const memberships = new Table<Membership>('memberships');
  const membershipRenewals = new Table<MembershipRenewal>('membershipRenewals');
  const sessionMovements = new Table<SessionMovement>('sessionMovements');
  return {
    memberships,
    membershipsOfClient: memberships.by((membership) => membership.clientId),
    membershipsOf: memberships.by(ofBusiness),
    membershipsOfSale: memberships.by((membership) => membership.saleId),
    membershipsOfRenewal: memberships.by(({ renewalId }) => renewalId ?? ''),
    membershipRenewals,
    membershipRenewalsOf: membershipRenewals.by(ofBusiness),
    membershipRenewalsWithToken: membershipRenewals.by(({ token }) => token),
    membershipEvents,
    membershipEventsOf: membershipEvents.by((event) => event.membershipId),
    sessionMovements,
    sessionMovementsOf: sessionMovements.by((movement) => movement.membershipId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
