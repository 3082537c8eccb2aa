// What the next period of a recurring membership costs by then, and how it can be paid.
import { hasExpired } from '#sandbox/engines/payments/cards.ts';
import { emptyCart, withTaxes } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import type { Membership, MembershipRenewal } from '#sandbox/model/memberships.ts';
import type { MembershipTemplate } from '#sandbox/model/prepaidTemplates.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PREPAID_ITEMS } from './prepaidItems.ts';
import { takesCards } from '#sandbox/engines/payments/takesCards.ts';
import type { Till } from '#sandbox/world/author.ts';

/** Where it was sold or, since that location closed, at the one that has taken over. Some closed without one. */
export function placeOf(tables: Tables, { businessId, locationId }: Membership): string {
  const present = presentPlaceOf(tables, locationId);
  const isOpen = !tables.locations.get(present)?.deletedAt;
  return isOpen ? present : (tables.locationsOf(businessId).find((one) => !one.deletedAt)?.id ?? present);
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

/** Nobody has agreed to pay the same price every week instead of every month, and a blocked client hears of nothing. */
export const isAsAgreed = (
  tables: Tables,
  { businessId, clientId, expirationPeriod }: Membership,
  { template }: Offer,
) =>
  takesCards(tables, businessId) &&
  !tables.clients.need(clientId).blocked &&
  template.expirationPeriod === expirationPeriod;

/** The card that the client wants to be charged for what follows this period, while it can be. */
export function cardOf(
  { tables, today }: Pick<Till, 'tables' | 'today'>,
  { card }: MembershipRenewal,
  period: Membership,
  offer: Offer,
) {
  const known = tables.cardsOnFile.get(card?.id);
  return known && isAsAgreed(tables, period, offer) && !hasExpired(known, today) ? known : undefined;
}
