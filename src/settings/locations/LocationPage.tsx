/*
 * Shows one location as a stack of cards, each with a link to the route where its part is edited.
 * The id comes from the route, useRecord supplies the record, and LocationPage chooses between the
 * not-found message, the view, a load failure and a skeleton. LocationView passes the same record
 * to the cards and to the edit modals, whose routes are rendered beside the cards. Deleting from
 * the menu goes through useDeleteLocation and leaves for the list only when the deletion
 * succeeded.
 */
import type { ReactNode } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { formatTime } from '#src/core/dates/formatDate.ts';
import { weekdayName } from '#src/core/dates/weekdayName.ts';
import { Location, teamNameOf } from '#src/core/entities/Location.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { store } from '#src/core/store/store.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { getCountryName } from '#src/localisation/places/countries.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { SettingsDetailsGrid } from '#src/settings/hub/SettingsDetailsGrid.tsx';
import { withMainGraphqlClient } from '#src/settings/hub/withMainGraphqlClient.tsx';
import {
  BILLING_PATHS,
  LOCATION_SETUP_PATHS,
  locationAddressEditPath,
  locationBasicInfoEditPath,
  locationBusinessTypesEditPath,
  locationOpeningHoursEditPath,
} from '#src/settings/paths.ts';
import { useNf525Locations } from '#src/settings/shared/fiscalActivation.ts';
import { addressFields, billingFields, shownFields } from '#src/settings/shared/locationFields.ts';
import { readBusinessTypes, readLocation } from '#src/settings/shared/locations.ts';
import { getFrenchBusinessIdentifiers } from '#src/settings/shared/locationValues.ts';
import { getLocationWorkingHoursRanges } from '#src/settings/shared/openingHours.ts';
import { getServiceTypes } from '#src/settings/shared/ServiceType.ts';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { __ } from '#src/settings/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { MapView } from '#src/shared-ui/map/MapView.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { PageFrame, PageHead, WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { useTimeFormat } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { AssignTeamMembersModal } from './AssignTeamMembersModal.tsx';
import { LocationNotFound } from './LocationNotFound.tsx';
import {
  AddressEditModal,
  BasicInfoEditModal,
  BusinessTypesEditModal,
  OpeningHoursEditModal,
} from './locationEditModals.tsx';
import { useDeleteLocation } from './useDeleteLocation.tsx';

/**
 * Shared by the way back in both headers and by a finished deletion, so that they end at the same
 * list.
 */
const toList = () => navigateBack(LOCATION_SETUP_PATHS.LIST, { strict: true });
const WIDTH = 880;

function LocationPage() {
  const id = useRouteParams().id!;
  // The record and the error can be present together. The JSX below tests the location first, so a
  // record already at hand stays on screen even if reading it again failed.
  const { data: location, error, retry } = useRecord(Location, id, readLocation);
  // This test has to come before the general error branch. A location the server reports as gone
  // would otherwise get a retry button that can't help, and one with deletedAt set would still be
  // drawn as if it existed.
  if (refusalOf(error) === 'gone' || location?.deletedAt) return <LocationNotFound />;
  return (
    <PageFrame maxWidth={WIDTH}>
      {location ? (
        <LocationView location={location} />
      ) : error ? (
        <>
          <PageHead trail={<WayBack onAction={toList}>{__('Locations')}</WayBack>} title={__('Location')} />
          <LoadFailure error={error} onRetry={retry} />
        </>
      ) : (
        <SettingsPageSkeleton.Page variant="article" />
      )}
    </PageFrame>
  );
}

const edit = (linkTo: string) => <Link text={__('Edit')} linkTo={linkTo} />;

/**
 * Receives a location that is already loaded, so nothing here handles loading. The modal routes at
 * the end must stay mounted with the cards, because the Edit links and the team assignment after a
 * refused deletion lead to them.
 */
