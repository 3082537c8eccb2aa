/*
 * Deletes the shifts of one day, or all from a day onward, after asking the person. Both ways
 * first count the bookings in the time concerned and add their number to the question. Only then
 * does confirmDeletion get the server call, which is followed by the shared callback for changed
 * working times.
 */
import { __, n__ } from '#src/calendar/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import { columnsOf, countBookingsIn } from './confirmOverBookings.ts';
import { deleteShiftsFromDate, setScheduleDay, type ShiftDay } from './workingHours.ts';

/** Describes what a deletion does, including how many bookings fall into the deleted time. */
async function describeDeletion(text: string, { employeeId, locationId, date }: ShiftDay, endDate?: string) {
  // Naming the employee's column keeps the count to this person; without columns it would cover
  // the whole location.
  const columns = columnsOf({ employeeIds: [employeeId] });
  // Without an end date the count looks 180 days ahead, from the start date or from today if that
  // is later. For a single day in the past there are no dates to check, so the count is 0.
  const count = await countBookingsIn({ locations: [locationId], startDate: date, endDate, columns });
  const bookings = n__(
    '%{count} booking falls within this time.',
    '%{count} bookings fall within this time.',
    count,
  );
  return count ? `${text} ${bookings}` : text;
}

/** Both functions ask first, and return true once the shifts are deleted. */
export function useShiftDeletions() {
  const afterChange = useAfterWorkingTimeChange();
  const failed = __('The shifts couldn’t be deleted. Please try again.');
  const dayOf = ({ date }: ShiftDay) => ({ date: formatDate(date, { format: 'longDateFormat' }) });

  // The description is already being prepared when this is called, but is awaited inside the try.
  // If counting the bookings fails, the person sees the error toast and the result is false,
  // without any question or deletion.
  async function ask(title: string, describing: Promise<string>, onDelete: () => Promise<unknown>) {
    try {
      const content = await describing;
      return await confirmDeletion({ title, content, onDelete, done: __('Shifts deleted'), failed });
    } catch (error) {
      reportAndToastError(error, failed);
      return false;
    }
  }

  return {
    // Saves the day with an empty list of shifts. The day is also passed as the end date, so
    // bookings of later days aren't counted.
    deleteDay: (day: ShiftDay) =>
      ask(
        __('Delete this day’s shifts?'),
        describeDeletion(
          __('%{date} will become a day off. Appointments won’t change.', dayOf(day)),
          day,
          day.date,
        ),
        () => setScheduleDay({ ...day, shifts: [] }).then(afterChange),
      ),
    // Passes no end date, because the deletion has none either.
    deleteFromDate: (day: ShiftDay) =>
      ask(
        __('Delete all shifts?'),
        describeDeletion(
          __(
            'All shifts at this location from %{date} onward will be deleted. Appointments won’t change.',
            dayOf(day),
          ),
          day,
        ),
        () => deleteShiftsFromDate(day).then(afterChange),
      ),
  };
}
