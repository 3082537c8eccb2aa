/*
 * Fills the shared announcement layout with the news of the award and a request for a delivery
 * address. The main button hands the address page's path to onPrimaryAction and leaves going there
 * to the caller, while the second button and the layout's own closing both call onClose. In the
 * picture the lights come before the medal, so that the medal is painted on top of them.
 */
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { CONFIRM_AWARD_ADDRESS_PATH } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';
import { AwardLights } from './AwardLights.tsx';
import { AwardMedal } from './AwardMedal.tsx';

/** The business has this year's award; its packs need an address. */
const ConfirmDeliveryAnnouncement = ({ onClose, onPrimaryAction }: AnnouncementProps) => (
  <FeatureAnnouncementLayout
    title={__('You’ve won a Quorvel award')}
    description={__('Tell us where to send your award packs: a certificate, stickers and a badge.')}
    modalImage={
      <>
        <AwardLights />
        <AwardMedal />
      </>
    }
    backdropGradientVariant="purple"
    primaryButton={
      <Button size="l" onAction={() => onPrimaryAction(CONFIRM_AWARD_ADDRESS_PATH)}>
        {__('Confirm address')}
      </Button>
    }
    secondaryButton={
      <Button variant="secondary" size="l" onAction={onClose}>
        {__('Not now')}
      </Button>
    }
    onClose={onClose}
  />
);
export default ConfirmDeliveryAnnouncement;
