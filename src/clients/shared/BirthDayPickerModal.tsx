/*
 * Lets a user pick a birthday from a calendar, either inline or in a routed modal.
 * BirthdayCalendar holds only the visible month; the chosen day belongs to the caller, who passes
 * it in and receives a new one through onDayClick. The modal wraps the same calendar and closes
 * itself on a pick.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/clients/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Calendar } from '#src/design-system/calendar/Calendar.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface BirthdayProps {
  /** "YYYY-MM-DD" */
  birthday?: string;
  onDayClick: (day: string) => void;
}

export function BirthdayCalendar({ birthday, onDayClick }: BirthdayProps) {
  const today = useBusinessFormats().today();
  // Starts at the birthday's month, or at the current one without a birthday: "1990-05-17" opens
  // May 1990. Only the first value counts, so a birthday that changes later moves the selection
  // but not the visible month.
  const [month, setMonth] = useState(birthday ?? today);
  return (
    <Calendar
      fixedWeeks
      css={{ marginInline: 'auto' }}
      currentDate={today}
      firstDayOfWeek={useSelector(providerSelectors.getProviderFirstDayOfWeekIndex)}
      month={month}
      onMonthChange={setMonth}
      selectedDays={birthday}
      onDayClick={onDayClick}
    />
  );
}

function BirthdayPicker({ birthday, onDayClick, closeModal }: BirthdayProps & RoutedModalProps) {
  // Closes the modal before passing the day on, so the caller has only the day to handle.
  const pick = (day: string) => {
    closeModal();
    onDayClick(day);
  };
  return (
    <Modal
      isOpen
      title={__('Edit date')}
      qaType="start-date-picker-modal"
      mobileHeight="hug"
      onClose={() => closeModal()}
    >
      <Modal.Header />
      <Modal.Body>
        <Modal.Body.Section css={{ paddingBlockEnd: '400' }}>
          <BirthdayCalendar birthday={birthday} onDayClick={pick} />
        </Modal.Body.Section>
      </Modal.Body>
    </Modal>
  );
}

export const BirthDayPickerModal = createModalRoute<BirthdayProps>(BirthdayPicker, 'birthday-picker');
