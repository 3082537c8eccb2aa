import { useState } from 'react';
import { __ } from '#src/appointments/texts.ts';
import { NOTE_MAX_LENGTH, type PriceChange } from '#src/appointments/wire.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  RECURRENCE_UPDATE_TYPE,
  type RecurrenceUpdateType,
  type RescheduleAnswers,
} from './rescheduleAnswers.ts';

interface Questions {
  /** The button is busy until its promise settles. The caller closes the dialog afterwards. */
  onSubmit: (answers: RescheduleAnswers) => unknown;
  customerName?: string | null;
  /** For whom the appointment was booked by mistake. Both clients are told then. */
  formerCustomerName?: string | null;
  /** What is changed, for whom and to which time. */
  description?: string;
  /** Named if the change makes the service cheaper or dearer. */
  price?: PriceChange;
  shouldAskToSendRescheduleNotification?: boolean;
  shouldAskForRecurringAppointmentUpdateType?: boolean;
  shouldAskForNotes?: boolean;
}

const questions = css({ display: 'grid', gap: '300' });

function describeNotification({
  customerName,
  formerCustomerName: former,
}: Pick<Questions, 'customerName' | 'formerCustomerName'>) {
  if (former && customerName)
    return {
      label: __('Notify %{former} and %{customerName} about the change', { former, customerName }),
      description: __(
        '%{former} will get a cancellation message, and %{customerName} will get a booking confirmation.',
        {
          former,
          customerName,
        },
      ),
    };
  const name = former ?? customerName;
  return {
    label: name
      ? __('Notify %{customerName} about the change', { customerName: name })
      : __('Notify the client about the change'),
    description: former
      ? __('They’ll get a message saying the appointment has been canceled.')
      : __('They’ll get a message with the new time.'),
  };
}

/** Asks all of the server's questions before an appointment is changed, in one dialog. */
export function ConfirmReschedule({
  onSubmit,
  customerName,
  formerCustomerName,
  description,
  price,
  shouldAskToSendRescheduleNotification: asksToNotify,
  shouldAskForRecurringAppointmentUpdateType: asksForReach,
  shouldAskForNotes: asksForNotes,
  closeModal,
}: Questions & { closeModal: () => void }) {
  const [sendRescheduleNotification, setSendRescheduleNotification] = useState(true);
  const [updateType, setUpdateType] = useState<RecurrenceUpdateType>(RECURRENCE_UPDATE_TYPE.ON_DATE);
  const [notes, setNotes] = useState('');
  const [notesError, setNotesError] = useState<string>();
  const format = useFormatAmount();
  function submit() {
    const lack = asksForNotes ? formValidators.required()(notes) : undefined;
    setNotesError(lack);
    if (lack) return undefined;
    return onSubmit({
      ...(asksToNotify && { sendRescheduleNotification }),
      ...(asksForReach && { updateType }),
      ...(asksForNotes && { notes }),
      ...(price && { seenPrice: price.to }),
    });
  }

  return (
    <ConfirmationModal
      isOpen
      qaType="confirm-reschedule-modal"
      title={asksForReach ? __('Update repeating appointment') : __('Update appointment')}
      description={description}
      confirmButtonText={__('Update')}
      onConfirm={submit}
      onClose={() => closeModal()}
    >
      <div className={questions}>
        {price && (
          <DescriptionList>
            <DescriptionList.Item
              direction="row"
              title={__('Price')}
              description={__('From %{from} to %{to}', { from: format(price.from), to: format(price.to) })}
            />
          </DescriptionList>
        )}
        {asksForReach && (
          <ChoiceListRadio
            name="updateType"
            label={__('Apply changes to')}
            value={updateType}
            onChange={setUpdateType}
          >
            <ChoiceListRadio.Item
              value={RECURRENCE_UPDATE_TYPE.ON_DATE}
              label={__('This appointment only')}
            />
            <ChoiceListRadio.Item
              value={RECURRENCE_UPDATE_TYPE.FUTURE}
              label={__('This and future appointments')}
            />
            <ChoiceListRadio.Item
              value={RECURRENCE_UPDATE_TYPE.ALL}
              label={__('All appointments in the series')}
            />
          </ChoiceListRadio>
        )}
        {asksForNotes && (
          <TextArea
            name="notes"
            label={__('Notes')}
            rows={2}
            maxLength={NOTE_MAX_LENGTH}
            showCounter={false}
            value={notes}
            error={notesError}
            onChange={({ target }) => setNotes(target.value)}
          />
        )}
        {asksToNotify && (
          <Checkbox
            name="sendRescheduleNotification"
            {...describeNotification({ customerName, formerCustomerName })}
            isChecked={sendRescheduleNotification}
            onChange={({ target }) => setSendRescheduleNotification(target.checked)}
          />
        )}
      </div>
    </ConfirmationModal>
  );
}
ConfirmReschedule.displayName = 'Appointments.ConfirmRescheduleModal';

/**
 * The same dialog with its own address, for drawers. A drop on the calendar is lost when the page reloads, so it uses
 * the one above.
 */
export const ConfirmRescheduleModal = createModalRoute<Questions>(ConfirmReschedule, 'confirm-reschedule');
