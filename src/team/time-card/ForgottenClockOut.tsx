/*
 * Words the question about a shift that was never ended and clocks out with the time given. Unlike
 * ForgottenBreak it runs the request itself, so it needs only the timesheet.
 */
import { __ } from '#src/team/texts.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { describeDay } from '#src/team/timesheets/timesheetTexts.tsx';
import { useClockAnswer } from './ClockDialog.tsx';
import { clockOutModal } from './clockModalUrls.ts';
import { ForgottenEnd } from './ForgottenEnd.tsx';
import { useCardFormats } from './useCardFormats.ts';
import { useClock } from './useClock.ts';

/** Nobody works for that long: before the hours become pay, we ask when the shift ended. */
export function ForgottenClockOut({ timesheet }: { timesheet: Timesheet }) {
  const { clockInDate, clockInTime, scheduledShiftEndTime } = timesheet;
  const { formatTimeFn } = useCardFormats(timesheet);
  const { clockOut, isLocating } = useClock(timesheet);
  // Closes the modal whose content this is, after a successful answer as well as on cancelling.
  const { answer, failure } = useClockAnswer(clockOutModal.close);
  // The proposal is the scheduled end, or an empty string for a shift without one. Missing
  // clock-in values become empty strings too, because the fields may be absent.
  return (
    <ForgottenEnd
      since={{ date: clockInDate ?? '', time: clockInTime ?? '' }}
      proposed={scheduledShiftEndTime ?? ''}
      question={__('This shift has been going on since %{day}, %{time}. When did it end?', {
        day: describeDay(clockInDate),
        time: formatTimeFn(clockInTime ?? ''),
      })}
      labelOf={(day) =>
        day ? __('Shift end time on %{day}', { day: describeDay(day) }) : __('Shift end time')
      }
      button={__('Clock out')}
      isLocating={isLocating}
      failure={failure}
      onClose={clockOutModal.close}
      onEnd={(endedAt) => answer(clockOut(endedAt), __('We couldn’t clock you out. Please try again.'))}
    />
  );
}
