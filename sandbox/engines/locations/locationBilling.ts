// Who sells at a location, as its receipts and the tax office know it.
import type { Business, Location } from '#sandbox/model/business.ts';
import type { World } from '#sandbox/world/World.ts';
import { type LocationBillingDetails, NO_BILLING_DETAILS } from '#src/settings/wire.ts';
import { billingDetailsOf, nameOnInvoices } from '#sandbox/engines/platform/platformBilling.ts';

/** With the business's own details, or the location's address, where those are the ones to print. */
export function billingOfLocation(world: World, location: Location): LocationBillingDetails {
  const billing = { ...NO_BILLING_DETAILS, ...location.billing };
  const business = billing.useProviderDetailsForBilling && ownDetails(world, location);
  if (business) return { ...billing, ...business };
  if (!billing.useLocationAddressForBilling) return billing;
  const {
    address: street,
    apartment = '',
    district = '',
    city,
    region1: state = '',
    postcode: postalCode,
  } = location;
  return { ...billing, street, apartment, district, city, state, postalCode };
}

function ownDetails(world: World, { businessId }: Location) {
  const details = billingDetailsOf(world, world.tables.businesses.need(businessId));
  return (
    details && {
      companyName: nameOnInvoices(details),
      street: details.address,
      apartment: '',
      district: details.district,
      city: details.city,
      state: details.stateProvince,
      postalCode: details.postalCode,
      vatNumber: details.vatNumber,
      branchNumber: details.companyNumber,
      activityCode: details.activityCode,
    }
  );
}

export const followsBusiness = ({ billing }: Location) => billing?.useProviderDetailsForBilling ?? false;

/** The locations that are billed with the business's own details. */
export const followersOf = ({ tables }: World, { id }: Business) =>
  tables.locationsOf(id).filter((location) => !location.deletedAt && followsBusiness(location));
