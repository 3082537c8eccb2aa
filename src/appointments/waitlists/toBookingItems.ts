/*
 * Turns the wishes of a waitlist entry into booking items. Each wish first becomes a picked offer,
 * then createItems makes items from it, and finally the team members, resources and start times
 * found for that wish are laid over them. Wishes and offered places are matched by position, so
 * the order of the requested items must be the same here as in the availability request.
 */
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { startItemsAt } from '#src/appointments/booking-items/itemChanges.ts';
import { toResourceSelections, withSelections } from '#src/appointments/booking-items/itemResources.ts';
import { createItems, type PickedOffer } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getBundle, getLevel } from '#src/appointments/booking-items/menu.ts';
import {
  getWaitlistPackageItemAddOns,
  getWaitlistServiceAddOns,
  toWaitlistCatalogItemRefs,
} from '#src/appointments/booking-items/waitlistItems.ts';
import { getResourcesDict } from '#src/catalog/shared/locationResources.ts';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import type { findOfferItemsAtStartTime } from './waitlistAvailability.ts';
import { type NormalizedWaitlistEntry, type RequestedOfferItem, requestedItemsOf } from './WaitlistEntry.ts';

/** Converts each wish separately, so that the same service or bundle can be there twice with different choices. */
function toPickedOffer(wish: RequestedOfferItem): PickedOffer | undefined {
  // The helpers below read whole entries, so the single wish is wrapped as an entry with one
  // attendee.
  const waitlistEntry = { attendees: [{ requestedOfferItems: [wish] }] };
  const { id } = wish.offerItem;
  const [ref] = toWaitlistCatalogItemRefs({ waitlistEntry, packageVersions: [] });
  if (ref?.type === 'SERVICE_PRICING_LEVEL') {
    const { serviceAddOns, requestedEmployeeId: employeeId } = getWaitlistServiceAddOns(waitlistEntry, id);
    return { services: [{ servicePricingLevelId: id, serviceAddOns, employeeId }] };
  }
  // An id that isn't on the menu gives undefined, and the caller then skips the wish.
  const bundle = getBundle(id);
  return (
    bundle && {
      packageId: id,
      services: bundle.items.map(({ id: packageItemId, levelId }, index) => ({
        servicePricingLevelId: levelId,
        packageItemId,
        serviceAddOns: getWaitlistPackageItemAddOns(waitlistEntry, id, packageItemId, bundle.items),
        employeeId: ref?.perItemEmployeeIds[index],
      })),
    }
  );
}

interface Placing {
  team: readonly { id: string; name: string; services: readonly string[] }[];
  /** The free team members, resources and times for each service; null if unknown. */
  offered: ReturnType<typeof findOfferItemsAtStartTime>;
  startInSeconds?: number;
}

export function toBookingItems(entry: NormalizedWaitlistEntry, { team, offered, startInSeconds }: Placing) {
  const items = requestedItemsOf(entry).flatMap((wish, at): BookingItem[] => {
    const offer = toPickedOffer(wish);
    // One service without a level drops the whole wish, bundles included. This also makes the
    // non-null assertion on getLevel below hold.
    if (!offer?.services.every(({ servicePricingLevelId }) => getLevel(servicePricingLevelId))) return [];
    // Positions count from 1: the second wish has index 1 and takes the places with position 2.
    const places = offered?.filter(({ offerItemPosition }) => offerItemPosition === at + 1) ?? [];
    const made = createItems(offer, entry.locationId, (service) => {
      const { serviceId, employeeRequired } = getLevel(service.servicePricingLevelId)!;
      // The requested team member goes before the offered one. indexOf compares by identity, so it
      // finds the place only if createItems hands back the same service objects.
      const id = service.employeeId ?? places[offer.services.indexOf(service)]?.itemDetails.employeeId;
      const provider = employeeRequired
        ? team.find(({ services }) => services.includes(serviceId))
        : undefined;
      // If that id isn't in the team, a service that needs an employee gets the first member who
      // provides it, and other services get null.
      return team.find((member) => member.id === id) ?? provider ?? null;
    });
    return made.map((item, index) => {
      const requestedEmployeeId = offer.services[index]!.employeeId ?? null;
      const place = places[index];
      const resources = toResourceSelections(place?.itemDetails.resourceIds, getResourcesDict());
      return {
        ...item,
        requestedEmployeeId,
        employeeIsRequested: requestedEmployeeId !== null && requestedEmployeeId === item.employeeId,
        ...(place && { startInSeconds: hmsToSeconds(place.startTime) }),
        ...(resources && withSelections(resources)),
      };
    });
  });
  // Offered items already carry their own start times. The common start is used only when nothing
  // is known about the offer, and 0, midnight, counts as a start.
  return offered || startInSeconds === undefined ? items : startItemsAt(items, startInSeconds);
}