function LocationView({ location }: { location: Location }) {
  const { id, name, contactNumber, email } = location;
  const remove = useDeleteLocation(id);
  // Leaves the page only on 'deleted'. After 'failed', a dismissed dialog (undefined) or a refusal
  // because of assigned employees, the person stays here; in the last case the assignment modal
  // has just been opened, and going to the list would take them away from it.
  const removeAndLeave = async () => (await remove()) === 'deleted' && toList();
  return (
    <>
      <PageHead
        trail={<WayBack onAction={toList}>{__('Locations')}</WayBack>}
        title={teamNameOf(location)}
        status={<FiscalStatus location={location} />}
      >
        <ActionsMenu
          label={__('Options')}
          variant="secondary"
          actions={[{ label: __('Delete'), isDestructive: true, onAction: removeAndLeave }]}
        />
      </PageHead>

      <SettingsCard title={__('Basic details')} titleSuffix={edit(locationBasicInfoEditPath(id))}>
        <SettingsDetailsGrid
          editLink={locationBasicInfoEditPath(id)}
          details={[
            { name: 'name', title: __('Location name'), description: name },
            { name: 'internalName', title: __('Internal name'), description: location.internalName },
            {
              name: 'contactNumber',
              title: __('Phone number'),
              description: contactNumber && <bdi>{contactNumber}</bdi>,
            },
            { name: 'email', title: __('Email address'), description: email },
          ]}
        />
      </SettingsCard>
      <BusinessTypesCard location={location} />
      <AddressCard location={location} />
      <BillingCard location={location} />
      <OpeningHoursCard location={location} />

      <BasicInfoEditModal.Route location={location} />
      <BusinessTypesEditModal.Route location={location} />
      <AddressEditModal.Route location={location} />
      <OpeningHoursEditModal.Route location={location} />
      <AssignTeamMembersModal.Route />
    </>
  );
}

/** A French location sells in the certified mode, or has yet to be activated for it. */
function FiscalStatus({ location }: { location: Location }) {
  // The country is the provider's, not one stored on the location, so all locations of a business
  // are treated alike here.
  const isFrench = useSelector(providerSelectors.getProviderCountryCode) === 'FR';
  // Hooks can't be called conditionally, so the hook runs for other countries too and is told to
  // pause instead.
  const { isLocationBlocked, isLoading, error } = useNf525Locations({ pause: !isFrench });
  // No tag appears until the answer is known. Without this line, a location could be labelled on
  // the strength of data that is still loading or failed to load.
  if (!isFrench || isLoading || error) return null;
  if (isLocationBlocked(location.id)) return <Tag variant="warning">{__('Not certified yet')}</Tag>;
  return <Tag variant="positive">{__('Certified')}</Tag>;
}

/**
 * Needs two sources: the location holds only the ids of its types, while their names come from the
 * store after readBusinessTypes has run. Loading and failure are therefore handled inside this
 * card, and the rest of the page stays usable.
 */
function BusinessTypesCard({ location }: { location: Location }) {
  const { loading, error, retry } = useLoadOnMount(readBusinessTypes);
  const types = useSelector(getServiceTypes);
  // Turns a type id into the text to show. For the type whose icon is 'other', a custom name such
  // as "Dog spa" wins; if that is empty, the type's own name is used. An id that is null or not in
  // the list gives undefined.
  const nameOf = (id?: string | null) => {
    const type = types.find((one) => one.id === id);
    return (type?.iconName === 'other' && location.customBusinessTypeName) || type?.name;
  };
  const path = locationBusinessTypesEditPath(location.id);
  // Ids without a known name are dropped before joining, so they leave no stray separators. With
  // three ids of which the second is unknown, two names are joined. A location without secondary
  // types gives undefined.
  const related = location.secondaryBusinessTypes?.map(nameOf).filter(Boolean).join(comma());
  return (
    <SettingsCard title={__('Business types')} titleSuffix={edit(path)}>
      {error ? (
        <LoadFailure isWhole error={error} onRetry={retry} />
      ) : (
        <SettingsDetailsGrid
          editLink={path}
          loading={loading}
          details={[
            { name: 'primary', title: __('Primary'), description: nameOf(location.primaryBusinessType) },
            { name: 'related', title: __('Related'), description: related },
          ]}
        />
      )}
    </SettingsCard>
  );
}

/**
 * Shows either a short note or the address with a map. Only an explicit false counts as "no
 * address": when providesServicesAtLocation is null or undefined, the address is still shown.
 */
