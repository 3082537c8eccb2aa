/*
 * Collects the announcement views and their smaller parts as named entries of one exported object,
 * each a component that renders without props. The first entry draws one button per announcement
 * and keeps the name of the open one in state; closing and the primary action both clear that
 * name, so the path a view hands to its primary action is dropped. The other entries show one part
 * alone, some with a fixed width or fixed platform answers as input.
 */
import { type ComponentType, useState } from 'react';
import type { AnnouncementProps } from '#src/core/notices/announcementRegistry.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { AwardLights } from '#src/engagement/awards/AwardLights.tsx';
import ConfirmDeliveryAnnouncement from '#src/engagement/awards/ConfirmDeliveryAnnouncement.tsx';
import { Nf525AnnouncementModal } from '#src/engagement/fiscal-reminder/Nf525AnnouncementModal.tsx';
import ConnectAnnouncement from './ConnectAnnouncement.tsx';
import { FramedVideo } from './FramedVideo.tsx';
import { GetTheAppButton } from './GetTheAppButton.tsx';
import ProfessionalProfileAnnouncementModal from './ProfessionalProfileAnnouncementModal.tsx';
import ProfileAnnouncementModal, { ProfileAvatarStrip } from './ProfileAnnouncementModal.tsx';
import { useAppointmentProtectionStrategy } from './useAppointmentProtectionStrategy.ts';

/**
 * Fixes badge, title and button so that the modal fits the same props as the other views. Its
 * button only closes; onPrimaryAction goes unused.
 */
const NF525 = ({ onClose }: AnnouncementProps) => (
  <Nf525AnnouncementModal
    badgeColor="warning"
    badgeLabel="22 days left"
    title="Certify your cash registers"
    primaryButton={<Button onAction={onClose}>Complete the details</Button>}
    onClose={onClose}
  />
);

/**
 * A key serves as button label, React key and state value at once. A view added here gets its
 * button without further change.
 */
const ANNOUNCEMENTS: Record<string, ComponentType<AnnouncementProps>> = {
  Connect: ConnectAnnouncement,
  'Professional profile': ProfessionalProfileAnnouncementModal,
  'Profile, third version': ProfileAnnouncementModal,
  Award: ConfirmDeliveryAnnouncement,
  NF525,
};

function OpenOne() {
  const [open, setOpen] = useState<string>();
  // Undefined before the first press and after closing, so nothing is drawn below the buttons. The
  // capital letter matters: JSX takes a lowercase tag for an HTML element.
  const View = open && ANNOUNCEMENTS[open];
  const close = () => setOpen(undefined);
  return (
    <>
      {Object.keys(ANNOUNCEMENTS).map((name) => (
        <Button key={name} variant="secondary" onAction={() => setOpen(name)}>
          {name}
        </Button>
      ))}
      {View && <View onClose={close} onPrimaryAction={async () => close()} />}
    </>
  );
}

function Protection() {
  const { strategy, loading } = useAppointmentProtectionStrategy();
  // A finished request without a strategy, whether it failed or came back empty, reads as None.
  return <output>{loading ? '…' : (strategy ?? 'None')}</output>;
}

/**
 * Answers both platform checks below, so the button takes neither the Apple icon nor the filled
 * Android one.
 */
const no = () => false;

export default {
  'Each opens': OpenOne,
  'A conversation on a phone': () => <FramedVideo width={270} />,
  'Profile pictures': ProfileAvatarStrip,
  'Lights of an award': () => (
    <div style={{ position: 'relative', height: 160, background: '#241b57' }}>
      <AwardLights />
    </div>
  ),
  'How appointments are protected': Protection,
  'Get the app': () => <GetTheAppButton platformIdentification={{ isIos: no, isAndroid: no }} />,
};
