// Converts what a client on the waitlist asked for into the drawer's items.
import type { BookingItemServiceAddOn } from './BookingItem.ts';

type RequestedAddOn = {
  serviceAddOn: Pick<BookingItemServiceAddOn, 'id' | 'name' | 'durationInSeconds' | 'price'>;
  quantity?: number | null;
};
type Requested = { employeeId?: string | null } | null;

/**
 * `__typename` tells the two kinds apart. A service has one list of add-ons and one requested team
 * member, a bundle has a list of each.
 */
type RequestedOfferItem =
  | {
      __typename: 'Waitlists_ServicePricingLevel';
      id: string;
      serviceAddOns?: readonly RequestedAddOn[] | null;
      requestedEmployee?: Requested;
    }
  | {
      __typename: 'Waitlists_Package';
      id: string;
      /**
       * One inner list for each service of the bundle, matched by position and not by id.
       */
      packageItemServiceAddOns?: readonly (readonly RequestedAddOn[] | null)[] | null;
      requestedEmployees?: readonly Requested[] | null;
    };

export interface WaitlistWishes {
  attendees: readonly { requestedOfferItems: readonly { offerItem: RequestedOfferItem }[] }[];
}

/**
 * Only the first attendee's wishes are read. The positions used below are indexes into this list.
 */
const wishesOf = (entry: WaitlistWishes | null | undefined) =>
  entry?.attendees[0]?.requestedOfferItems.map(({ offerItem }) => offerItem) ?? [];

/**
 * An add-on without a quantity counts once.
 */
export const toItemAddOns = (
  addOns: readonly RequestedAddOn[] | null | undefined,
): BookingItemServiceAddOn[] =>
  (addOns ?? []).map(({ serviceAddOn: { id, name, durationInSeconds, price }, quantity }) => ({
    id,
    name,
    durationInSeconds,
    price,
    quantity: quantity ?? 1,
  }));

/** `usedPositions` lists the wishes already used, so that two wishes for the same service go to two items. */
export function getWaitlistServiceAddOns(
  entry: WaitlistWishes | null | undefined,
  pricingLevelId: string,
  usedPositions: readonly number[] = [],
) {
  // Positions count bundles too: if a bundle comes first and the service second, the service's
  // position is 1. Pass the returned position back in `usedPositions` to get the next wish for the
  // same service.
  for (const [position, wish] of wishesOf(entry).entries()) {
    if (wish.__typename !== 'Waitlists_ServicePricingLevel') continue;
    if (wish.id !== pricingLevelId || usedPositions.includes(position)) continue;
    const requestedEmployeeId = wish.requestedEmployee?.employeeId ?? null;
    return { serviceAddOns: toItemAddOns(wish.serviceAddOns), requestedEmployeeId, position };
  }
  // The null position tells the caller that no unused wish was left, as opposed to a wish without
  // add-ons.
  return { serviceAddOns: [], requestedEmployeeId: null, position: null };
}

export function getWaitlistPackageItemAddOns(
  entry: WaitlistWishes | null | undefined,
  packageId: string,
  packageItemId: string,
  packageItems: readonly { id: string }[],
) {
  const wish = wishesOf(entry)
    .filter((candidate) => candidate.__typename === 'Waitlists_Package')
    .find(({ id }) => id === packageId);
  // `packageItems` must be in the same order as the wish's add-on lists: the second item reads the
  // second list. An unknown item gives the index -1, which finds nothing and ends as an empty
  // list.
  return toItemAddOns(
    wish?.packageItemServiceAddOns?.[packageItems.findIndex(({ id }) => id === packageItemId)],
  );
}

export const toWaitlistCatalogItemRefs = ({
  waitlistEntry,
  packageVersions,
}: {
  waitlistEntry: WaitlistWishes | null | undefined;
  packageVersions: readonly { id: string; package: { id: string } }[];
}) =>
  wishesOf(waitlistEntry).map((wish) => {
    if (wish.__typename === 'Waitlists_ServicePricingLevel') {
      const employeeId = wish.requestedEmployee?.employeeId;
      // Null stands for no requested team member, so the list is never empty.
      return {
        id: wish.id,
        type: 'SERVICE_PRICING_LEVEL' as const,
        employeeIds: employeeId ? [employeeId] : null,
      };
    }
    // The wish names a package, but the reference needs the id of its version; it is empty if none
    // is listed. Services without a requested member keep a null, so that the later ones don't
    // move up to the wrong service.
    return {
      id: packageVersions.find((version) => version.package.id === wish.id)?.id ?? '',
      type: 'PACKAGE_VERSION' as const,
      perItemEmployeeIds: (wish.requestedEmployees ?? []).map((requested) => requested?.employeeId ?? null),
    };
  });
