/*
 * Shows a banner that promotes card payments as a way to collect tips, with a link to the card
 * processing pages. The viewport decides whether the picture is shown, and the user's permissions
 * decide whether the link is.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { __ } from '#src/checkout/texts.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { UpsellBanner } from '#src/design-system/upsell-banner/UpsellBanner.tsx';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

const PICTURE = { light: '/illustrations/leaving-a-tip.svg' };

export function ActivatePaymentsTipBanner() {
  const { editBillingInfo } = usePermissions();
  const isPhone = useIsNarrowScreen();
  const picture = <UpsellBanner.Image src={PICTURE} alt={__('Leaving a tip')} css={{ padding: '200' }} />;
  const learnMore = (
    <UpsellBanner.AnimatedButton size="m" icon={ArrowRightIcon} linkTo={CARD_PROCESSING_PATHS.ROOT}>
      {__('Learn more')}
    </UpsellBanner.AnimatedButton>
  );
  // On a narrow screen the picture is left out to give the text the room. Users who may not edit
  // billing info still see the message, but without the “Learn more” button.
  return (
    <UpsellBanner size="m" background="wildPrincess" image={isPhone ? undefined : picture}>
      <UpsellBanner.Content
        title={__('Low cost, safe and simple payments with Quorvel')}
        description={__(
          'Activate payments with Quorvel to benefit from terminal, self checkout and online tip collection.',
        )}
        action={editBillingInfo && learnMore}
      />
    </UpsellBanner>
  );
}
