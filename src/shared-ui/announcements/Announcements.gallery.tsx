/*
 * Shows announcements in three gallery entries: the modal layout with and without a picture, and
 * the popover beside a button. The modal is mounted only while local state says it is open. The
 * popover has no such state here: it waits for its key in the shared announcements store, which
 * the button hands over.
 */
import { useRef, useState } from 'react';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { FeatureAnnouncementLayout } from './FeatureAnnouncementLayout.tsx';
import { FeatureAnnouncementPopover } from './FeatureAnnouncementPopover.tsx';

function Layout({ hasPicture }: { hasPicture: boolean }) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setIsOpen(true)}>
        {hasPicture ? 'With a picture' : 'Words only'}
      </Button>
      {isOpen && (
        <FeatureAnnouncementLayout
          title="Clients book their next visit themselves"
          description="Your free times are online now."
          modalImage={hasPicture && <SparkleIcon size="3xl" color="accent" />}
          primaryButton={<Button onAction={close}>Got it</Button>}
          onClose={close}
        >
          <FeatureAnnouncementLayout.TickList items={['Day and night', 'With a deposit, if you want one']} />
        </FeatureAnnouncementLayout>
      )}
    </>
  );
}

/**
 * The button puts this key in the store and the popover looks for it there, so both have to use
 * the same one.
 */
const KEY = 'gallery_export';

function PopoverBesideControl() {
  // Shared by the button and the popover, which passes it on to `useHintTurn` as the control that
  // the hint belongs to.
  const button = useRef<HTMLElement>(null);
  return (
    <div style={{ minHeight: 160 }}>
      <Button
        ref={button}
        variant="secondary"
        onAction={() => featureAnnouncementsStore.setFeatureAnnouncements([KEY])}
      >
        Announce
      </Button>
      <FeatureAnnouncementPopover
        featureAnnouncementKey={KEY}
        delay={300}
        triggerRef={button}
        placement="bottom"
        offset={8}
        aria-label="Export as a spreadsheet"
      >
        {({ onClose }) => (
          <Card
            css={{
              display: 'grid',
              justifyItems: 'start',
              gap: '150',
              padding: '200',
              boxShadow: 'elevated',
            }}
          >
            <p>Lists can leave as a spreadsheet now.</p>
            <Button size="s" variant="secondary" onAction={onClose}>
              Got it
            </Button>
          </Card>
        )}
      </FeatureAnnouncementPopover>
    </div>
  );
}

/**
 * The first two entries are wrapped to fix `hasPicture`, while the last takes no props and is
 * passed as it is.
 */
export default {
  'With a picture': () => <Layout hasPicture />,
  'Words only': () => <Layout hasPicture={false} />,
  'Beside a control': PopoverBesideControl,
};
