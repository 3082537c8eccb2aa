// Sold memberships. Their sessions go with the items that they cover: see `moveLedgers`.
import type { Counter } from '#sandbox/engines/orders/counter.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Till } from '#sandbox/engines/prices/discounts.ts';
import { sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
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

/** It doesn't end during a pause. */
export function membershipStatusOf({ tables, today }: Till, membership: Membership): SoldMembershipStatus {
  const withdrawal = withdrawalOf(tables, membership);
  if (withdrawal) return `${withdrawal.reason}_sale`;
  if (membership.status === 'CANCELLED') return 'cancelled';
  if (sessionsOf(tables, membership) <= 0) return 'used';
  if (membership.status === 'PAUSED') return 'paused';
  return (membership.validUntil ?? today) < today ? 'expired' : 'active';
}

/** Its last day, later by the days of the pause that ends today. */
function lastDayAfterPause({ tables, today }: Till, { id, businessId, validUntil }: Membership) {
  const paused = tables.membershipEventsOf(id).findLast(({ status }) => status === 'PAUSED');
  if (!paused || !validUntil) return validUntil;
  const pausedOn = dayOnClock(tables.businesses.need(businessId))(paused.at);
  return Temporal.PlainDate.from(validUntil)
    .add(Temporal.PlainDate.from(pausedOn).until(today, { largestUnit: 'days' }))
    .toString();
}

/** Pauses, resumes or cancels it, and writes that into its history. */
export function setMembershipStatus(
  counter: Counter,
  membership: Membership,
  status: Membership['status'],
  note: string,
): Membership {
  const { tables, now, employeeId, publish } = counter;
  const { id: membershipId, businessId } = membership;
  const isResumed = membership.status === 'PAUSED' && status === 'ACTIVE';
  const validUntil = isResumed ? lastDayAfterPause(counter, membership) : membership.validUntil;
  const id = tables.membershipEvents.newId(businessId);
  tables.membershipEvents.add({ id, businessId, membershipId, status, note, employeeId, at: now });
  const changed = tables.memberships.change(membershipId, { status, validUntil });
  publish({ table: 'memberships', businessId, ids: [membershipId] });
  return changed;
}
