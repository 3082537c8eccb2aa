/*
 * Renders a small banner that promotes online and in-store payments and passes a press on to the
 * caller's onAction. One flag switches both the picture and the way it fills its space.
 */
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { UpsellBanner } from '#src/design-system/upsell-banner/UpsellBanner.tsx';
import { __ } from '#src/payment-processing/texts.ts';
import { useIsNarrowScreen } from '#src/shared-ui/viewport/useIsMobile.ts';

const PICTURES = {
  payments: { light: '/illustrations/terminal.svg' },
  tapToPay: { light: '/illustrations/tap-to-pay.svg' },
};

interface PromoProps {
  onAction: () => unknown;
  tapToPayFeatureAnnouncementEnabled?: boolean;
}

/** For a business that takes no cards yet. */
export function PaymentsPromoCard({ onAction, tapToPayFeatureAnnouncementEnabled }: PromoProps) {
  // The two choices go together: the tap-to-pay picture fills the whole space and may be cropped,
  // while the terminal is shown complete.
  const picture = (
    <UpsellBanner.Image
      src={tapToPayFeatureAnnouncementEnabled ? PICTURES.tapToPay : PICTURES.payments}
      alt={__('Payments add-on')}
      fit={tapToPayFeatureAnnouncementEnabled ? 'cover' : 'contain'}
    />
  );
  // On a narrow screen the picture is left out. useIsNarrowScreen is a hook, so it must run on
  // each render: don't put an early return or a condition in front of it.
  return (
    <UpsellBanner
      size="s"
      variant="neutral"
      background="pillowCloud"
      image={useIsNarrowScreen() ? undefined : picture}
      onAction={onAction}
    >
      <UpsellBanner.Content
        title={__('Get paid by clients online and in-store with Quorvel Payments')}
        action={
          <UpsellBanner.AnimatedButton size="m" icon={ArrowRightIcon} onAction={onAction}>
            {__('Learn more')}
          </UpsellBanner.AnimatedButton>
        }
      />
    </UpsellBanner>
  );
}
