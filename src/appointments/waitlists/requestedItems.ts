// An entry's items as the screens show and edit them, whether they come from the server or from the menu.
import type { PickedOffer, PickedService } from '#src/appointments/booking-items/itemsFromMenu.ts';
import { getLevel } from '#src/appointments/booking-items/menu.ts';
import { serviceTitle } from '#src/appointments/booking-items/ServiceLine.tsx';
import { toItemAddOns } from '#src/appointments/booking-items/waitlistItems.ts';
import type { BookingItemServiceAddOn } from '#src/appointments/booking-items/BookingItem.ts';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import type { PriceType } from '#src/core/wire.ts';
import type { AppointmentColor } from '#src/shared-ui/employee-avatar/appointmentColors.ts';
import type { RequestedOfferItem } from './WaitlistEntry.ts';

/**
 * What was picked, plus what the screens need to show it. `toOfferItemInput` leaves these display
 * fields out when the item is sent, apart from the add-ons.
 */
export interface RequestedService extends PickedService {
  name: string;
  durationInSeconds: number;
  price: number;
  priceType: PriceType;
  employeeRequired: boolean;
  employeeName?: string;
  serviceAddOns: readonly BookingItemServiceAddOn[];
  isDeleted: boolean;
}

/** One service, or a bundle with its services. */
export interface RequestedItem extends PickedOffer {
  /**
   * Identifies the item while it is edited, for instance to replace it. Items from the server are
   * numbered by position, such as `item-0`; those from the menu get a generated key.
   */
  key: string;
  /**
   * Missing for a single service, which is how the screens tell the two kinds apart.
   */
  bundleName?: string;
  colour?: AppointmentColor;
  services: readonly RequestedService[];
}

const ofLevel = (level: {
  id: string;
  name: string;
  deletedAt: string | null;
  service: { name: string; employeeRequired: boolean };
}) => ({
  servicePricingLevelId: level.id,
  name: serviceTitle(level.service.name, level.name),
  employeeRequired: level.service.employeeRequired,
  isDeleted: Boolean(level.deletedAt),
});

/**
 * Without a requested team member the id is null and the name undefined, so screens can test the
 * name alone.
 */
const ofMember = (requested: { employee: { id: string; fullName: string } } | null | undefined) => ({
  employeeId: requested?.employee.id ?? null,
  employeeName: requested?.employee.fullName,
});

/**
 * Converts an item from the server. A single service carries its team member, add-ons and price
 * itself; a bundle spreads them over its version and parallel lists. Both end up in the same
 * shape, with a single service as a list of one.
 */
export function toRequestedItem({ offerItem }: RequestedOfferItem, index: number): RequestedItem {
  const key = `item-${index}`;
  if (offerItem.__typename === 'Waitlists_ServicePricingLevel') {
    const level = offerItem.catalogItem[0]!.servicePricingLevel;
    const service = {
      ...ofLevel(level),
      ...ofMember(offerItem.requestedEmployee),
      durationInSeconds: level.totalMaxDurationInSeconds,
      price: Number(level.retailPrice),
      priceType: toPriceType(level.retailPriceType),
      serviceAddOns: toItemAddOns(offerItem.serviceAddOns),
    };
    return { key, colour: level.service.serviceGroup.appointmentColor, services: [service] };
  }
  // Team members and add-ons are matched to the bundle's services by position, so `version.items`
  // must not be sorted or filtered before the mapping. Each service has its own discounted price,
  // while the price type is that of the whole bundle.
  const version = offerItem.catalogItem[0]!.packageVersion;
  return {
    key,
    packageId: offerItem.id,
    bundleName: version.name,
    colour: version.package.catalogItem.serviceGroup.appointmentColor,
    services: version.items.map((item, at) => ({
      ...ofLevel(item.servicePricingLevel),
      ...ofMember(offerItem.requestedEmployees[at]),
      packageItemId: item.id,
      durationInSeconds: item.totalMaxDurationInSeconds,
      price: Number(item.discountedRetailPrice),
      priceType: toPriceType(version.retailPriceType),
      serviceAddOns: toItemAddOns(offerItem.packageItemServiceAddOns[at]),
    })),
  };
}

/** `offers` are the location's offers without a certain team member. */
export function pickedToRequestedItem(
  { packageId, services }: PickedOffer,
  offers: readonly OfferItem[],
): RequestedItem {
  // A bundle is found by its package, a single service by its pricing level. The offer has to be
  // in the list: the result is used without a check, and a missing one would throw below.
  const offer = offers.find((one) =>
    packageId
      ? one.packageId === packageId
      : one.servicePricingLevelId === services[0]!.servicePricingLevelId,
  )!;
  // The item gets a new key even when it replaces another. `bundleName` stays undefined without a
  // package, although the offer itself has a name.
  return {
    key: generateId(),
    packageId,
    bundleName: packageId && offer.name,
    colour: offer.category?.appointmentColor,
    services: services.map((service) => {
      const level = getLevel(service.servicePricingLevelId)!;
      // In a bundle, price and length come from the matching package item. A single service has no
      // package, so the offer's own figures apply.
      const { retailPrice, durationInSeconds } =
        offer.package?.items.find(({ id }) => id === service.packageItemId) ?? offer;
      // The picked fields come first, so those named below win. Missing add-ons become an empty
      // list, which spares later code a check.
      return {
        ...service,
        name: serviceTitle(level.serviceName, level.name),
        durationInSeconds,
        price: retailPrice,
        priceType: offer.priceType,
        employeeRequired: level.employeeRequired,
        serviceAddOns: service.serviceAddOns ?? [],
        isDeleted: false,
      };
    }),
  };
}

/**
 * Reduces an item to the ids and quantities to be sent. Names, prices and lengths stay behind, and
 * missing ids are sent as null, not left out.
 */
export const toOfferItemInput = ({ packageId, services }: RequestedItem) => ({
  packageId: packageId ?? null,
  services: services.map(({ servicePricingLevelId, employeeId, serviceAddOns }) => ({
    servicePricingLevelId,
    requestedEmployeeId: employeeId ?? null,
    serviceAddOns: serviceAddOns.map(({ id, quantity }) => ({ id, quantity })),
  })),
});
