// Sold memberships. Their sessions go with the items that they cover: see `moveLedgers`.
import type { Counter } from '#sandbox/engines/orders/counter.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Till } from '#sandbox/engines/prices/discounts.ts';
import { sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { SoldMembershipStatus } from '#src/checkout/wire.ts';
import { lastDayOf, soldIn, withdrawalOf, type Purchase } from './sold.ts';

export type MembershipTerms = Pick<
  MembershipTemplate,
  'name' | 'color' | 'type' | 'expirationPeriod' | 'sessions' | 'pricingLevelIds' | 'termsAndConditions'
> & { id?: string };

export function issueMembership(counter: Counter, purchase: Purchase, terms: MembershipTerms): Membership {
  const { tables, today, now, publish } = counter;
  const { id: saleId, businessId, clientId } = purchase.sale;
  const { name, color, type, expirationPeriod, sessions, pricingLevelIds, termsAndConditions } = terms;
  if (!clientId) throw refusedOrder('ITEM_UNAVAILABLE', 'Add a client before you sell a membership.');
  const membership = tables.memberships.add({
    ...soldIn(purchase),
    clientId,
    name,
    color,
    type,
    expirationPeriod,
    sessions,
    pricingLevelIds,
    termsAndConditions,
    id: tables.memberships.newId(businessId),
    templateId: terms.id,
    status: 'ACTIVE',
    startsOn: today,
    validUntil: lastDayOf(today, expirationPeriod),
  });
  tables.sessionMovements.add({
    id: tables.sessionMovements.newId(businessId),
    businessId,
    membershipId: membership.id,
    quantity: sessions ?? 0,
    reason: 'bought',
    sourceId: saleId,
    at: now,
  });
  publish({ table: 'memberships', businessId, ids: [membership.id] });
  return membership;
}

export function membershipStatusOf({ tables, today }: Till, membership: Membership): SoldMembershipStatus {
  const withdrawal = withdrawalOf(tables, membership);
  if (withdrawal) return `${withdrawal.reason}_sale`;
  if (membership.status === 'CANCELLED') return 'cancelled';
  if (sessionsOf(tables, membership) <= 0) return 'used';
  if ((membership.validUntil ?? today) < today) return 'expired';
  return membership.status === 'PAUSED' ? 'paused' : 'active';
}

/** Pauses, resumes or cancels it, and writes that into its history. */
export function setMembershipStatus(
  { tables, now, employeeId, publish }: Counter,
  { id: membershipId, businessId }: Membership,
  status: Membership['status'],
  note: string,
): Membership {
  const id = tables.membershipEvents.newId(businessId);
  tables.membershipEvents.add({ id, businessId, membershipId, status, note, employeeId, at: now });
  const changed = tables.memberships.change(membershipId, { status });
  publish({ table: 'memberships', businessId, ids: [membershipId] });
  return changed;
}
