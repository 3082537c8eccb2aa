/*
 * Edits how an appointment repeats. The drawer's booking sequence is turned into form values once,
 * the fields change only those values, and each render turns them back into the sequence that
 * would be applied. Applying hands that sequence to the drawer's details and closes the modal,
 * while closing without applying leaves the details as they were.
 */
import { useState } from 'react';
import { DayButton } from '#src/appointments/booking-flow/DayButton.tsx';
import { formatDay } from '#src/appointments/booking-flow/useClock.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { EDIT_DRAWER_VIEWS } from '#src/appointments/paths.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import {
  type RecurrenceFormValues,
  toBookingSequence,
  toRecurrenceFormValues,
} from './recurrenceFormValues.ts';

const fields = css({ display: 'grid', gap: '300' });
const pair = css({ display: 'grid', gridTemplateColumns: '[1fr 1fr]', gap: '150' });

/** The usual numbers, and the present one among them. */
const numbers = (from: number, until: number, present: number) =>
  [...new Set([...Array.from({ length: until - from + 1 }, (_, at) => from + at), present || from])].toSorted(
    (a, b) => a - b,
  );

function RepeatSettings({ closeModal }: RoutedModalProps) {
  const { appointmentDetails, changeDetails } = useAppointmentDrawer();
  const { bookingSequence, startDate } = appointmentDetails;
  // Read only on mounting, so later changes to the drawer's details don't overwrite what the user
  // is choosing.
  const [values, setValues] = useState(() => toRecurrenceFormValues(bookingSequence));
  // Merges into the values of the present render. Two calls within one event would both start from
  // the same values and the second would undo the first, so several changes belong in one call.
  const change = (changes: Partial<RecurrenceFormValues>) => setValues({ ...values, ...changes });
  // The number lists below always include the present value, so a stored count of 45 appears after
  // 30 instead of leaving the field without a matching option. For "ongoing" and "by_date",
  // Number(endType) is NaN, and numbers() then falls back to its lower bound of 2, which the list
  // has anyway.
  const { frequency, customFrequencyCount: count, endType } = values;
  // Until a day is chosen, the end is three months after the start: 2026-03-28 gives 2026-06-28.
  // If that month is too short, its last day is used, so 2026-11-30 gives 2027-02-28. The default
  // isn't kept in values, but it is what the day button shows and what gets applied.
  const endDate = values.endDate ?? Temporal.PlainDate.from(startDate).add({ months: 3 }).toString();
  // The id is passed on, so an edited series remains the same one. The result is null when the
  // frequency is "none".
  const sequence = toBookingSequence({ ...values, endDate }, bookingSequence?.id);
  const [before, after] = [bookingSequence?.attributes, sequence?.attributes];
  // Warns only for a series that has an id, and only if its pace changes. Going from every week to
  // every 2 weeks warns, but a new end alone doesn't, nor does "custom" with 1 week, which yields
  // the same rule as "weekly". With "none" there are no attributes to compare with, so the warning
  // appears and speaks of canceling.
  const replacesRepeats =
    Boolean(bookingSequence?.id) &&
    (before?.intervalBase !== after?.intervalBase ||
      before?.intervalMultiplier !== after?.intervalMultiplier);

  return (
    <ConfirmationModal
      isOpen
      qaType="repeat-settings-modal"
      title={__('Repeat settings')}
      confirmButtonText={__('Apply')}
      onClose={() => closeModal()}
      onConfirm={() => {
        // A null sequence is handed over as well, which is how repeating is switched off.
        changeDetails({ bookingSequence: sequence });
        closeModal();
      }}
    >
      <div className={fields}>
        <Select
          label={__('Frequency')}
          value={frequency}
          onChange={({ target }) => change({ frequency: target.value as typeof frequency })}
        >
          <Select.Option value="none">{__('Doesn’t repeat')}</Select.Option>
          <Select.Option value="daily">{__('Every day')}</Select.Option>
          <Select.Option value="weekly">{__('Every week')}</Select.Option>
          <Select.Option value="monthly">{__('Every month')}</Select.Option>
          <Select.Option value="custom">{__('Custom')}</Select.Option>
        </Select>
        {frequency === 'custom' && (
          <div className={pair}>
            <Select
              label={__('Every')}
              value={count}
              onChange={({ target }) => change({ customFrequencyCount: Number(target.value) })}
            >
              {numbers(1, 30, count).map((number) => (
                <Select.Option key={number} value={number}>
                  {number}
                </Select.Option>
              ))}
            </Select>
            <Select
              label={__('Interval')}
              value={values.customFrequencyInterval}
              onChange={({ target }) =>
                change({ customFrequencyInterval: target.value as typeof values.customFrequencyInterval })
              }
            >
              <Select.Option value="daily">{n__('Day', 'Days', count)}</Select.Option>
              <Select.Option value="weekly">{n__('Week', 'Weeks', count)}</Select.Option>
              <Select.Option value="monthly">{n__('Month', 'Months', count)}</Select.Option>
            </Select>
          </div>
        )}
        {frequency !== 'none' && (
          <Select
            label={__('Ends')}
            value={endType}
            onChange={({ target }) => change({ endType: target.value })}
          >
            <Select.Option value="ongoing">{__('Never')}</Select.Option>
            <Select.Option value="by_date">{__('On a specific date')}</Select.Option>
            {numbers(2, 30, Number(endType)).map((times) => (
              <Select.Option key={times} value={times}>
                {n__('After %{count} appointment', 'After %{count} appointments', times)}
              </Select.Option>
            ))}
          </Select>
        )}
        {frequency !== 'none' && endType === 'by_date' && (
          <DayButton size="l" day={endDate} from={startDate} onChange={(day) => change({ endDate: day })}>
            {__('Ends on %{date}', { date: formatDay(endDate) })}
          </DayButton>
        )}
        {replacesRepeats && (
          <Callout
            variant="warning"
            description={
              sequence
                ? __('When you save, the later appointments in this series will be replaced.')
                : __('When you save, the later appointments in this series will be canceled.')
            }
          />
        )}
      </div>
    </ConfirmationModal>
  );
}

export const RepeatSettingsModal = createModalRoute(RepeatSettings, EDIT_DRAWER_VIEWS.REPEAT);
