/*
 * Supplies a ready layout for announcements that need only a title, a description and a target
 * page. The primary button hands the path to onPrimaryAction and leaves what follows to the
 * caller, while the secondary button and the layout both use onClose.
 */
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/engagement/texts.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';

interface ShortAnnouncementProps extends AnnouncementProps {
  /**
   * Title and description are shown as given. Only the button labels are translated here, so
   * callers pass text that is already in the reader's language.
   */
  title: string;
  description: string;
  /** The page that it is about. */
  path: string;
}

/** What is new in two sentences, and the way there. */
const ShortAnnouncement = ({
  title,
  description,
  path,
  onClose,
  onPrimaryAction,
}: ShortAnnouncementProps) => (
  <FeatureAnnouncementLayout
    title={title}
    description={description}
    modalImage={<SparkleIcon size="3xl" color="accent" />}
    backdropGradientVariant="purple"
    primaryButton={
      <Button size="l" onAction={() => onPrimaryAction(path)}>
        {__('Show me')}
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
export default ShortAnnouncement;
