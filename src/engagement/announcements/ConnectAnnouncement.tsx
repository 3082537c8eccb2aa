/*
 * Fills the shared announcement layout with the text, picture and buttons for two-way messaging.
 * The caller supplies both ways out: onClose goes straight to the layout, while the primary button
 * calls onPrimaryAction with the inbox path and also marks the OVERVIEW announcement as seen. The
 * help link is an external link and calls neither of them.
 */
import { CONNECT_PATHS } from '#src/communication/paths.ts';
import { CONNECT_ANNOUNCEMENTS } from '#src/communication/shared/connectAnnouncements.ts';
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { markAnnouncementAsSeen } from '#src/core/notices/markAnnouncementAsSeen.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { __ } from '#src/engagement/texts.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { FramedVideo } from './FramedVideo.tsx';

/** Clients can write to the salon now. */
export default function ConnectAnnouncement({ onClose, onPrimaryAction }: AnnouncementProps) {
  // Shared by both buttons, so they change to full width together on a small screen.
  const isFull = useIsMobile();
  // The badge on the link to the messages disappears with it.
  const goToInbox = () =>
    Promise.all([
      onPrimaryAction(CONNECT_PATHS.ROOT),
      markAnnouncementAsSeen(CONNECT_ANNOUNCEMENTS.OVERVIEW),
    ]);
  // Pressing the primary button starts both calls without waiting for the first to finish, so slow
  // marking does not hold up the way to the inbox. The promise returned to the button fulfils when
  // both are done and rejects as soon as one fails, though the other call still runs on. The
  // secondary button exists only if there is a help link for client messages; otherwise the falsy
  // link itself goes into the slot.
  return (
    <FeatureAnnouncementLayout
      title={__('Connect to clients with two-way messaging')}
      titleIcon={
        <Tag variant="accent" size="s" css={{ textTransform: 'uppercase' }}>
          {__('New feature')}
        </Tag>
      }
      description={__(
        'Introducing a whole new inbox that makes connecting with clients a breeze. Let your clients reach out to you, and let you and your team easily respond. Plus, it’s all included in your plan.',
      )}
      modalImage={<FramedVideo width={270} />}
      backdropGradientVariant="blue"
      backdropGradientPosition="top-right"
      primaryButton={
        <Button size="l" isFull={isFull} onAction={goToInbox}>
          {__('Go to inbox')}
        </Button>
      }
      secondaryButton={
        HELP_CENTER_LINKS.CLIENT_MESSAGES && (
          <Button
            variant="secondary"
            size="l"
            isFull={isFull}
            linkTo={HELP_CENTER_LINKS.CLIENT_MESSAGES}
            isExternal
          >
            {__('Learn more')}
          </Button>
        )
      }
      onClose={onClose}
    >
      <FeatureAnnouncementLayout.TickList
        items={[
          __('Let clients message you directly in Quorvel'),
          __('See every unread message at a glance so you can easily see what needs a response'),
          __('Seamlessly access client profiles and past conversations from every chat'),
        ]}
      />
    </FeatureAnnouncementLayout>
  );
}
