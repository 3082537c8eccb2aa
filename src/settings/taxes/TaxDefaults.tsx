/*
 * Lists each location with its default taxes for services and products, and offers to apply those
 * defaults to items without a tax. Editing goes through the modals' routes, so the list itself
 * holds no state: it shows what the store has. The notice about untaxed items is a separate part
 * that asks for confirmation before it applies anything.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { teamNameOf } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatTaxRateLabel } from '#src/settings/shared/formatTaxRateLabel.ts';
import { NoAccessTag } from '#src/settings/shared/NoAccessTag.tsx';
import { BulkEditButton, SettingsRow, SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import type { TaxRate } from '#src/settings/shared/TaxRate.ts';
import { __, n__ } from '#src/settings/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { TaxDefaultsBulkEditModal, TaxDefaultsEditModal } from './taxDefaultsModals.tsx';
import { applyTaxDefaults } from './taxWrites.ts';

export function TaxDefaults({ taxes }: { taxes: readonly TaxRate[] }) {
  // All existing locations are listed, also those that the user can't reach. These get a tag
  // instead of an edit action.
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const reachableIds = useReachableLocations().map(({ id }) => id);
  // "No tax" stands both for a location without a default and for an id that is not among `taxes`.
  function labelOf(taxRateId: string | null | undefined) {
    const tax = taxes.find(({ id }) => id === taxRateId);
    return tax ? formatTaxRateLabel(tax) : __('No tax');
  }
  // Shown only with two or more reachable locations, since for a single one the row's own edit
  // action does the same.
  const bulkEdit = <BulkEditButton onAction={() => TaxDefaultsBulkEditModal.navigateTo()} />;
  return (
    <>
      <SettingsSectionTitle
        title={__('Tax defaults')}
        description={__('Items use these taxes unless they have their own.')}
        action={reachableIds.length > 1 && bulkEdit}
      />
      <SettingsList label={__('Tax defaults')}>
        {locations.map((location) => (
          <SettingsList.Item
            key={location.id}
            title={teamNameOf(location)}
            description={__('Services: %{services}\u00a0· Products: %{products}', {
              services: labelOf(location.defaultServiceTaxRate),
              products: labelOf(location.defaultProductTaxRate),
            })}
            value={!reachableIds.includes(location.id) && <NoAccessTag />}
            onEdit={
              reachableIds.includes(location.id)
                ? () => TaxDefaultsEditModal.navigateTo([location.id])
                : undefined
            }
          />
        ))}
      </SettingsList>
    </>
  );
}

/**
 * The result of `confirm` is dropped on purpose: everything that follows happens in `onConfirm`.
 */
const askToApply = () =>
  void confirm({
    title: __('Apply the tax defaults?'),
    content: __(
      'Products and services without a tax will use their location’s default. Those that already have one won’t change.',
    ),
    ctaLabel: __('Apply'),
    // `allSettled` fulfils even if applying fails, so the rejection goes no further than this
    // callback. The user learns of it from the `failed` text. The dialog's code still gets a
    // promise that lasts as long as the request.
    onConfirm: () =>
      Promise.allSettled([
        withOutcome(applyTaxDefaults(), {
          done: __('Tax defaults applied'),
          failed: __('The tax defaults couldn’t be applied. Please try again.'),
        }),
      ]),
  });

/**
 * Takes the count as given and doesn't hide itself at 0, so the caller decides whether it appears.
 */
export const UntaxedItems = ({ count }: { count: number }) => (
  <SettingsRow>
    <Text>{n__('%{count} item is sold without tax.', '%{count} items are sold without tax.', count)}</Text>
    <Button variant="secondary" css={{ flex: 'none' }} onAction={askToApply}>
      {__('Apply defaults')}
    </Button>
  </SettingsRow>
);
