/*
 * Walks a person through setting up this phone for card payments, in a modal with up to three
 * steps. The introduction goes straight to activation when the location is already known, and
 * otherwise to a list of locations. Both ways end in the same activate function, which moves on to
 * the last step only when the device has accepted the location. A failure leaves the step as it is
 * and shows a callout there, so the person can try again.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { LocationChoice } from '#src/settings/shared/LocationChoice.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { OverviewPage } from '#src/shared-ui/overview-page/OverviewPage.tsx';
import { OverviewPageTapToPay } from './OverviewPageTapToPay.tsx';
import { reportTapToPayError } from './reportTapToPayError.ts';
import { activateTapToPay } from './tapToPayDevice.ts';

const PICTURE = '/illustrations/tap-to-pay.svg';

/** Explains the feature, asks for the location, and confirms. */
export default function TapToPaySetup({ match, closeModal }: RoutedModalProps) {
  const locations = useSelector(locationSelectors.getExistingLocationList);
  const { isAvailable, isActivated } = useTapToPay();
  const [step, setStep] = useState<'introduction' | 'location' | 'done'>('introduction');
  const [hasFailed, setFailed] = useState(false);
  // The id in the route is only a starting value and may be missing. A choice from the list
  // replaces it.
  const [chosenId, setChosenId] = useState(match.params.locationId);
  // A sole location wins over whatever id the route holds. With two locations and no matching id
  // this is undefined, and the introduction then offers the list instead of activation.
  const location = locations.length === 1 ? locations[0] : locations.find(({ id }) => id === chosenId);
  const page = { name: __('Tap to Pay'), onBack: () => closeModal() };

  // Never rejects, because failures are caught here, so the list can call it with void. The id is
  // stored before the wait so that the last step can name the location.
  async function activate(locationId: string) {
    setChosenId(locationId);
    setFailed(false);
    try {
      // A second press for the same location during the wait joins the session already starting.
      // After a failure that session is forgotten, so another try begins a new one.
      await activateTapToPay(locationId);
      setStep('done');
    } catch (error) {
      reportTapToPayError(error, 'Failed to activate Tap to Pay');
      setFailed(true);
    }
  }

  // Built once for the two steps that can start an activation. It is false while nothing has
  // failed, which React renders as nothing.
  const failure = hasFailed && (
    <Callout
      role="alert"
      variant="error"
      description={__('This phone couldn’t be set up. Check that it’s online, then try again.')}
    />
  );

  if (step === 'done')
    return (
      <OverviewPageTapToPay.Mobile
        {...page}
        image={PICTURE}
        title={__('This phone can now take cards')}
        description={__('Tap to Pay is now available at checkout at %{location}.', {
          location: location?.name ?? '',
        })}
        primaryButton={{ children: __('Done'), onAction: closeModal }}
      />
    );
  if (step === 'location')
    return (
      <OverviewPageTapToPay.Mobile {...page} title={__('Where do you take payments?')}>
        {failure}
        <LocationChoice
          locations={locations}
          describe={(id) => (isActivated(id) ? __('Set up') : undefined)}
          onChoose={(id) => void activate(id)}
        />
      </OverviewPageTapToPay.Mobile>
    );
  return (
    <OverviewPageTapToPay.Mobile
      {...page}
      mobileLayoutVariant="image-top"
      image={PICTURE}
      title={__('Take cards on your phone')}
      description={
        isAvailable
          ? __('Your phone is all you need to take contactless payments.')
          : __('Open the app on a phone that can read cards, and set up Tap to Pay there.')
      }
      primaryButton={
        isAvailable
          ? {
              children: location
                ? __('Set up for %{location}', { location: location.name })
                : __('Choose a location'),
              // Tests the same location as the label above, so the button does what it says.
              onAction: () => (location ? activate(location.id) : setStep('location')),
            }
          : undefined
      }
    >
      <OverviewPage.TickList
        margin="s"
        items={[
          __('Takes contactless cards, phones and watches'),
          __('No terminal or cable needed'),
          __('The payment is added to its sale automatically'),
        ]}
      />
      {failure}
    </OverviewPageTapToPay.Mobile>
  );
}
