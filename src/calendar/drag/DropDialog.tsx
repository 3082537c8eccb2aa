/*
 * Picks the one dialog that fits the current state of a drop, and hands the answer back to the
 * drag engine. A booking can be asked to confirm the move, then to split, then to settle what
 * saving it raised; the checks run in that order. Agreeing to one of the first two calls
 * `finishDrag` again, which goes on to the next question or saves. Refusing ends the drag.
 */
import { ConfirmReschedule } from '#src/appointments/shared/ConfirmRescheduleModal.tsx';
import type { DropEffects } from '#src/appointments/wire.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { clientName } from '#src/calendar/event-box/bookingName.ts';
import { getDropChanges } from '#src/calendar/rules/dragRules.ts';
import { RESCHEDULE_ERROR_KIND, RESCHEDULE_FIELDS } from '#src/calendar/rules/rescheduleErrors.ts';
import { __ } from '#src/calendar/texts.ts';
import { BlockedTimeDropQuestion } from '#src/calendar/blocked-time/BlockedTimeDropQuestion.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { useCalendarDragController } from './calendarDragEngine.ts';
import { describeDragged } from './describeDragged.ts';
import { SplitAppointmentModal, SplitBundleModal } from './SplitModals.tsx';

/** One question at a time. Closing any of them puts the box back. */
export default function DropDialog() {
  const {
    draggingEvent: dragged,
    finishDrag,
    stopDrag,
    clearRescheduleErrors,
    ...drag
  } = useCalendarDragController();
  // Blocked time has its own branch: errors from saving lead to its own question, and any other
  // open question is shown as the plain confirmation.
  if (dragged?.event.type === 'blocked-time') {
    if (drag.calendarRescheduleErrors) return <BlockedTimeDropQuestion event={dragged.event} to={dragged} />;
    return (
      <ConfirmationModal
        isOpen
        qaType="confirm-drop-modal"
        title={__('Update blocked time?')}
        description={describeDragged(dragged)}
        confirmButtonText={__('Update')}
        onConfirm={finishDrag}
        onClose={stopDrag}
      />
    );
  }
  const booking = dragged?.event.type === 'booking' ? dragged.event : undefined;
  if (!dragged || !booking) return null;

  const description = __('%{service} for %{client}: %{place}.', {
    service: booking.service,
    client: clientName(booking),
    place: describeDragged(dragged),
  });
  // Raised by a touch drop. The second `finishDrag` finds the drop already pending, so it doesn't
  // ask this again.
  if (drag.draggingShowConfirmationModal) {
    return (
      <ConfirmationModal
        isOpen
        qaType="confirm-drop-modal"
        title={__('Update appointment?')}
        description={description}
        confirmButtonText={__('Update')}
        onConfirm={finishDrag}
        onClose={stopDrag}
      />
    );
  }

  // The flag is still set when `finishDrag` runs again, which is how the engine knows that the
  // split has been agreed to.
  if (drag.showPackageSplittingModal) {
    const Split = booking.record.details.packageInstanceId ? SplitBundleModal : SplitAppointmentModal;
    return <Split drop={description} onConfirm={finishDrag} onCancel={stopDrag} />;
  }

  if (!drag.calendarRescheduleErrors) return null;
  const { type, errors = [], rawErrors } = drag.calendarRescheduleErrors;
  if (type === RESCHEDULE_ERROR_KIND.RESCHEDULE) {
    // Each effect may be absent, as may the first raw error itself, so the customer's name falls
    // back to the one on the booking.
    const effects = rawErrors[0]?.meta as Partial<DropEffects> | undefined;
    // Compares with the place where the drag began. A booking that only goes to another column on
    // the same day, at the same time, counts as `isSameTime`.
    const { day, time } = getDropChanges({ from: drag.initialDraggingEvent!, to: dragged });
    return (
      <ConfirmReschedule
        customerName={effects?.told ?? booking.client}
        askedCustomerName={effects?.asked}
        description={description}
        isSameTime={!day && !time}
        price={effects?.price}
        conflicts={effects?.conflicts}
        shouldAskToSendRescheduleNotification={errors.includes(
          RESCHEDULE_FIELDS.SEND_RESCHEDULE_NOTIFICATION,
        )}
        shouldAskForNotes={errors.includes('notes')}
        shouldAskForRecurringAppointmentUpdateType={errors.includes(RESCHEDULE_FIELDS.UPDATE_TYPE)}
        onSubmit={drag.confirmDragReschedule}
        closeModal={clearRescheduleErrors}
      />
    );
  }
  // Errors of any other kind can't be answered here, so the dialog only lists the fields, with
  // dashes turned into spaces: `first-name` reads "first name". Closing it while the drop is
  // pending also ends the drag.
  return (
    <ConfirmationModal
      isOpen
      title={__('This appointment is incomplete')}
      description={__('To move this appointment, open it and fill in the missing details: %{fields}.', {
        fields: errors.join(comma()).replaceAll('-', ' '),
      })}
      confirmButtonText={__('Close')}
      cancelButtonText={null}
      onConfirm={clearRescheduleErrors}
      onClose={clearRescheduleErrors}
    />
  );
}
