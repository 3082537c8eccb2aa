/*
 * Fills the shared announcement layout with the news about the stickers and offers the way to the
 * award's drawer. The main button builds the drawer's address on the calendar's path with an empty
 * search, so the result doesn't depend on the page where the announcement appeared. Going there is
 * left to onPrimaryAction. The confetti canvas comes before the medal, so the stickers fly behind
 * it.
 */
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { awardsDrawerUrl } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';
import { AwardMedal } from './AwardMedal.tsx';
import { StickerConfetti } from './StickerConfetti.tsx';

/** The packs have arrived, or are about to. */
const StickersAnnouncement = ({ onClose, onPrimaryAction }: AnnouncementProps) => (
  <FeatureAnnouncementLayout
    title={__('Your award stickers are here')}
    description={__('Put them in your window and share your award with your clients online.')}
    modalImage={
      <>
        <StickerConfetti />
        <AwardMedal />
      </>
    }
    backdropGradientVariant="purple"
    primaryButton={
      <Button
        size="l"
        onAction={() => onPrimaryAction(awardsDrawerUrl({ pathname: '/calendar', search: '' }))}
      >
        {__('Show my award')}
      </Button>
    }
    secondaryButton={
      <Button variant="secondary" size="l" onAction={onClose}>
        {__('Close')}
      </Button>
    }
    onClose={onClose}
  />
);
export default StickersAnnouncement;
