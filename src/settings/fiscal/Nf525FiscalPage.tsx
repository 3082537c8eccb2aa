/*
 * Shows the French fiscal records of a business: a warning while some locations aren't certified,
 * the certified software version, and a row of exports for each certified location.
 * useNf525Locations decides between the skeleton, the error and the page. A row doesn't export
 * anything itself; it navigates to a modal route with its location's id, and the page renders
 * those routes at its end.
 */
import { useSelector } from 'react-redux';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { withMainGraphqlClient } from '#src/settings/hub/withMainGraphqlClient.tsx';
import { LOCATION_SETUP_PATHS } from '#src/settings/paths.ts';
import {
  getNf525DeadlineLabel,
  useNf525DeadlinePhase,
  useNf525Locations,
} from '#src/settings/shared/fiscalActivation.ts';
import { MissingDetailsLink } from '#src/settings/shared/MissingDetailsLink.tsx';
import { SettingsCard, SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { __ } from '#src/settings/texts.ts';
import { FISCAL_EXPORT_TYPES } from '#src/settings/wire.ts';
import { FISCAL_EXPORT_MODALS, FISCAL_EXPORT_TITLES, TaxArchiveExportModal } from './fiscalExportModals.tsx';
import { useNf525SoftwareVersion } from './fiscalRecords.ts';

/**
 * Taken from the hook's result, so the row's props follow any change to it.
 */
type Activation = ReturnType<typeof useNf525Locations>['activatedLocations'][number];

function Nf525FiscalPage() {
  // This hook must stay above the early returns, since React needs the same hooks in the same
  // order on every render.
  const { activatedLocations, hasNonActivatedLocations, isLoading, error, retry } = useNf525Locations();
  // While loading or after an error, the modal routes below aren't rendered either, so an export
  // address opens its modal once the locations have arrived.
  if (isLoading) return <SettingsPageSkeleton.Page itemsCount={3} />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;
  return (
    <SettingsSubpage
      title={__('Fiscal records')}
      description={__('Records the French tax office may ask you for')}
    >
      {hasNonActivatedLocations && <MissingActivation />}
      <SoftwareVersion />
      {activatedLocations.length > 0 ? (
        <SettingsList label={__('Certified locations')}>
          {activatedLocations.map((activation) => (
            <LocationRow key={activation.locationId} {...activation} />
          ))}
        </SettingsList>
      ) : (
        <SettingsEmptyStateCard
          about="documents"
          header={__('No certified locations yet')}
          description={__('A location is certified once its billing details are complete.')}
          action={{ text: __('Go to locations'), linkTo: LOCATION_SETUP_PATHS.LIST }}
        />
      )}
      {FISCAL_EXPORT_TYPES.map((type) => {
        // The capital letter matters: JSX would treat a lowercase name as an HTML element.
        const { Route } = FISCAL_EXPORT_MODALS[type];
        // One route for each export type serves all rows, because the location travels as a route
        // parameter.
        return <Route key={type} />;
      })}
      <TaxArchiveExportModal.Route />
    </SettingsSubpage>
  );
}

function MissingActivation() {
  // The phase picks the wording. Before the deadline the text says which numbers to add; after it,
  // that uncertified locations can't make sales. Both name the same date.
  const { isOverdue } = useNf525DeadlinePhase();
  const date = getNf525DeadlineLabel();
  return (
    <Callout
      variant="warning"
      title={__('Some locations aren’t certified yet')}
      description={
        isOverdue
          ? __(
              'Since %{date}, only certified locations can make sales. Complete the billing details for your other locations.',
              {
                date,
              },
            )
          : __('Add VAT, SIREN or SIRET, and NAF/APE numbers to their billing details by %{date}.', {
              date,
            })
      }
    >
      <MissingDetailsLink />
    </Callout>
  );
}

function SoftwareVersion() {
  // Loading takes precedence over an error, so "Unknown" appears only once the request has ended.
  const { version, isLoading, hasError } = useNf525SoftwareVersion();
  return (
    <SettingsCard
      title={__('Software version')}
      description={__('The version certified under NF525')}
      titleSuffix={
        isLoading ? (
          <Skeleton width={60} />
        ) : (
          <Text font="body-s-semibold">{hasError ? __('Unknown') : version}</Text>
        )
      }
    />
  );
}

/**
 * activatedAt must be set for each location in activatedLocations. The non-null assertion below
 * satisfies the compiler but checks nothing at run time.
 */
function LocationRow({ locationId, activatedAt }: Activation) {
  // A location that isn't in the store's list still gets its row and exports, with an empty title.
  const location = useSelector(locationSelectors.getExistingLocationList).find(({ id }) => id === locationId);
  // The actions follow the order of FISCAL_EXPORT_TYPES, with the tax archives added last.
  const exports = FISCAL_EXPORT_TYPES.map((type) => ({
    label: FISCAL_EXPORT_TITLES[type](),
    // The array holds the values of the route's parameters, here the single locationId.
    onAction: () => FISCAL_EXPORT_MODALS[type].navigateTo([locationId]),
  }));
  return (
    <SettingsList.Item
      title={location?.name ?? ''}
      description={__('Certified since %{date}', {
        date: formatDate(activatedAt!, { format: 'longDateFormat' }),
      })}
      actions={[
        ...exports,
        { label: __('Tax archives'), onAction: () => TaxArchiveExportModal.navigateTo([locationId]) },
      ]}
    />
  );
}

/**
 * The wrapper goes around the whole page, so the hooks inside it run within the main GraphQL
 * client.
 */
export default withMainGraphqlClient(Nf525FiscalPage);
