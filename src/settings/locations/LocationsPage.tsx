/*
 * Lists the existing locations and lets people search, add, reorder and delete them. LocationsPage
 * loads the data and hands it to LocationsListView, which passes the list through LocationSearch
 * and draws a row for each match. Rows and the reorder modal read the store themselves, so they
 * follow changes made there. Deletion and reordering both lead to modals, whose routes are mounted
 * only after the list has loaded.
 */
import { useSelector } from 'react-redux';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import type { Location } from '#src/core/entities/Location.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store, type StoreState } from '#src/core/store/store.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { withMainGraphqlClient } from '#src/settings/hub/withMainGraphqlClient.tsx';
import { LOCATION_SETUP_PATHS, locationPath } from '#src/settings/paths.ts';
import { useNf525Locations } from '#src/settings/shared/fiscalActivation.ts';
import { legacyLocationsApi, loadLocations } from '#src/settings/shared/locations.ts';
import { MissingDetailsLink } from '#src/settings/shared/MissingDetailsLink.tsx';
import { NoAccessTag } from '#src/settings/shared/NoAccessTag.tsx';
import { SettingsEmptyStateCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsList } from '#src/settings/shared/SettingsList.tsx';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsErrorPlaceholder } from '#src/settings/shared/settingsPlaceholders.tsx';
import { SettingsReorderModal } from '#src/settings/shared/SettingsReorderModal.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { __ } from '#src/settings/texts.ts';
import { LocationAvatar } from '#src/shared-ui/location-avatar/LocationAvatar.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { AssignTeamMembersModal } from './AssignTeamMembersModal.tsx';
import { getLocationImageProps } from './getLocationImageProps.ts';
import { LocationSearch } from './LocationSearch.tsx';
import { useDeleteLocation } from './useDeleteLocation.tsx';
import { useLocationsListLoader } from './useLocationsListLoader.ts';

/**
 * The loader reports progress and failure only; the locations themselves come from the store
 * through the selector. The modal routes sit beside the list because a refused deletion in a row
 * navigates to AssignTeamMembersModal, and the order button to OrderModal.
 */
function LocationsPage() {
  const { loading, error, retry } = useLocationsListLoader();
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const isDisplayed = useFlag('PELKAN_NF525_CERTIFICATION_DISPLAY');
  // The flag is used twice: here it pauses the certification check, and below it also masks the
  // result, so no warning shows while the flag is off, whatever the hook returns.
  const { hasNonActivatedLocations } = useNf525Locations({ pause: !isDisplayed });
  if (loading) return <SettingsPageSkeleton.Page itemsCount={1} />;
  if (error) return <SettingsErrorPlaceholder onRetry={retry} />;
  return (
    <>
      <LocationsListView
        locations={locations}
        hasNonActivatedLocations={isDisplayed && hasNonActivatedLocations}
      />
      <AssignTeamMembersModal.Route />
      <OrderModal.Route />
    </>
  );
}

const addLocation = () => navigateTo(LOCATION_SETUP_PATHS.NEW);

/**
 * What the view needs from outside. It does no loading of its own, so the caller must wait for the
 * locations first; an empty list is taken to mean that there are none.
 */
interface LocationsListViewProps {
  locations: readonly Location[];
  /** Some locations may not sell yet, because the French tax office needs their numbers. */
  hasNonActivatedLocations: boolean;
}

/**
 * Has two different empty states. With 3 locations and a search that matches none, found is empty
 * but locations is not, so the card offers to clear the search. With no locations at all, it
 * offers to add one. Ordering needs at least two locations, so its button is hidden below that.
 */
