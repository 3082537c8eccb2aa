/*
 * Presents the Google rating boost while it is off and while it is on. The introduction enables it
 * with one click, whereas the details read the stored minimum rating, link to the settings modal
 * and ask before disabling. Both ways of switching go through `turn`, which saves the flag and
 * supplies the messages for success and failure.
 */
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ADD_ON_ID } from '#src/core/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { AddOnSettingsModal } from '#src/settings/add-ons/AddOnSettingsModal.tsx';
import { AddOnIntroduction } from '#src/settings/shared/addOnParts.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { __, n__ } from '#src/settings/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { saveRatingBoost, useRatingBoost } from './googleRatingBoost.ts';

/**
 * Sends only `isEnabled`. The minimum rating is left out of the input, since it is edited in the
 * settings modal.
 */
const turn = (isEnabled: boolean) =>
  withOutcome(saveRatingBoost({ isEnabled }), {
    done: isEnabled ? __('Google rating boost is enabled') : __('Google rating boost is disabled'),
    failed: __('The setting couldn’t be changed. Please try again.'),
  });

export const GoogleRatingBoostIntroduction = () => (
  <AddOnIntroduction
    title={__('Get more reviews on Google')}
    benefits={[
      __('Clients who leave you a good review are asked to review you on Google, too.'),
      __('You choose the minimum rating.'),
    ]}
  >
    <Button onAction={() => turn(true)}>{__('Enable')}</Button>
  </AddOnIntroduction>
);

const askToTurnOff = () =>
  confirm({
    title: __('Disable Google rating boost?'),
    content: __('Clients will no longer be asked for a review on Google.'),
    ctaLabel: __('Disable'),
    variant: 'destructive',
    // Returns the promise of the save, so that `confirm` can follow it instead of seeing an action
    // that ends at once.
    onConfirm: () => turn(false),
  });

export function GoogleRatingBoostDetails() {
  const { data, error, retry } = useRatingBoost();
  // Data comes first: once there is some, an error no longer replaces the card. Without data, an
  // error gives the failure view with a retry, and no error yet means that the read is still under
  // way.
  if (!data) return error ? <LoadFailure error={error} onRetry={retry} /> : <PageSpinner />;
  return (
    <>
      <SettingsCard
        title={__('Who gets asked for a review')}
        description={__('These clients get an email after they leave you a review.')}
        titleSuffix={
          <Link
            text={__('Edit')}
            aria-label={__('Edit who gets asked for a Google review')}
            onAction={() => AddOnSettingsModal.navigateTo([ADD_ON_ID.GOOGLE_RATING_BOOST])}
          />
        }
      >
        <Text>
          {n__(
            'Clients who give you at least %{count} star',
            'Clients who give you at least %{count} stars',
            data.minRating,
          )}
        </Text>
      </SettingsCard>
      <div>
        <Button variant="secondary" onAction={() => void askToTurnOff()}>
          {__('Disable')}
        </Button>
      </div>
    </>
  );
}
