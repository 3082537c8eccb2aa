/*
 * The page for a business's taxes: the list of rates and groups, the switch for prices with tax,
 * the defaults by location and a notice about untaxed items. One read runs when it opens, and what
 * it shows then comes from the store, so a change there appears without another read. Adding and
 * editing happen in modals, whose routes are mounted at the end of the page; buttons and rows only
 * navigate to them.
 */
import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { StackIcon } from '#src/design-icons/StackIcon.tsx';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { type TaxRate, ItemsWithoutDefaultTax } from '#src/settings/shared/TaxRate.ts';
import { taxRateSelectors } from '#src/settings/shared/taxRateSelectors.ts';
import { __ } from '#src/settings/texts.ts';
import { TAX_TYPE } from '#src/settings/wire.ts';
import { confirmTaxDeletion } from './confirmTaxDeletion.ts';
import { getTaxGroupRateKey } from './getTaxGroupRateKey.ts';
import { PricesIncludeTax } from './PricesIncludeTax.tsx';
import { TaxDefaults, UntaxedItems } from './TaxDefaults.tsx';
import { TaxDefaultsBulkEditModal, TaxDefaultsEditModal } from './taxDefaultsModals.tsx';
import { AddTaxGroupModal, EditTaxGroupModal } from './taxGroupModals.tsx';
import { AddTaxRateModal, EditTaxRateModal } from './taxRateModals.tsx';
import { readTaxesPage } from './taxWrites.ts';

/**
 * Products and services added up. Without a record, or with a count undefined, 0 is used: 3
 * products and no count of services give 3.
 */
const countUntaxedItems = createOrmSelector((session) => {
  const { productsCount = 0, servicesCount = 0 } = session.first(ItemsWithoutDefaultTax) ?? {};
  return productsCount + servicesCount;
});

function useTaxesPageData() {
  // No failure text is passed, because the page shows a placeholder with a retry in place of its
  // content.
  const { loading, error, retry } = useLoadOnMount(readTaxesPage);
  const taxes = useSelector(taxRateSelectors.getTaxRatesList);
  const untaxedCount = useSelector(countUntaxedItems);
  return { taxes, defaultTaxesApplied: untaxedCount === 0, untaxedCount, loading, error, retry };
}

export default function TaxesPage() {
  const { taxes, defaultTaxesApplied, untaxedCount, loading, error, retry } = useTaxesPageData();
  // Has to stay above the early returns below, since React needs the same hooks in every render.
  const hasLocations = useSelector(locationSelectors.getExistingLocationList).length > 0;
  if (loading) return <SettingsPageSkeleton.Page />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;

  // Only single rates count, as a group is made of those: two single rates allow a group, one rate
  // and one group don't. The same condition decides whether the modal for adding a group is
  // mounted, so button and route come and go together.
  const canGroup = taxes.filter(({ taxType }) => taxType === TAX_TYPE.SINGLE).length > 1;
  const actions = (
    <>
      {canGroup && (
        <SettingsSubpage.SecondaryButton icon={StackIcon} onAction={() => AddTaxGroupModal.navigateTo()}>
          {__('Add group')}
        </SettingsSubpage.SecondaryButton>
      )}
      <SettingsSubpage.AddButton onAction={() => AddTaxRateModal.navigateTo()}>
        {__('Add tax')}
      </SettingsSubpage.AddButton>
    </>
  );
  // The modals' routes are part of this result, so none of them is mounted while the page loads or
  // shows its error.
  return (
    <SettingsSubpage title={__('Taxes')} description={__('Taxes on what you sell')} actions={actions}>
      {taxes.length > 0 ? (
        <SettingsList label={__('Tax rates')}>
          {taxes.map((tax) => (
            <TaxRow key={tax.id} tax={tax} />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="money"
          header={__('No taxes yet')}
          description={__('Add a tax rate, then make it the default for your services and products.')}
          action={{ text: __('Add tax'), onAction: () => AddTaxRateModal.navigateTo() }}
        />
      )}
      <PricesIncludeTax />
      {taxes.length > 0 && hasLocations && <TaxDefaults taxes={taxes} />}
      {!defaultTaxesApplied && <UntaxedItems count={untaxedCount} />}

      <AddTaxRateModal.Route />
      <EditTaxRateModal.Route />
      {canGroup && <AddTaxGroupModal.Route />}
      <EditTaxGroupModal.Route />
      <TaxDefaultsEditModal.Route />
      <TaxDefaultsBulkEditModal.Route />
    </SettingsSubpage>
  );
}

/**
 * One line of the list, for a rate or a group. A group also names its members, joined by a plus
 * sign.
 */
function TaxRow({ tax }: { tax: TaxRate }) {
  const isGroup = tax.taxType === TAX_TYPE.GROUP;
  // A group's percentage comes from `getTaxGroupRateKey`, a single tax carries its own. A rate
  // that is missing or not a number shows as 0 percent, while "8.25" becomes 8.25.
  const rate = isGroup ? getTaxGroupRateKey(tax) : tax.rate;
  return (
    <SettingsList.Item
      title={tax.name}
      description={isGroup && tax.taxRates?.map(formatTaxRateLabel).join(' + ')}
      value={formatPercentage({ percentage: Number(rate) || 0 })}
      onEdit={() => (isGroup ? EditTaxGroupModal : EditTaxRateModal).navigateTo([tax.id])}
      onDelete={() => confirmTaxDeletion(tax)}
    />
  );
}
