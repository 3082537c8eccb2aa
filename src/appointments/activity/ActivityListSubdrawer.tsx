/*
 * Wraps the activity list of one appointment in a subdrawer with a heading and a way back. The
 * subdrawer is open for as long as this component is mounted, so it goes away when the parent,
 * told through closeModal, stops rendering it.
 */
import type { AppointmentModalProps } from '#src/appointments/actions/AppointmentModalProps.ts';
import { __ } from '#src/appointments/texts.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ActivityList } from './ActivityList.tsx';

export default function ActivityListSubdrawer({ appointment, closeModal }: AppointmentModalProps) {
  const title = __('Appointment activity');
  // Calls closeModal without arguments, whatever the drawer or the back button passes to its
  // handler.
  const close = () => closeModal();
  return (
    <Drawer.Subdrawer isOpen onClose={close} titleAnimation="title">
      <Drawer.HeaderFlow
        content={
          <Flex alignItems="center" gap="100" css={{ marginInlineStart: '-100' }}>
            <Drawer.DesktopAction icon={ArrowLeftIcon} onAction={close}>
              {__('Back')}
            </Drawer.DesktopAction>
            <Drawer.HeaderFlow.Title label={title} />
          </Flex>
        }
        suffix={<Drawer.HeaderFlow.Close />}
      />
      <Drawer.Title>
        <Drawer.Title.Content title={title} />
      </Drawer.Title>
      <Drawer.Body isPadded>
        <ActivityList appointment={appointment} />
      </Drawer.Body>
    </Drawer.Subdrawer>
  );
}
