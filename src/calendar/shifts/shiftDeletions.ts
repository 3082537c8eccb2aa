import { __ } from '#src/calendar/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import { deleteShiftsFromDate, setScheduleDay, type ShiftDay } from './workingHours.ts';

/** Both ask first, and give true once it is done. */
export function useShiftDeletions() {
  const afterChange = useAfterWorkingTimeChange();
  const outcomes = { done: __('Shifts deleted'), failed: __("The shifts couldn't be deleted") };
  const dayOf = ({ date }: ShiftDay) => ({ date: formatDate(date, { format: 'longDateFormat' }) });
  return {
    deleteDay: (day: ShiftDay) =>
      confirmDeletion({
        ...outcomes,
        title: __("Delete this day's shifts?"),
        content: __('%{date} becomes a day off. Appointments stay as they are.', dayOf(day)),
        onDelete: () => setScheduleDay({ ...day, shifts: [] }).then(afterChange),
      }),
    deleteFromDate: (day: ShiftDay) =>
      confirmDeletion({
        ...outcomes,
        title: __('Delete all shifts?'),
        content: __(
          'All shifts at this location from %{date} on will be deleted. Appointments stay as they are.',
          dayOf(day),
        ),
        onDelete: () => deleteShiftsFromDate(day).then(afterChange),
      }),
  };
}
