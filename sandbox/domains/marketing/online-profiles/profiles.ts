/*
 * Reads and changes how a location appears on the marketplace. The description joins the stored
 * profile with facts of the location itself, and lists what is still missing. Going online or
 * offline is written to the location, and leaves an event with the time and the person.
 */
import { chosenTeamAt, profileOf } from '#sandbox/engines/calendar/shownTeam.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { ProfileEvent } from '#sandbox/model/onlinePresence.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { MarketplaceProfile, ProfilePart } from '#src/marketing/wire.ts';

/** A location's pictures are shown nowhere else. */
export const uploadPurposeOf = (locationId: string) => `location ${locationId}`;

/**
 * Each part is there if its value is truthy, so an empty text and a length of 0 both count as
 * missing. A location that is mobile only needs no address; any other needs both address and city.
 */
function missingParts(tables: Tables, location: Location): ProfilePart[] {
  const { about, imageIds } = profileOf(tables, location);
  const isThere: Record<ProfilePart, unknown> = {
    about,
    address: location.isMobileOnly || (location.address && location.city),
    'opening-hours': location.openingHours.length,
    'business-types': location.businessTypeIds?.length,
    images: imageIds.length,
    team: chosenTeamAt(tables, location).length,
  };
  // The parts come out in the order in which they are written above. The Record type makes the
  // compiler ask for a line here when a new kind of part is added.
  return (Object.keys(isThere) as ProfilePart[]).filter((part) => !isThere[part]);
}

export function describeProfile(visit: Visit, location: Location): MarketplaceProfile {
  const { tables } = visit;
  // `isPublished` and the slug come from the location that was passed in, not from the profile, so
  // a caller that has just changed the location must read it again first.
  const { id, about, previewToken, imageIds, hiddenEmployeeIds } = profileOf(tables, location);
  return {
    id,
    about,
    previewToken,
    hiddenEmployeeIds,
    slug: location.slug,
    isPublished: location.isOnline,
    images: imageIds.map((imageId) => ({ id: imageId, url: fileAddress(visit, imageId) })),
    missingParts: missingParts(tables, location),
  };
}

/**
 * The event is put to whoever makes the request, at the world's own time.
 */
export function noteEvent(
  { world, tables, employee }: Visit,
  location: Location,
  type: ProfileEvent['type'],
) {
  const { id: locationId, businessId } = location;
  tables.profileEvents.add({
    businessId,
    locationId,
    type,
    id: tables.profileEvents.newId(businessId),
    at: world.clock.now().toString(),
    employeeId: employee.id,
  });
}

export function setOnline(visit: Visit, location: Location, isOnline: boolean) {
  const { tables } = visit;
  // Without this, publishing twice would leave two events in the list of activities.
  if (location.isOnline === isOnline) return;
  tables.locations.change(location.id, { isOnline });
  noteEvent(visit, location, isOnline ? 'published' : 'taken_offline');
}
