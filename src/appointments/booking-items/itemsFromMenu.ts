/*
 * Turns picks from the menu into items for the drawer, and works out what changes when an item
 * goes to another team member. An offer first becomes a list of services, then each service
 * becomes an item with the length that applies to its member and location. `createItems` expects
 * every picked level to be in the menu already. The results have no start until the caller gives
 * them one, and `changesForEmployee` returns only the fields to merge.
 */
import { generateId } from '#src/core/values/generateId.ts';
import type { BookingItem, BookingItemServiceAddOn } from './BookingItem.ts';
import { nextBookingItemKey } from './bookingItems.ts';
import { summarizeSegments } from './itemDurations.ts';
import { getBundle, getLevel, getOffer } from './menu.ts';

/** One service that was picked: a single one, or one from a bundle. */
export interface PickedService {
  servicePricingLevelId: string;
  packageItemId?: string;
  serviceAddOns?: readonly BookingItemServiceAddOn[];
  /** The team member who did it last time. */
  employeeId?: string | null;
}

export interface PickedOffer {
  packageId?: string;
  services: readonly PickedService[];
}

export const toPickedOffer = (offer: {
  packageId?: string | null;
  servicePricingLevelId?: string | null;
}): PickedOffer => {
  const bundle = offer.packageId ? getBundle(offer.packageId) : undefined;
  if (!bundle) return { services: [{ servicePricingLevelId: offer.servicePricingLevelId! }] };
  // Each service keeps the id of its place in the bundle, which the item later carries as
  // `packageItemId`.
  return {
    packageId: bundle.id,
    services: bundle.items.map(({ id, levelId }) => ({ servicePricingLevelId: levelId, packageItemId: id })),
  };
};

export type Member = { id: string; name: string } | null;

export const mainTimeOf = ({ bookingTimeSegments }: Pick<BookingItem, 'bookingTimeSegments'>) =>
  summarizeSegments(bookingTimeSegments).mainServicingTimeDuration;

/** What changes when somebody else does an item: unless the length was set by hand, it becomes theirs. */
export function changesForEmployee(
  item: BookingItem,
  member: Member,
  locationId: string,
): Partial<BookingItem> {
  // Undefined means that there is no offer for this level, and then the item's length is left
  // alone.
  const lengthFor = (employeeId: string | null | undefined) => {
    const offer = getOffer(item.servicePricingLevelId, { employeeId, locationId });
    return offer && mainTimeOf({ bookingTimeSegments: offer.segments });
  };
  const theirs = lengthFor(member?.id);
  // A main time equal to the present member's usual one counts as not set by hand. With 1800 for
  // both and 2700 for the new member, the item becomes 2700. Had it been set to 2400, it would
  // stay so, and only the base length would become 2700.
  const follows = theirs !== undefined && mainTimeOf(item) === lengthFor(item.employeeId);
  return {
    employeeId: member?.id ?? null,
    employeeName: member?.name ?? null,
    employeeIsRequested: member !== null && member.id === item.requestedEmployeeId,
    ...(theirs !== undefined && { baseMainSegmentDurationInSeconds: theirs }),
    ...(follows && {
      bookingTimeSegments: item.bookingTimeSegments?.map((segment) =>
        segment.isMainServicingTime ? { ...segment, durationInSeconds: theirs } : segment,
      ),
    }),
  };
}

/** Turns what was picked into items, which don't have a time yet. */
export function createItems(
  { packageId, services }: PickedOffer,
  locationId: string,
  memberFor: (service: PickedService) => Member,
): BookingItem[] {
  const bundle = packageId ? getBundle(packageId) : undefined;
  // One id is shared by all services of this pick, so the same bundle picked twice makes two
  // instances that can be split separately.
  const packageInstanceId = generateId();
  return services.map((service, index) => {
    const level = getLevel(service.servicePricingLevelId)!;
    const member = memberFor(service);
    const { segments } = getOffer(level.id, { employeeId: member?.id, locationId })!;
    // In a parallel bundle each item after the first is marked to start with the one before it;
    // the first has nothing in its bundle to join.
    return {
      key: nextBookingItemKey(),
      bookingId: null,
      serviceId: level.serviceId,
      serviceName: level.serviceName,
      servicePricingLevelId: level.id,
      servicePricingLevelName: level.name,
      employeeId: member?.id ?? null,
      employeeName: member?.name ?? null,
      employeeIsRequested: false,
      employeeRequired: level.employeeRequired,
      startInSeconds: null,
      bookingTimeSegments: segments,
      baseMainSegmentDurationInSeconds: mainTimeOf({ bookingTimeSegments: segments }),
      serviceAddOns: service.serviceAddOns ?? [],
      ...(bundle && {
        packageInstanceId,
        packageInstanceName: bundle.name,
        packageVersionId: bundle.versionId,
        packageItemId: service.packageItemId,
        startsWithPrevious: bundle.isParallel && index > 0,
      }),
    };
  });
}
