/*
 * The closing step of the setup: it names what still stands in the way, offers a preview, shows
 * the cost and publishes the profile. Location, profile and close come from the surrounding flow,
 * and the provider from the store. Missing parts block publishing and link back to their steps,
 * while missing French business numbers are only pointed out. After a successful publication the
 * wizard closes.
 */
import { useSelector } from 'react-redux';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { EyeIcon } from '#src/design-icons/EyeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { onlineLocationSetupPath } from '#src/marketing/paths.ts';
import { __ } from '#src/marketing/texts.ts';
import { locationPath } from '#src/settings/paths.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { getMissingFrenchBusinessIdentifiers } from './frenchIdentifiers.ts';
import { MarketplaceCost } from './MarketplaceCost.tsx';
import { publishProfile } from './marketplaceProfile.ts';
import { getLocationPreviewLink } from './previewLink.ts';
import { partName } from './profileParts.ts';
import { useProfileFlow } from './ProfileFlowContext.ts';

const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });

/** The last look, before clients can find the location. */
export function PublishStep() {
  // Throws outside ProfileFlowContext, so this step can't be drawn on its own.
  const { location, profile, close } = useProfileFlow();
  const provider = useSelector(providerSelectors.getProvider);
  const preview = getLocationPreviewLink({ ...profile, providerId: provider?.id });
  const { missingParts } = profile;
  // False as long as the store has no provider, in which case no numbers are reported as missing.
  const isFrench = provider?.countryCode === 'FR';
  // Yields labels ready to be shown, not field names. With just the VAT number filled in, two
  // remain: the SIREN/SIRET number and the NAF/APE code.
  const missingNumbers = isFrench ? getMissingFrenchBusinessIdentifiers(location.billingDetails) : [];
  // Closes only after success. The second handler takes up a failed publication, so the wizard
  // stays open for another try; as the second argument of then, it doesn't cover an error thrown
  // by close itself.
  const publish = () =>
    withOutcome(publishProfile(profile.id), {
      done: __('Clients can find you now'),
      failed: __('The profile couldn’t be published. Please try again.'),
    }).then(close, () => {});

  // The links in the warning use the setup path, so they lead to steps of this same wizard and not
  // to the editor for a single part. The button is disabled for as long as missingParts has an
  // entry, which also decides the title.
  return (
    <WizardStepFrame
      title={missingParts.length ? __('Almost there') : __('Ready to publish')}
      subtitle={__('Clients will then be able to find this location on the marketplace and book online.')}
      onSubmit={publish}
      nextButton={{ children: __('Publish'), isDisabled: missingParts.length > 0 || undefined }}
    >
      <div className={column}>
        {missingParts.length > 0 && (
          <Callout
            variant="warning"
            title={__('Something is still missing')}
            description={
              <ul>
                {missingParts.map((part) => (
                  <li key={part}>
                    <Link text={partName(part)} linkTo={onlineLocationSetupPath(profile.id, part)} />
                  </li>
                ))}
              </ul>
            }
          />
        )}
        {missingNumbers.length > 0 && (
          <Callout
            title={__('Your business details are incomplete')}
            description={missingNumbers.join(comma())}
            suffix={<Link text={__('Add')} linkTo={locationPath(location.id)} />}
          />
        )}
        {preview && (
          <Button
            css={{ justifySelf: 'start' }}
            variant="secondary"
            icon={EyeIcon}
            iconPosition="left"
            onAction={() => window.open(preview, '_blank', 'noopener')}
          >
            {__('Preview')}
          </Button>
        )}
        <MarketplaceCost />
      </div>
    </WizardStepFrame>
  );
}
