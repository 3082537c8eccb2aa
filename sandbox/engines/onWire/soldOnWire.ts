/*
 * Describes sold memberships for lists, along with the names of clients, pricing levels and
 * bundles. `membershipOnWire` makes one author from the visit and uses it for both the status and
 * the renewal. The renewal may be null, even for a membership that has one.
 */
import { describeCard } from '#sandbox/engines/payments/cards.ts';
import { isDue, latestPeriodOf, renewalOf } from '#sandbox/engines/prices/periods.ts';
import { cardOf, nextOffer } from '#sandbox/engines/prepaid/renewals.ts';
import { isMembershipValid, membershipStatusOf } from '#sandbox/engines/prepaid/memberships.ts';
import { sessionsOf } from '#sandbox/engines/prices/ledgers.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type Author, authorOf } from '#sandbox/world/author.ts';

/**
 * Gives null when no client is found for the id. The name goes through `clientNames`, which is
 * given the visit, so read names here and not from the client record.
 */
export function personOnWire(visit: Visit, clientId: string | null) {
  const client = visit.tables.clients.get(clientId);
  return client ? { id: client.id, name: clientNames(visit)(client) } : null;
}

/**
 * The level and its service must both exist. A level named 'Long' of the service 'Cut' gives 'Cut
 * - Long'; without a name, or with the service's own, it gives just 'Cut'. `nameOfOfferItem`
 * removes the prefix first, so 'spl12' arrives as '12'.
 */
export function nameOfLevel(tables: Tables, levelId: string) {
  const level = tables.pricingLevels.need(levelId);
  const { name } = tables.services.need(level.serviceId);
  return level.name && level.name !== name ? `${name} - ${level.name}` : name;
}

/** The name of an item with an id such as "spl12" or "p3". */
export const nameOfOfferItem = (tables: Tables, id: string) =>
  id.startsWith('spl') ? nameOfLevel(tables, id.slice(3)) : (tables.bundles.get(id.slice(1))?.name ?? '');

/** What follows the last period that was paid for. */
function renewalOnWire(author: Author, membership: Membership) {
  const { tables } = author;
  const renewal = renewalOf(tables, membership);
  const isLatest = renewal && latestPeriodOf(tables, renewal)?.id === membership.id;
  // An older period shows its renewal only while it is still valid; the latest one shows it even
  // after it has ended.
  if (!renewal || !(isLatest || isMembershipValid(author, membership))) return null;
  const offer = nextOffer(tables, membership);
  // Without a next offer no card is looked up, so price and card are both null while `isDue` is
  // still given.
  const card = offer && cardOf(author, renewal, membership, offer);
  return {
    templateId: membership.templateId!,
    price: offer?.price ?? null,
    card: card ? describeCard(card) : null,
    isDue: isDue(author, renewal),
  };
}

/** A sold membership as every list shows it. */
export function membershipOnWire(visit: Visit, membership: Membership) {
  const author = authorOf(visit);
  const { id, name, color, type, price, expirationPeriod, sessions, startsOn, validUntil } = membership;
  // `sessions` is compared with null and not tested for truth, so a membership with 0 sessions
  // still gets a count.
  return {
    id,
    name,
    color,
    type,
    price,
    expirationPeriod,
    sessions,
    startsOn,
    validUntil,
    status: membershipStatusOf(author, membership),
    renewal: renewalOnWire(author, membership),
    sessionsLeft: sessions === null ? null : sessionsOf(visit.tables, membership),
    client: personOnWire(visit, membership.clientId)!,
  };
}
