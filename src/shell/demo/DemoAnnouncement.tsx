/*
 * Builds two sample announcements on one shared layout, both driven by the callbacks they are
 * handed. Neither keeps state or navigates by itself: closing goes through onClose, and a
 * destination is handed to onPrimaryAction.
 */
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { FeatureAnnouncementLayout } from '#src/shared-ui/announcements/FeatureAnnouncementLayout.tsx';
import { CALENDARS_PATH } from './demoPaths.ts';

const { TickList } = FeatureAnnouncementLayout;

/**
 * The main button passes CALENDARS_PATH to onPrimaryAction and leaves the rest to whoever shows
 * the announcement. "Not now" and the layout's own closing share onClose.
 */
export const DemoOne = ({ onClose, onPrimaryAction }: AnnouncementProps) => (
  <FeatureAnnouncementLayout
    title="All calendars on one page"
    titleIcon={<Tag variant="accent">New</Tag>}
    description="See where the team has room without leafing through the day."
    modalImage={<SparkleIcon size="3xl" color="accent" />}
    backdropGradientVariant="purple"
    primaryButton={<Button onAction={() => onPrimaryAction(CALENDARS_PATH)}>Show me</Button>}
    secondaryButton={
      <Button variant="secondary" onAction={onClose}>
        Not now
      </Button>
    }
    onClose={onClose}
  >
    <TickList
      items={['Every chair in one view', 'Free times stand out', 'Press a time to book a client there']}
    />
  </FeatureAnnouncementLayout>
);

/**
 * There is nowhere to lead to, so "Got it" merely runs onClose and onPrimaryAction is left unused.
 */
export const DemoTwo = ({ onClose }: AnnouncementProps) => (
  <FeatureAnnouncementLayout
    title="Three steps to your first online booking"
    description="Clients book while you sleep."
    primaryButton={<Button onAction={onClose}>Got it</Button>}
    onClose={onClose}
  >
    <TickList numbered items={['Check your opening hours', 'Choose the services', 'Share your link']} />
  </FeatureAnnouncementLayout>
);
