import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { BILLING_PATHS, locationAddressEditPath } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';
import { useNf525Locations } from './fiscalActivation.ts';

/** Leads to the form in which the first location that isn't certified yet gets its numbers. */
export function MissingDetailsLink() {
  const { isLocationBlocked } = useNf525Locations();
  const location = useSelector(locationSelectors.getExistingLocationList).find(({ id }) =>
    isLocationBlocked(id),
  );
  const hasOwn = location && !location.billingDetails?.useProviderDetailsForBilling;
  return (
    <Link
      text={__('Complete details')}
      linkTo={hasOwn ? `${locationAddressEditPath(location.id)}billing-details` : BILLING_PATHS.DETAILS}
    />
  );
}
