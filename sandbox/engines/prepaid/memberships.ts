// Sold memberships. Their sessions go with the items that they cover: see `moveLedgers`.
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import type { SoldMembershipStatus } from '#src/checkout/wire.ts';
import { addDays, daysAfter, latestPeriodOf, periodBefore } from '#sandbox/engines/prices/periods.ts';
import { lastDayOf, soldIn, withdrawalOf, type Purchase } from '#sandbox/engines/prices/sold.ts';
import type { Author, Till } from '#sandbox/world/author.ts';

export type MembershipTerms = Pick<
  MembershipTemplate,
  'name' | 'color' | 'type' | 'expirationPeriod' | 'sessions' | 'pricingLevelIds' | 'termsAndConditions'
> & { id?: string };

/** The demo's past was sold without renewals, as was everything before there were any. */
function openRenewal({ tables, world }: Author, businessId: string): string | undefined {
  if (!world) return undefined;
  const id = tables.membershipRenewals.newId(businessId);
  const blank = { sentTo: null, card: null, asked: null, endedAt: null };
  return tables.membershipRenewals.add({ ...blank, id, businessId, token: crypto.randomUUID() }).id;
}

/** Bought again while it can be renewed, it goes on. */
export function issueMembership(author: Author, purchase: Purchase, terms: MembershipTerms): Membership {
  const { tables, today, now, publish } = author;
  const { id: saleId, businessId, clientId } = purchase.sale;
  const { name, color, type, expirationPeriod, sessions, pricingLevelIds, termsAndConditions } = terms;
  if (!clientId) throw refusedOrder('ITEM_UNAVAILABLE', 'Add a client before you sell a membership.');
  const isRecurring = type === 'recurring';
  const { renewsId } = purchase.item;
  const earlier = isRecurring
    ? periodBefore(author, clientId, { templateId: terms.id, renewsId })
    : undefined;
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
    id: purchase.item.issuedId ?? tables.memberships.newId(businessId),
    templateId: terms.id,
    status: 'ACTIVE',
    ...(earlier
      ? daysAfter(author, earlier, expirationPeriod)
      : { startsOn: today, validUntil: lastDayOf(today, expirationPeriod) }),
    renewsId: earlier?.id,
    renewalId: earlier?.renewalId ?? (isRecurring ? openRenewal(author, businessId) : undefined),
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

/** Canceled by whoever, a membership that renews holds until the last day that is paid. */
function hasRunOut({ tables, today }: Pick<Till, 'tables' | 'today'>, membership: Membership) {
  const renewal = tables.membershipRenewals.get(membership.renewalId);
  return (
    Boolean(renewal?.endedAt) &&
    membership.status !== 'PAUSED' &&
    (membership.validUntil ?? today) < today &&
    latestPeriodOf(tables, renewal!)?.id === membership.id
  );
}

/** It doesn't end during a pause. */
export function membershipStatusOf({ tables, today }: Till, membership: Membership): SoldMembershipStatus {
  const withdrawal = withdrawalOf(tables, membership);
  if (withdrawal) return `${withdrawal.reason}_sale`;
  if (membership.status === 'CANCELLED' || hasRunOut({ tables, today }, membership)) return 'cancelled';
  // Without sessions, a pause still keeps a membership from being renewed.
  if (membership.status === 'PAUSED' && membership.renewalId) return 'paused';
  if (sessionsOf(tables, membership) <= 0) return 'used';
  if (membership.status === 'PAUSED') return 'paused';
  if ((membership.validUntil ?? today) < today) return 'expired';
  return membership.renewsId && membership.startsOn > today ? 'inactive' : 'active';
}

/** Whether the client can use it, if only after a pause or from its first day. */
export const isMembershipValid = (till: Till, membership: Membership) =>
  ['inactive', 'active', 'paused'].includes(membershipStatusOf(till, membership));

/** Later by the days of the pause that ends today. A period that was paid for in advance begins later, too. */
function daysAfterPause({ tables, today }: Till, { id, businessId, startsOn, validUntil }: Membership) {
  const paused = tables.membershipEventsOf(id).findLast(({ status }) => status === 'PAUSED');
  if (!paused || !validUntil) return {};
  const pausedOn = dayOnClock(tables.businesses.need(businessId))(paused.at);
  // It was over by then, and the next period may have begun.
  if (validUntil < pausedOn) return {};
  const { days } = Temporal.PlainDate.from(pausedOn).until(today, { largestUnit: 'days' });
  return {
    startsOn: startsOn > pausedOn ? addDays(startsOn, days) : startsOn,
    validUntil: addDays(validUntil, days),
  };
}

/** With what was paid for in advance: a membership is paused as a whole. */
export function periodsWith({ tables, today }: Till, membership: Membership): Membership[] {
  const { id, renewalId = '' } = membership;
  const others = tables
    .membershipsOfRenewal(renewalId)
    .filter((one) => one.id !== id && !withdrawalOf(tables, one))
    .filter(({ status, validUntil }) => status === 'PAUSED' || (validUntil ?? today) >= today);
  return [membership, ...others];
}

/** Pauses, resumes or cancels it, and writes that into its history. */
export function setMembershipStatus(
  author: Author,
  membership: Membership,
  status: Membership['status'],
  note: string,
): Membership {
  const { tables, now, employeeId, publish } = author;
  const { id: membershipId, businessId } = membership;
  const isResumed = membership.status === 'PAUSED' && status === 'ACTIVE';
  const later = isResumed ? daysAfterPause(author, membership) : {};
  const id = tables.membershipEvents.newId(businessId);
  tables.membershipEvents.add({ id, businessId, membershipId, status, note, employeeId, at: now });
  const changed = tables.memberships.change(membershipId, { status, ...later });
  publish({ table: 'memberships', businessId, ids: [membershipId] });
  return changed;
}
