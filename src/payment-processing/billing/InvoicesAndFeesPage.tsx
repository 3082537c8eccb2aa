/*
 * Puts this month's fees above the list of monthly invoices, with a callout on top if a charge has
 * failed. The page itself only gathers the country, the billing status and the months, and passes
 * them down. The filters' provider wraps the list alone, so the filters set there don't reach the
 * fees above it.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import {
  DEFAULT_FEES_FILTERS,
  FeesFiltersProvider,
} from '#src/payment-processing/fees/FeesFiltersProvider.tsx';
import { MonthsView } from '#src/payment-processing/fees/feeViews.tsx';
import { FeesThisMonth } from '#src/payment-processing/fees/FeesThisMonth.tsx';
import { useFeeMonths } from '#src/payment-processing/fees/merchantStatements.ts';
import { BillingPaymentFailedCallout } from '#src/payment-processing/shared/BillingPaymentFailedCallout.tsx';
import { useHasChargeFailed } from '#src/payment-processing/shared/useHasChargeFailed.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';

/** Countries whose tax offices accept an invoice as an XML file. */
const WITH_XML = ['SA', 'ES'];

export default function InvoicesAndFeesPage() {
  // Decides only whether the list offers XML: ES gives true, while a country outside WITH_XML
  // gives false.
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const isBilled = useSelector(providerSelectors.isBillingStatusSetUp);
  // Hooks must run on every render, so the call can't be skipped while billing isn't set up; it
  // gets undefined as its argument instead. The list is rendered in both cases with whatever the
  // hook returns.
  const reading = useFeeMonths(isBilled ? {} : undefined);
  const hasChargeFailed = useHasChargeFailed();
  return (
    <SettingsSubpage
      title={__('Invoices and fees')}
      description={__('Each month’s invoice is ready on the 3rd of the following month.')}
    >
      {hasChargeFailed && <BillingPaymentFailedCallout editBillingInfo />}
      <FeesThisMonth />
      <SettingsSectionTitle title={__('Invoices')} />
      <FeesFiltersProvider defaultFilters={DEFAULT_FEES_FILTERS}>
        <MonthsView {...reading} isOwnBusiness hasXml={WITH_XML.includes(countryCode)} />
      </FeesFiltersProvider>
    </SettingsSubpage>
  );
}
