/*
 * Two modals that explain why a clock action didn't go through: the device's position is missing,
 * or the person is too far away. The first can look for the position again and then repeats the
 * action that useGeolocationCheck kept; the second only informs. That hook opens both by
 * navigating to their paths, with the location's id as the last part.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { useProviderSettings } from '#src/team/timesheet-settings/providerSettings.ts';
import { __ } from '#src/team/texts.ts';
import { formatDistance } from './formatDistance.ts';
import { orToast } from '#src/team/time-card/useClock.ts';
import { useCoordinates } from './useCoordinates.ts';
import { takeWaitingClockAction } from './useGeolocationCheck.ts';

/**
 * Undefined if the list has no such location, so both modals fall back to "the salon".
 */
const useLocationName = ({ match }: RoutedModalProps) =>
  useSelector(locationSelectors.getLocationList).find(({ id }) => id === match.params.locationId)?.name;

/** Shown if the position was refused, is turned off or takes too long. */
function LocationRequired({ closeModal, ...props }: RoutedModalProps) {
  const locationName = useLocationName({ closeModal, ...props });
  const { requestCoords } = useCoordinates();
  const [hasFailed, setHasFailed] = useState(false);

  async function lookAgain() {
    setHasFailed(false);
    // requestCoords catches its own errors and returns a null value, so a refusal and a timeout
    // both end in the banner, with the modal still open.
    const { value } = await requestCoords();
    if (!value) return setHasFailed(true);
    // Close first: the repeated action checks the position again and may navigate to a modal of
    // its own, which a later close could dismiss.
    closeModal();
    // Taking the action also clears it, so it is repeated once per press. It is kept in a module
    // variable, so after a reload there is none and the modal just closes.
    const action = takeWaitingClockAction();
    if (action) await orToast(action(), __('We couldn’t update your timesheet. Please try again.'));
  }
  return (
    <ConfirmationModal
      isOpen
      qaType="location-required-modal"
      title={__('We need your location')}
      description={__(
        'You can only clock in and out at %{locationName}, so we need to know where this device is. Allow location access in your browser or phone settings.',
        { locationName: locationName ?? __('the salon') },
      )}
      confirmButtonText={__('Check again')}
      onConfirm={lookAgain}
      onClose={closeModal}
    >
      {hasFailed && <Banner variant="error" description={__('We still can’t find your location.')} />}
    </ConfirmationModal>
  );
}

/** Shown if a clock action was refused, so nothing has changed. */
function OutsideLocation({ closeModal, ...props }: RoutedModalProps) {
  const locationName = useLocationName({ closeModal, ...props }) ?? __('the salon');
  const region = useSelector(providerSelectors.getProviderCountryCode);
  // The hint about the permitted distance is left out while there are no settings. Distances are
  // stored in metres but formatted from kilometres: 250 becomes 0.25 and reads "250m".
  const { settings } = useProviderSettings();
  // After a reload the distance is no longer known.
  const { distanceMeters } = (currentHistory().location.state ?? {}) as { distanceMeters?: number };
  return (
    <ConfirmationModal
      isOpen
      qaType="status-change-outside-location-modal"
      title={__('You’re too far away')}
      description={
        distanceMeters === undefined
          ? __('You aren’t at %{locationName}.', { locationName })
          : __('You’re %{distance} from %{locationName}.', {
              distance: formatDistance(region, distanceMeters / 1000),
              locationName,
            })
      }
      confirmButtonText={__('Got it')}
      onConfirm={closeModal}
      cancelButtonText=""
      onClose={closeModal}
    >
      {settings &&
        __('Your timesheet wasn’t updated. Move within %{distance} of the location and try again.', {
          distance: formatDistance(region, settings.proximityDistanceMeters / 1000),
        })}
    </ConfirmationModal>
  );
}

export const LocationRequiredModal = createModalRoute(
  LocationRequired,
  TIMESHEET_MODAL_PATHS.LOCATION_REQUIRED,
  'locationId',
);
export const OutsideLocationModal = createModalRoute(
  OutsideLocation,
  TIMESHEET_MODAL_PATHS.OUTSIDE_LOCATION,
  'locationId',
);
