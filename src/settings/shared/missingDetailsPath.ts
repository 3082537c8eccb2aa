import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { BILLING_PATHS, locationAddressEditPath } from '#src/settings/paths.ts';
import { useNf525Locations } from './fiscalActivation.ts';

/** The form in which the first location that isn't certified yet gets its numbers. */
export function useMissingDetailsPath() {
  const { isLocationBlocked } = useNf525Locations();
  const location = useSelector(locationSelectors.getExistingLocationList).find(({ id }) =>
    isLocationBlocked(id),
  );
  const hasOwn = location && !location.billingDetails?.useProviderDetailsForBilling;
  return hasOwn ? `${locationAddressEditPath(location.id)}billing-details` : BILLING_PATHS.DETAILS;
}
