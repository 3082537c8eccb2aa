import { USER_ACCOUNT_PATHS } from '#src/accounts/paths.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { calendarIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { UpsellBanner } from '#src/design-system/upsell-banner/UpsellBanner.tsx';
import { __ } from '#src/engagement/texts.ts';

/** Invites a person to show their own work. */
export const ProfessionalProfileBanner = () => (
  <UpsellBanner
    size="s"
    background="oceanGarden"
    linkTo={USER_ACCOUNT_PATHS.PROFESSIONAL_PROFILE}
    image={<UpsellBanner.Image src={calendarIllustration} alt="" />}
  >
    <UpsellBanner.Content
      title={__('Build your own professional profile')}
      action={
        <UpsellBanner.AnimatedButton
          size="s"
          icon={ArrowRightIcon}
          linkTo={USER_ACCOUNT_PATHS.PROFESSIONAL_PROFILE}
        >
          {__('Start')}
        </UpsellBanner.AnimatedButton>
      }
    />
  </UpsellBanner>
);
