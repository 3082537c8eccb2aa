/*
 * Turns a stored waitlist entry into the shape the GraphQL schema answers with. entryOnWire
 * resolves the entry's current items, and itemOnWire gives each one either as a single service or
 * as a package, with levelOnWire describing the services in both. Status and free slots come from
 * the Waitlist passed in, so they are as recent as that object.
 */
import { versionOf } from '#sandbox/engines/menu/menuOnWire.ts';
import type { Waitlist } from '#sandbox/engines/waitlist/openWaitlist.ts';
import { currentItemsOf, valueOf, type ResolvedItem } from '#sandbox/engines/waitlist/wantedItems.ts';
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

type Line = ResolvedItem['lines'][number];

/**
 * The price here is the offer's own. Callers that need the price of the line, such as one within a
 * package, add or replace it themselves.
 */
export const levelOnWire = (tables: Tables, { level, service, offer, deletedAt }: Line) => ({
  id: level.id,
  name: level.name,
  retailPrice: offer.price,
  retailPriceType: offer.priceType,
  totalMinDurationInSeconds: offer.durationInSeconds,
  totalMaxDurationInSeconds: offer.durationInSeconds,
  service: { ...service, serviceGroup: tables.serviceGroups.need(service.groupId) },
  deletedAt,
});

function itemOnWire(tables: Tables, { bundle, lines }: ResolvedItem) {
  const addOns = lines.map((line, index) =>
    line.addOns.map((serviceAddOn) => ({
      packageItemIndex: bundle ? index : null,
      quantity: serviceAddOn.quantity,
      serviceAddOnId: serviceAddOn.id,
      serviceAddOn,
    })),
  );
  // A line without an employee keeps its empty place, so that the list still matches the lines by
  // index.
  const members = lines.map(
    ({ employeeId }) => employeeId && { employeeId, employee: tables.employees.need(employeeId) },
  );
  const levels = lines.map((line) => levelOnWire(tables, line));
  if (!bundle) {
    return {
      __typename: 'Waitlists_ServicePricingLevel',
      id: levels[0]!.id,
      serviceAddOns: addOns[0],
      requestedEmployee: members[0],
      catalogItem: [{ servicePricingLevel: levels[0] }],
    };
  }
  const lengths = lines.map(({ offer }) => offer.durationInSeconds);
  // The package has an open price only if it has no retail price of its own and at least one of
  // its services starts at a price.
  const isOpen = !bundle.retailPrice && lines.some(({ offer }) => offer.priceType === 'STARTS_AT');
  // Services of 1800 and 2700 seconds take 2700 in a PARALLEL package, where the longest decides,
  // and 4500 in others, where they are added up.
  const packageVersion = {
    ...versionOf(bundle),
    retailPrice: addAmounts(...lines.map(({ price }) => price)),
    retailPriceType: isOpen ? 'STARTS_AT' : 'FIXED',
    totalMaxDurationInSeconds:
      bundle.type === 'PARALLEL' ? Math.max(...lengths) : lengths.reduce((a, b) => a + b, 0),
    package: { catalogItem: bundle },
    items: levels.map((level, index) => ({
      ...level,
      id: bundle.items[index]!.id,
      discountedRetailPrice: lines[index]!.price,
      servicePricingLevel: level,
    })),
  };
  return {
    __typename: 'Waitlists_Package',
    id: bundle.id,
    packageItemServiceAddOns: addOns,
    requestedEmployees: members,
    catalogItem: [{ packageVersion }],
  };
}

export function entryOnWire(tables: Tables, waitlist: Waitlist, entry: WaitlistEntry) {
  const client = tables.clients.need(entry.clientId);
  const requestedOfferItems = currentItemsOf(tables, entry).map((item) => ({
    offerItem: itemOnWire(tables, item),
  }));
  // The two nulls come before the spread, so they only fill in for fields the entry does not have.
  // A deleted client is withheld, while the entry itself is still answered.
  return {
    notifiedAt: null,
    deletedAt: null,
    ...entry,
    customerId: client.deletedAt ? null : client.id,
    customer: client.deletedAt ? null : client,
    status: waitlist.statusOf(entry),
    attendees: [{ requestedOfferItems }],
    availableTimeSlots: [...waitlist.slotsOf(entry)],
    estimatedValue: valueOf(tables, entry),
    bookingId: tables.bookingsOf(entry.appointmentId ?? '')[0]?.id ?? null,
  };
}
