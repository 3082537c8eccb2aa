import { useState } from 'react';
import { formatDay } from '#src/appointments/booking-flow/useClock.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import { type DropConflict, NOTE_MAX_LENGTH, type PriceChange } from '#src/appointments/wire.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { ChoiceListRadio } from '#src/design-system/choices/ChoiceListRadio.tsx';
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { TextArea } from '#src/design-system/fields/TextArea.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { describeConflicts } from './describeConflicts.ts';
import {
  RECURRENCE_UPDATE_TYPE,
  type RecurrenceUpdateType,
  type RescheduleAnswers,
  type ReturnedDeposit,
} from './rescheduleAnswers.ts';

interface Questions {
  /** The button is busy until its promise settles. The caller closes the dialog afterwards. */
  onSubmit: (answers: RescheduleAnswers) => unknown;
  customerName?: string | null;
  /** For whom the appointment was booked by mistake. Both clients are told then. */
  formerCustomerName?: string | null;
  /** Who is asked to confirm the appointment, whether or not they are notified of the change. */
  askedCustomerName?: string;
  /** What the former client gets back. */
  returnedDeposits?: readonly ReturnedDeposit[];
  /** The same money, for the answer. */
  moves?: readonly string[];
  /** What the former client gets back isn't what the last question has named. */
  hasChanged?: boolean;
  /** The days of the later visits of the series that are canceled. */
  canceledDates?: readonly string[];
  /** What is changed, for whom and to which time. */
  description?: string;
  /** Whether the client comes at the same time as before. */
  isSameTime?: boolean;
  /** Named if the change makes the appointment cheaper or dearer. */
  price?: PriceChange;
  /** What is in the way there. */
  conflicts?: readonly DropConflict[];
  shouldAskToSendRescheduleNotification?: boolean;
  shouldAskForRecurringAppointmentUpdateType?: boolean;
  shouldAskForNotes?: boolean;
}

const questions = css({ display: 'grid', gap: '300' });

function describeNotification({
  customerName,
  formerCustomerName: former,
  canceledDates = [],
  isSameTime,
}: Pick<Questions, 'customerName' | 'formerCustomerName' | 'canceledDates' | 'isSameTime'>) {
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
      : canceledDates.length || isSameTime
        ? __('They’ll get a message saying what has changed.')
        : __('They’ll get a message with the new time.'),
  };
}

const MOST_DATES = 6;

/** "Thu, Apr 30 · Thu, May 14 … Thu, Dec 24" */
function describeDates(dates: readonly string[]) {
  const days = dates.map((date) => formatDay(date, 'short'));
  if (days.length <= MOST_DATES) return days.join(' · ');
  return `${days.slice(0, MOST_DATES - 1).join(' · ')} … ${days.at(-1)}`;
}

/** Asks all of the server's questions before an appointment is changed, in one dialog. */
export function ConfirmReschedule({
  onSubmit,
  customerName,
  formerCustomerName,
  askedCustomerName,
  returnedDeposits = [],
  moves,
  hasChanged,
  canceledDates = [],
  description,
  isSameTime,
  price,
  conflicts = [],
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
  // Canceled visits and returned money are named even if no message reaches the client.
  const isReached = Boolean(customerName ?? formerCustomerName);
  const isTold = asksToNotify && (isReached || !(canceledDates.length + returnedDeposits.length));
  function submit() {
    const lack = asksForNotes ? formValidators.required()(notes) : undefined;
    setNotesError(lack);
    if (lack) return undefined;
    return onSubmit({
      ...(asksToNotify && { sendRescheduleNotification: Boolean(isTold) && sendRescheduleNotification }),
      ...(asksForReach && { updateType }),
      ...(asksForNotes && { notes }),
      ...(price && { seenPrice: price.to }),
      ...(conflicts.length && { seenConflicts: conflicts }),
      ...(moves && { seenMoves: moves }),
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
        {conflicts.length > 0 && <Callout variant="warning" description={describeConflicts(conflicts)} />}
        {canceledDates.length > 0 && (
          <Callout
            variant="warning"
            title={n__(
              '%{count} later appointment will be canceled',
              '%{count} later appointments will be canceled',
              canceledDates.length,
            )}
            description={describeDates(canceledDates)}
          />
        )}
        {hasChanged && (
          <Callout
            variant="error"
            role="alert"
            description={__(
              'What the client gets back has changed. Check the new amounts, then confirm again.',
            )}
          />
        )}
        {returnedDeposits.map(({ client, amount, method, isHandedBack }, index) => (
          <Callout
            key={index}
            variant="warning"
            description={
              isHandedBack
                ? __('Give %{client} the deposit back: %{amount} (%{method}).', {
                    client,
                    amount: format(amount),
                    method,
                  })
                : __('%{client} will get the deposit back: %{amount} (%{method}).', {
                    client,
                    amount: format(amount),
                    method,
                  })
            }
          />
        ))}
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
        {isTold && (
          <Checkbox
            name="sendRescheduleNotification"
            {...describeNotification({ customerName, formerCustomerName, canceledDates, isSameTime })}
            isChecked={sendRescheduleNotification}
            onChange={({ target }) => setSendRescheduleNotification(target.checked)}
          />
        )}
        {askedCustomerName && (
          <Text color="neutralFaded">
            {__('%{customerName} will be asked to confirm the appointment either way.', {
              customerName: askedCustomerName,
            })}
          </Text>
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
