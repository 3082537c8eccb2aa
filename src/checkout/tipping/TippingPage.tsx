/*
 * Renders the tipping settings page, with one section for the workspace's own tip settings and one
 * for its locations. It first loads the tip settings and the location list, showing a skeleton
 * meanwhile and a placeholder with a retry if loading fails. The two sections take no props: they
 * read the loaded records from the store through hooks, so they render again when the store
 * changes. The workspace switches save as soon as they are flipped, while percentages, tip
 * calculation and locations are edited in modals that are opened by navigation and mounted next to
 * the cards.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __ } from '#src/checkout/texts.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { usePaymentsAvailability } from '#src/payment-processing/shared/usePaymentsAvailability.ts';
import { NoAccessTag } from '#src/settings/shared/NoAccessTag.tsx';
import { BulkEditButton, SettingsCard, SettingsSectionTitle } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { OptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { ActivatePaymentsTipBanner } from './ActivatePaymentsTipBanner.tsx';
import { LocationsTableModal } from './LocationsTableModal.tsx';
import { LocationTippingModal } from './LocationTippingModal.tsx';
import { TIPPING_SWITCHES, useLacksPayments } from './tippingSwitches.tsx';
import { tipSettingsApi } from './tipSettingsApi.ts';
import { describePercentages, tipCalculationSummary } from './tipSettingsValues.ts';
import {
  describeLocationTips,
  useLocationRows,
  useUpdateTipSettings,
  useWorkspaceTipValues,
} from './tipSettingsWrites.ts';
import { EditDefaultTipValuesModal, EditTipCalculationModal } from './workspaceModals.tsx';

export default function TippingPage() {
  const providerId = useSelector(providerSelectors.getProvider)?.id ?? '';
  // Both reads run side by side, and one failure is enough to reject the pair. The resolved values
  // are not used here, because the sections select the records from the store.
  const { loading, error, retry } = useLoadOnMount(() =>
    Promise.all([tipSettingsApi.readTipSettings(providerId), readLocationList()]),
  );
  const { paymentsDisabled } = usePaymentsAvailability();

  // The sections must not mount before loading ends: for a missing record the workspace values
  // fall back to all switches off and no percentages, and the switches would start from those.
  if (loading) return <SettingsPageSkeleton.Page variant="article" />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;
  return (
    <SettingsSubpage
      title={__('Tipping')}
      description={__('Choose where clients can tip and which amounts they see')}
    >
      {paymentsDisabled && <ActivatePaymentsTipBanner />}
      <WorkspaceTipping />
      <LocationTipping />
    </SettingsSubpage>
  );
}

function WorkspaceTipping() {
  const values = useWorkspaceTipValues();
  // Each switch passes just its own field, for example { enabledInPointOfSale: true }. The save
  // function adds the current percentages itself, so nothing else has to be collected here.
  const save = useUpdateTipSettings();
  const lacksPayments = useLacksPayments();
  return (
    <>
      <SettingsCard title={__('Tipping options')}>
        {TIPPING_SWITCHES.map(({ field, Control }) => (
          <OptimisticValue
            key={field}
            initialValue={values[field]}
            action={(isOn) => save({ [field]: isOn })}
          >
            {(isOn, setOn) => (
              <Control isSelected={isOn} onUpdate={setOn} isDisabled={lacksPayments(field)} />
            )}
          </OptimisticValue>
        ))}
      </SettingsCard>
      <SettingsCard
        title={__('Default tip values')}
        titleSuffix={
          <Link
            text={__('Edit')}
            aria-label={__('Edit default tip values')}
            onAction={() => EditDefaultTipValuesModal.navigateTo()}
          />
        }
      >
        <Text>{describePercentages(values.percentageValues)}</Text>
      </SettingsCard>
      <SettingsCard
        title={__('Tip calculation')}
        titleSuffix={
          <Link
            text={__('Edit')}
            aria-label={__('Edit tip calculation')}
            onAction={() => EditTipCalculationModal.navigateTo()}
          />
        }
      >
        <Text>{tipCalculationSummary(values.tipCalculation)}</Text>
      </SettingsCard>
      <EditDefaultTipValuesModal.Route />
      <EditTipCalculationModal.Route />
    </>
  );
}

function LocationTipping() {
  const rows = useLocationRows();
  // Rows cover all existing locations, while this list holds the ones the user may edit. A row
  // outside it stays visible, but gets a tag in place of the edit action.
  const reachableIds = useReachableLocations().map(({ id }) => id);
  // Shown from two reachable locations upwards. With one or none, the action below evaluates to
  // false and React renders nothing.
  const bulkEdit = <BulkEditButton onAction={() => LocationsTableModal.navigateTo()} />;
  // This return has to stay below the hooks, which React needs to run in the same order on every
  // render. Without rows the location modals aren't mounted either.
  if (!rows.length) return null;
  return (
    <>
      <SettingsSectionTitle
        title={__('Locations')}
        description={__('Locations use the workspace settings unless they have their own')}
        action={reachableIds.length > 1 && bulkEdit}
      />
      <SettingsList label={__('Locations')}>
        {rows.map((row) => (
          <SettingsList.Item
            key={row.id}
            title={row.name}
            description={describeLocationTips(row.tipSettings)}
            value={!reachableIds.includes(row.id) && <NoAccessTag />}
            onEdit={
              reachableIds.includes(row.id) ? () => LocationTippingModal.navigateTo([row.id]) : undefined
            }
          />
        ))}
      </SettingsList>
      <LocationTippingModal.Route />
      <LocationsTableModal.Route />
    </>
  );
}
