/*
 * Fills the tables with what a salon's premises consist of: locations, the labels for the states
 * of a booking, and resources such as rooms. Everything is filed under the business of the site
 * that is passed in, and new ids are drawn from the tables before the rows that carry them are
 * added.
 */
import type { Location } from '#sandbox/model/business.ts';
import type { Resource } from '#sandbox/model/catalog.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { slugOf } from '#sandbox/engines/locations/publicAddresses.ts';
import type { Site } from './Site.ts';

/** A location, open from nine to eight every day. */
export function addLocation(
  { tables, business }: Site,
  location: Pick<Location, 'name'> & Partial<Location>,
): Location {
  const id = tables.locations.newId(business.id);
  // The set drops a repeated part: a location "Soho" of a business with the slug "soho" gets
  // "soho" and its id. The given fields are spread last, so they win over each default, the slug
  // included.
  return tables.locations.add({
    id,
    businessId: business.id,
    internalName: null,
    slug: [...new Set([business.slug, slugOf(location.name), id])].join('-'),
    sortingId: Number(id.slice(-3)),
    address: '',
    postcode: '',
    city: '',
    contactNumber: '',
    businessTypeIds: ['1'],
    isOnline: true,
    deletedAt: null,
    openingHours: [0, 1, 2, 3, 4, 5, 6].map((weekday) => ({ weekday, start: '09:00:00', end: '20:00:00' })),
    ...location,
  });
}

/**
 * The order counts: addStatusLabels numbers the labels by it, from 1 for PENDING to 8 for
 * CANCELLED.
 */
const LABELS: [BookingStatus, name: string, color: string, icon: string][] = [
  ['PENDING', 'Online booking in progress', 'YELLOW', 'hourglass'],
  ['UNCONFIRMED', 'New', 'BLUE', 'sparkle'],
  ['CONFIRMED', 'Confirmed', 'JORDY_BLUE', 'thumbs-up'],
  ['ARRIVED', 'Arrived', 'GREEN', 'door'],
  ['STARTED', 'Started', 'ORANGE', 'play'],
  ['COMPLETED', 'Completed', 'TEAL', 'check'],
  ['NO_SHOW', 'No-show', 'BLOOD_ORANGE', 'user-minus'],
  ['CANCELLED', 'Canceled', 'CORAL', 'cross'],
];

/**
 * Ids are made of business and status, such as "7-ARRIVED", so a second call for the same business
 * would produce the same ids again.
 */
export function addStatusLabels({ tables, business: { id: businessId } }: Site) {
  for (const [index, [systemStatus, name, color, icon]] of LABELS.entries()) {
    tables.statusLabels.add({
      id: `${businessId}-${systemStatus}`,
      businessId,
      name,
      color,
      icon,
      sortingId: index + 1,
      systemStatus,
    });
  }
}

/** Resources of a new type. */
export function addResources(
  { tables, business: { id: businessId } }: Site,
  locationId: string,
  type: string,
  icon: string,
  color: string,
  names: string[],
): Resource[] {
  // Each call opens a type of its own, even under a name that was used before. The resources refer
  // to it by this id.
  const typeId = tables.resourceTypes.newId(businessId);
  tables.resourceTypes.add({ id: typeId, businessId, name: type, icon, sortingId: Number(typeId.slice(-3)) });
  return names.map((name) => {
    const id = tables.resources.newId(businessId);
    return tables.resources.add({
      id,
      businessId,
      locationId,
      typeId,
      name,
      color,
      sortingId: Number(id.slice(-3)),
    });
  });
}