export function LocationsListView({ locations, hasNonActivatedLocations }: LocationsListViewProps) {
  return (
    <SettingsSubpage
      title={__('Locations')}
      description={__('Your addresses and opening hours')}
      actions={
        <>
          {locations.length > 1 && (
            <SettingsSubpage.OrderButton onAction={() => OrderModal.navigateTo()}>
              {__('Change order')}
            </SettingsSubpage.OrderButton>
          )}
          <SettingsSubpage.AddButton onAction={addLocation} />
        </>
      }
    >
      {hasNonActivatedLocations && (
        <Callout
          variant="warning"
          title={__('Some locations aren’t certified yet')}
          description={__('Add their VAT, SIREN or SIRET, and NAF/APE numbers to the billing details.')}
        >
          <MissingDetailsLink />
        </Callout>
      )}
      <LocationSearch locations={locations}>
        {({ filteredAndSortedLocations: found, onClearSearch }) =>
          found.length > 0 ? (
            <SettingsList label={__('Locations')}>
              {found.map((location) => (
                <LocationRow key={location.id} location={location} />
              ))}
            </SettingsList>
          ) : locations.length > 0 ? (
            <SettingsEmptyStateCard
              about="notFound"
              header={__('No locations found')}
              action={{ text: __('Clear search'), onAction: onClearSearch }}
            />
          ) : (
            <SettingsEmptyStateCard
              about="places"
              header={__('No locations yet')}
              description={__('Add the place where you see your clients.')}
              action={{ text: __('Add'), onAction: addLocation }}
            />
          )
        }
      </LocationSearch>
    </SettingsSubpage>
  );
}

/**
 * A location that is missing from useReachableLocations still appears, but with a no-access tag
 * and without a link or a delete action. The internal name is preferred as the title, and an empty
 * one falls back to the public name.
 */
function LocationRow({ location }: { location: Location }) {
  const { id, name, internalName, address, city, isOnline } = location;
  // Empty parts are removed before joining, so a location with only a city shows just the city,
  // without a leading separator. If both are missing, the text is empty and "No address" is shown.
  const place = [address, city].filter(Boolean).join(comma());
  // The result is null for a location without a picture, hence the optional access to src below.
  const image = getLocationImageProps(
    useSelector((state: StoreState) => locationSelectors.getLocationAvatar(state, id)),
  );
  // Builds the action only. Nothing is asked or sent until the row calls it.
  const remove = useDeleteLocation(id);
  const isReachable = useReachableLocations().some((one) => one.id === id);
  return (
    <SettingsList.Item
      prefix={<LocationAvatar size="l" locationUrl={image?.src} locationName="" />}
      title={internalName || name}
      description={place ? <bdi>{place}</bdi> : __('No address')}
      value={isReachable ? isOnline && <Tag variant="positive">{__('Online')}</Tag> : <NoAccessTag />}
      linkTo={isReachable ? locationPath(id) : undefined}
      onDelete={isReachable ? remove : undefined}
    />
  );
}

/** The server needs the index in the list, counted from 0. */
function moveTo(id: string, sortingId: number) {
  // Reads the list at the moment of the call instead of taking it from a render. The sortingId is
  // a value to look up, not a position: with sortingIds 3, 5 and 9, a target of 5 gives index 1.
  const locations = locationSelectors.getExistingLocationList(store.getState());
  return legacyLocationsApi.sortLocation(
    id,
    locations.findIndex((location) => location.sortingId === sortingId),
  );
}

/**
 * Connects the shared reorder modal to locations: moveTo sends each move, loadLocations reads the
 * list again, and both success and dismissal close the route.
 */
function ChangeOrder({ closeModal }: RoutedModalProps) {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  // Makes copies, so the objects in the store stay untouched. The assertion only narrows the type
  // for the modal; it fills in no value at run time.
  const ordered = locations.map((location) => ({ ...location, sortingId: location.sortingId! }));
  return (
    <SettingsReorderModal
      entities={ordered}
      title={__('Change the order of locations')}
      successMessage={__('Location order saved')}
      renderItemContent={({ name }) => name}
      reorderApiCall={moveTo}
      reloadApiCall={() => loadLocations()}
      onSuccess={closeModal}
      onDismiss={closeModal}
    />
  );
}
/**
 * Declared below the components that use it. That works because they read it only when they render
 * or handle a click, after the module has been evaluated.
 */
const OrderModal = createModalRoute(ChangeOrder, 'change-order');

export default withMainGraphqlClient(LocationsPage);
