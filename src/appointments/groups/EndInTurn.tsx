/*
 * Walks through a group's appointments and shows the cancel or no-show dialog for each one that
 * isn't final yet. No position is stored: whose turn it is follows from the statuses. When a
 * dialog ends, onEnded reloads the group, the finished appointment drops out of the filter and the
 * next one moves up. Once none is left, the modal closes itself.
 */
import { useEffect } from 'react';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import CancelAppointmentModal from '#src/appointments/ending/CancelAppointmentModal.tsx';
import { EndingWaiting, NoShowModalSkeleton } from '#src/appointments/ending/EndingWaiting.tsx';
import NoShowModal from '#src/appointments/ending/NoShowModal.tsx';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { GroupMember } from './AppointmentGroup.ts';

/** Whose turn it is when a group's appointments are canceled, or marked as no-shows, one after another. */
function useGroupCancelOrNoShowSequence<Member extends Pick<GroupMember, 'id' | 'status'>>(
  appointments: readonly Member[],
) {
  // Only the first two open appointments matter. With the statuses final, open, open, the second
  // is current and the third is next. The header counts in the full list, so it reads 2 out of 3,
  // not 1 out of 2.
  const [current, next] = appointments.filter(({ status }) => !isFinalBookingStatus(status));
  return {
    currentAppointmentToCancelOrNoShow: current,
    nextAppointmentIdToCancelOrNoShow: next?.id,
    headerSuffix: __('Appointment %{nrOfCurrentAppointmentToCancelOrNoShow} out of %{totalAppointments}', {
      nrOfCurrentAppointmentToCancelOrNoShow: current ? appointments.indexOf(current) + 1 : 0,
      totalAppointments: appointments.length,
    }),
  };
}

export interface EndInTurnProps {
  ending: 'cancel' | 'no-show';
  appointments: readonly GroupMember[];
  /** Reloads the group, which opens the next appointment's dialog. */
  onEnded: () => Promise<void>;
}

/** Shows each appointment its usual dialog, one after the other, with its own fee and message. */
export default function EndInTurn({
  ending,
  appointments,
  onEnded,
  ...modal
}: EndInTurnProps & RoutedModalProps) {
  const { closeModal } = modal;
  const {
    currentAppointmentToCancelOrNoShow: current,
    nextAppointmentIdToCancelOrNoShow: nextId,
    headerSuffix,
  } = useGroupCancelOrNoShowSequence(appointments);
  const { appointmentSummary, error, retry } = useAppointmentSummary({ appointmentId: current?.id });
  // The result isn't used. The call asks for the next summary while the current dialog is still
  // open, ahead of the moment it is needed.
  useAppointmentSummary({ appointmentId: nextId });

  const isOver = !current;
  // Closing changes state outside this component, so it has to wait for an effect instead of
  // happening during the render. The effect stands above the early return to keep the order of
  // hooks stable.
  useEffect(() => {
    if (isOver) closeModal();
  }, [isOver, closeModal]);
  if (!current) return null;

  const whose = [headerSuffix, nameOfClient(current.customer)].join(DotCharacter);
  // Both dialogs take the same props. Below, the key on the appointment's id makes React mount a
  // fresh dialog for each turn, so that a fee or message chosen for one client isn't carried over
  // to the next.
  const Dialog = ending === 'cancel' ? CancelAppointmentModal : NoShowModal;
  if (appointmentSummary)
    return (
      <Dialog
        key={current.id}
        {...modal}
        appointment={appointmentSummary}
        headerSuffix={headerSuffix}
        onEnded={onEnded}
      />
    );
  return (
    <EndingWaiting
      title={ending === 'cancel' ? __('Cancel appointment') : __('Mark as no-show')}
      description={whose}
      failure={error ? __('This appointment couldn’t be loaded.') : undefined}
      onRetry={retry}
      onClose={closeModal}
    >
      <NoShowModalSkeleton />
    </EndingWaiting>
  );
}
