import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { BILLING_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';
import { useNavigationHeaderNotification } from '#src/shared-ui/navigation-header/useNavigationHeaderNotification.tsx';
import { billingInformationSelectors, readProviderBillingInformation } from './billingInformation.ts';

const NOTICE = {
  get title() {
    return __('Review billing details');
  },
  icon: WarningIcon,
  onAction: () => navigateTo(BILLING_PATHS.DETAILS),
};

/** Invoices in Saudi Arabia need the district and the building's number, which older details lack. */
export function useMissingBillingDetailsCheck() {
  const isOffered = useFlag('SORVEDA_MISSING_BILLING_DETAILS_NOTIFICATIONS');
  const isSaudi = useSelector(providerSelectors.getProviderCountryCode) === 'SA';
  const details = useSelector(billingInformationSelectors.getProviderBillingInformation);
  const isActive = isOffered && isSaudi;
  // If the details can't be read, we don't know whether any are missing.
  const { isLoading } = useNewestRead(isActive ? {} : undefined, () => readProviderBillingInformation());
  const missing =
    isActive && details
      ? [!details.district && __('District'), !details.buildingNumber && __('Building number')].filter(
          (name) => name !== false,
        )
      : [];
  return {
    /** By their fields' names. */
    missing,
    shouldShowCalloutBanner: missing.length > 0,
    isFetching: isLoading,
  };
}

/** Keeps "Review billing details" over the pages until they are complete. */
export default function MissingBillingDetailsNotification() {
  const { shouldShowCalloutBanner, isFetching } = useMissingBillingDetailsCheck();
  useNavigationHeaderNotification({
    variant: shouldShowCalloutBanner && !isFetching ? NOTICE : null,
    type: 'reviewMissingBillingDetails',
  });
  return null;
}
