// Recurring memberships: which of their periods counts, when the next one can be paid, and what it costs by then.
import { hasExpired } from '#sandbox/engines/payments/cards.ts';
import { takesCards } from '#sandbox/engines/protection/fees.ts';
import { emptyCart, withTaxes } from '#sandbox/engines/prices/items.ts';
import type { Till } from '#sandbox/engines/prices/discounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Membership, MembershipRenewal } from '#sandbox/model/memberships.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PREPAID_ITEMS } from './prepaidItems.ts';
import { lastDayOf, withdrawalOf } from './sold.ts';

/** How long before the end of a period the client is asked to pay for the next one. */
const DAYS_AHEAD = 3;

export const addDays = (day: string, days: number) => Temporal.PlainDate.from(day).add({ days }).toString();

/** A membership that renews has a last day. */
export type Period = Membership & { validUntil: string };

/** The last one that was paid for. A refund ends the membership; after a voided sale, the one before counts again. */
export function latestPeriodOf(tables: Tables, { id }: Pick<MembershipRenewal, 'id'>): Period | undefined {
  const last = tables
    .membershipsOfRenewal(id)
    .toSorted((a, b) => Number(a.id) - Number(b.id))
    .findLast((one) => withdrawalOf(tables, one)?.reason !== 'voided');
  return last?.validUntil && !withdrawalOf(tables, last) ? (last as Period) : undefined;
}

/** Nothing once it has been canceled, or where it never renewed. */
export function renewalOf(tables: Tables, { renewalId }: Membership): MembershipRenewal | undefined {
  const renewal = tables.membershipRenewals.get(renewalId);
  return renewal && !renewal.endedAt && latestPeriodOf(tables, renewal) ? renewal : undefined;
}

/** Whether the next period can be paid by now. A pause stops it. */
export function isDue({ tables, today }: Till, renewal: MembershipRenewal): boolean {
  const period = latestPeriodOf(tables, renewal);
  return !renewal.endedAt && period?.status === 'ACTIVE' && addDays(period.validUntil, -DAYS_AHEAD) <= today;
}

/** The period that a client’s new membership continues, whoever sells it. */
export const periodBefore = (till: Till, clientId: string, templateId: string | undefined) =>
  [...new Set(till.tables.membershipsOfClient(clientId).flatMap((one) => renewalOf(till.tables, one) ?? []))]
    .filter((renewal) => isDue(till, renewal))
    .map((renewal) => latestPeriodOf(till.tables, renewal)!)
    .find((period) => period.templateId === templateId);

/** The card that the client wants to be charged, while it can be. */
export function cardOf(
  { tables, today }: Pick<Till, 'tables' | 'today'>,
  { businessId, card }: MembershipRenewal,
) {
  const known = tables.cardsOnFile.get(card?.id);
  return known && takesCards(tables, businessId) && !hasExpired(known, today) ? known : undefined;
}

/** From the day after the last one, or from today if it is paid later. */
export function daysAfter({ validUntil }: Period, today: string, expirationPeriod: string) {
  const isLate = validUntil < today;
  return {
    startsOn: isLate ? today : addDays(validUntil, 1),
    validUntil: lastDayOf(isLate ? today : validUntil, expirationPeriod),
  };
}

/** The salon may have closed the location at which it was sold. */
export function placeOf({ locations, locationsOf }: Tables, { businessId, locationId }: Membership): string {
  const isOpen = !locations.get(locationId)?.deletedAt;
  return isOpen ? locationId : (locationsOf(businessId).find((one) => !one.deletedAt)?.id ?? locationId);
}

export interface Offer {
  template: MembershipTemplate;
  /** With taxes. */
  price: string;
}

/** What the salon sells by now under the name of this membership. Nothing if it doesn't any more. */
export function nextOffer(tables: Tables, period: Membership): Offer | undefined {
  const template = tables.membershipTemplates.get(period.templateId);
  if (template?.type !== 'recurring') return undefined;
  const cart = emptyCart(tables, placeOf(tables, period), period.clientId);
  try {
    const wanted = { id: '', catalogId: template.id, employeeId: null };
    const items = [PREPAID_ITEMS.MEMBERSHIP!(tables, cart, wanted)];
    return { template, price: priceCart(withTaxes(tables, { ...cart, items })).total };
  } catch (error) {
    if (error instanceof Refusal) return undefined;
    throw error;
  }
}
