/*
 * Turns services of an earlier visit into items that can be booked now. The past services are
 * filtered by location, regrouped into bundles where a bundle is still whole, and otherwise
 * offered one by one. The items are then created from these offers, and the wish for a certain
 * team member is put back on them. Menu and add-ons are read at the time of the call.
 */
import type { BookingItem, BookingItemServiceAddOn } from '#src/appointments/booking-items/BookingItem.ts';
import { startItemsAt } from '#src/appointments/booking-items/itemChanges.ts';
import {
  createItems,
  toPickedOffer,
  type Member,
  type PickedOffer,
} from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getLevel, getPackageIdOfVersion } from '#src/appointments/booking-items/menu.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { addOnGroupsOfService, serviceAddOnsStore } from '#src/catalog/shared/serviceAddOnsStore.ts';

interface PastService {
  servicePricingLevelId: string;
  packageId?: string | null;
  employeeId?: string | null;
  serviceAddOns?: readonly Pick<BookingItemServiceAddOn, 'id' | 'quantity'>[];
}

/**
 * Needs a service level that the menu knows, which the filter in offersOfPastVisit ensures. The
 * quantity is the past one, while name, price and duration come from the current offer. An add-on
 * that is no longer offered for the service is left out.
 */
function addOnsOnOffer({ servicePricingLevelId, serviceAddOns = [] }: PastService) {
  const { serviceAddOnGroups } = serviceAddOnsStore.getState();
  const offered = addOnGroupsOfService(
    serviceAddOnGroups,
    getLevel(servicePricingLevelId)!.serviceId,
  ).flatMap((group) => group.serviceAddOns);
  return serviceAddOns.flatMap(({ id, quantity }) => {
    const addOn = offered.find((candidate) => candidate.id === id);
    return addOn
      ? { id, quantity, name: addOn.name, price: addOn.price, durationInSeconds: addOn.durationInSeconds }
      : [];
  });
}

/**
 * A client's earlier services, as they can be booked today: without archived ones, and with changed bundles split into
 * single services.
 */
export function offersOfPastVisit(past: readonly PastService[], locationId: string): PickedOffer[] {
  const left = past.filter((one) => getLevel(one.servicePricingLevelId)?.locationIds.includes(locationId));
  const again = (one: PastService) => ({
    servicePricingLevelId: one.servicePricingLevelId,
    employeeId: one.employeeId,
    serviceAddOns: addOnsOnOffer(one),
  });
  const offers: PickedOffer[] = [];
  // Each round takes at least one service out of left, so the loop ends.
  while (left.length) {
    const { packageId, services } = toPickedOffer(left[0]!);
    // A copy, so that an incomplete bundle takes nothing out of left.
    const rest = [...left];
    const parts = services.flatMap(({ servicePricingLevelId, packageItemId }) => {
      const at = rest.findIndex(
        (one) => one.packageId === packageId && one.servicePricingLevelId === servicePricingLevelId,
      );
      return packageId && at >= 0 ? { ...again(rest.splice(at, 1)[0]!), packageItemId } : [];
    });
    // If cut and colour were booked as a bundle that now also has a trim, two parts stand against
    // three services. The cut is then offered alone, and the next round starts with the colour.
    if (parts.length && parts.length === services.length) {
      offers.push({ packageId, services: parts });
      left.splice(0, left.length, ...rest);
    } else offers.push({ services: [again(left.shift()!)] });
  }
  return offers;
}

/** The services of an appointment once more, with the same team members, at today's lengths and prices. */
export function rebookItems(
  { bookings }: AppointmentSummary,
  { locationId, startInSeconds }: { locationId: string; startInSeconds?: number },
  memberOf: (employeeId: string | null | undefined) => Member,
): BookingItem[] {
  const past = bookings.map(({ servicePricingLevelId, packageInstance, employee, serviceAddOns }) => ({
    servicePricingLevelId,
    serviceAddOns,
    employeeId: employee?.id,
    packageId: getPackageIdOfVersion(packageInstance?.packageVersionId),
  }));
  // The wish is carried over by team member, not by booking: one requested booking marks all new
  // items of that person.
  const requested = bookings.flatMap(
    ({ employee, employeeRequested }) => (employeeRequested && employee?.id) || [],
  );
  const items = offersOfPastVisit(past, locationId)
    .flatMap((offer) => createItems(offer, locationId, ({ employeeId }) => memberOf(employeeId)))
    .map((item) =>
      requested.includes(item.employeeId ?? '')
        ? { ...item, employeeIsRequested: true, requestedEmployeeId: item.employeeId }
        : item,
    );
  // Compared with undefined, because a start of 0 is a valid time.
  return startInSeconds === undefined ? items : startItemsAt(items, startInSeconds);
}
