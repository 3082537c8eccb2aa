/*
 * Lists the service charges and leads to adding, editing and deleting them. Charges and tax rates
 * are requested together on mount, and the list is then read from the store, so it follows later
 * changes there. The modals are routes inside the page and are rendered only once loading has
 * succeeded. Each row turns a charge into texts for its name, its scope and its rates.
 */
import { useSelector } from 'react-redux';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import {
  readServiceChargeTemplatesList,
  serviceChargeTemplateSelectors,
} from '#src/settings/shared/serviceChargeTemplates.ts';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { readTaxRateList } from '#src/settings/shared/taxesApi.ts';
import { __ } from '#src/settings/texts.ts';
import { ITEM_KIND_FLAGS } from '#src/settings/wire.ts';
import { ITEM_KIND_LABELS } from './itemKindLabels.ts';
import {
  AddServiceChargeModal,
  confirmChargeDeletion,
  EditServiceChargeModal,
} from './serviceChargeModals.tsx';
import type { ServiceChargeTemplate } from './ServiceChargeTemplate.ts';
import { useChargeRates } from './useChargeRates.ts';

function useServiceChargesLoader() {
  // The page itself shows no tax rates; the select in the modals needs them. If either request
  // fails, the whole reading fails and the page offers a retry.
  const reading = useLoadOnMount(() => Promise.all([readServiceChargeTemplatesList(), readTaxRateList()]));
  return { ...reading, serviceCharges: useSelector(serviceChargeTemplateSelectors.getAllTemplates) };
}

export default function ServiceChargesPage() {
  const { loading, error, retry, serviceCharges } = useServiceChargesLoader();
  // The skeleton takes precedence over an error, and both replace the modals too, so an address
  // that opens a modal directly has to wait for the data.
  if (loading) return <SettingsPageSkeleton.Page itemsCount={3} />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;

  // The modal routes stand outside the choice between list and empty card, because the first
  // charge is added while the list is still empty.
  return (
    <SettingsSubpage
      title={__('Service charges')}
      description={__('Fees added to sales at checkout')}
      actions={<SettingsSubpage.AddButton onAction={() => AddServiceChargeModal.navigateTo()} />}
    >
      {serviceCharges.length > 0 ? (
        <SettingsList label={__('Service charges')}>
          {serviceCharges.map((charge) => (
            <ChargeRow key={charge.id} charge={charge} />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="money"
          header={__('No service charges yet')}
          description={__('Add a fee that you pass on to clients, such as an eco fee.')}
          action={{ text: __('Add'), onAction: () => AddServiceChargeModal.navigateTo() }}
        />
      )}
      <AddServiceChargeModal.Route />
      <EditServiceChargeModal.Route />
    </SettingsSubpage>
  );
}

function ChargeRow({ charge }: { charge: ServiceChargeTemplate }) {
  const textOf = useChargeRates();
  // The labels are functions and are called here. A charge with only the flags for services and
  // products gives "Services" and "Products", joined by the separator of `comma`. For a charge on
  // the whole sale the result isn't used.
  const kinds = ITEM_KIND_FLAGS.filter((flag) => charge[flag]).map((flag) => ITEM_KIND_LABELS[flag]());
  // The id passed to `navigateTo` becomes the `serviceChargeId` of the edit route, while deleting
  // asks for confirmation without leaving the page.
  return (
    <SettingsList.Item
      title={charge.name}
      description={charge.applyToFullValue ? __('The whole sale') : kinds.join(comma())}
      value={textOf(charge)}
      onEdit={() => EditServiceChargeModal.navigateTo([charge.id])}
      onDelete={() => confirmChargeDeletion(charge)}
    />
  );
}