function AddressCard({
  location: { id, name, addressDetails, providesServicesAtLocation },
}: {
  location: Location;
}) {
  // Decides which address fields are listed and how they are labelled, and supplies the country
  // row as well, which is not read from the address itself.
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  const path = locationAddressEditPath(id);
  // The defaults cover a missing address and missing coordinates. The map is then tested against
  // null rather than for truthiness, because 0 is a valid coordinate: a latitude of 0 with a
  // longitude of 9.4 still gets its map.
  const { latitude = null, longitude = null } = addressDetails ?? {};
  return (
    <SettingsCard title={__('Address')} titleSuffix={edit(path)}>
      {providesServicesAtLocation === false ? (
        <Text color="neutralFaded">{__('Mobile and online services only')}</Text>
      ) : (
        <>
          <SettingsDetailsGrid
            editLink={`${path}details`}
            details={[
              ...shownFields(addressFields(countryCode), addressDetails).map(({ name, label }) => ({
                name,
                title: label,
                description: addressDetails?.[name],
              })),
              {
                name: 'country',
                title: __('Country'),
                description: countryCode && getCountryName(countryCode),
              },
            ]}
          />
          {latitude !== null && longitude !== null && (
            <MapView center={{ lat: latitude, lng: longitude }} zoom={16}>
              <MapView.TooltipPin>{name}</MapView.TooltipPin>
              <MapView.NextDSControls />
            </MapView>
          )}
        </>
      )}
    </SettingsCard>
  );
}

/** One number, whose name depends on its length. */
const branchTitle = (location: Location) =>
  getFrenchBusinessIdentifiers(location).isSiret ? __('SIRET number') : __('SIREN number');

/**
 * Lists the billing fields for the provider's country. If the location uses the business's own
 * details, the link inside the grid leads to the business billing page, while the Edit link in the
 * card's title still opens this location's form, where that choice belongs. The branch number gets
 * its SIRET or SIREN title only when there is a number to judge; otherwise the field's general
 * label stays.
 */
function BillingCard({ location }: { location: Location }) {
  const { id, billingDetails } = location;
  const countryCode = useSelector(providerSelectors.getProviderCountryCode);
  // The suffix is appended without a slash, as "details" is in AddressCard, so
  // locationAddressEditPath has to end in one.
  const path = `${locationAddressEditPath(id)}billing-details`;
  return (
    <SettingsCard
      title={__('Billing details')}
      description={
        billingDetails?.useProviderDetailsForBilling
          ? __('The business’s own details, as shown on this location’s receipts and invoices.')
          : __('These details appear on this location’s receipts and invoices.')
      }
      titleSuffix={edit(path)}
    >
      <SettingsDetailsGrid
        editLink={billingDetails?.useProviderDetailsForBilling ? BILLING_PATHS.DETAILS : path}
        details={shownFields(billingFields(countryCode), billingDetails).map(({ name, label }) => ({
          name,
          title: name === 'branchNumber' && billingDetails?.branchNumber ? branchTitle(location) : label,
          description: billingDetails?.[name],
        }))}
      />
    </SettingsCard>
  );
}

function OpeningHoursCard({ location: { id, workingHours } }: { location: Location }) {
  const timeFormat = useTimeFormat();
  // A location without saved hours passes an empty list, and getLocationWorkingHoursRanges decides
  // which days come back. The edit form builds its values with the same call, so card and form
  // agree.
  const week = getLocationWorkingHoursRanges(store.getState(), workingHours ?? []);
  const textOf = (time: string) => formatTime(time, { timeFormat });
  // Pairs each day with its text. An open day from 09:00 to 17:00 becomes one range in the
  // person's time format; a closed day ignores its start and end. The day also serves as the React
  // key, so it must not occur twice in the week.
  const rows: [string, ReactNode][] = week.map(({ dayOfWeek, isOpen, start, end }) => [
    dayOfWeek,
    isOpen ? `${textOf(start)} – ${textOf(end)}` : <Text color="neutralFaded">{__('Closed')}</Text>,
  ]);
  return (
    <SettingsCard title={__('Opening hours')} titleSuffix={edit(locationOpeningHoursEditPath(id))}>
      <DescriptionList rowGap={12}>
        {rows.map(([day, hours]) => (
          <DescriptionList.Item key={day} direction="row" title={weekdayName(day)} description={hours} />
        ))}
      </DescriptionList>
    </SettingsCard>
  );
}

/**
 * Wrapped once at module level. Wrapping during render would create a new component type each
 * time, and React would remount the page and lose its state.
 */
const MainLocationPage = withMainGraphqlClient(LocationPage);

/**
 * The gate stands outside the page, so the page's hooks, and the reads they start, run only once
 * the gate renders its children.
 */
export default function GuardedLocationPage() {
  return (
    <PermissionGate keys="business_settings" withPlaceholder>
      <MainLocationPage />
    </PermissionGate>
  );
}
