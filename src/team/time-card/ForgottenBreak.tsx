/*
 * Words the question about a break that was never ended and proposes the time at which the person
 * was due back. ForgottenEnd does the asking; the caller's onEnd receives the answer.
 */
import { Temporal } from '#src/core/dates/temporal.ts';
import { __ } from '#src/team/texts.ts';
import type { OngoingBreak, Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { describeDay } from '#src/team/timesheets/timesheetTexts.tsx';
import { useTimeZone } from './countdowns.ts';
import { ForgottenEnd, type ForgottenEndProps } from './ForgottenEnd.tsx';
import { dueReturn } from './shiftAndBreakTimes.ts';
import { useCardFormats } from './useCardFormats.ts';

/**
 * These pass straight through to ForgottenEnd, so the state of the request stays with the caller.
 */
interface ForgottenBreakProps extends Pick<
  ForgottenEndProps,
  'isLocating' | 'failure' | 'onClose' | 'onEnd'
> {
  timesheet: Timesheet;
  item: OngoingBreak;
}

/** Nobody rests for that long: before the break takes the day's pay, we ask when it ended. */
export function ForgottenBreak({ timesheet, item, ...dialog }: ForgottenBreakProps) {
  const { startDate: date, startTime: time } = item;
  const timeZone = useTimeZone();
  const { formatTimeFn } = useCardFormats(timesheet);
  // dueReturn gives epoch milliseconds, which become a time of day in the same zone. Seconds are
  // cut off and set to zero below: 13:30:45 is proposed as "13:30:00".
  const due = Temporal.Instant.fromEpochMilliseconds(dueReturn(item, timeZone)).toZonedDateTimeISO(timeZone);
  return (
    <ForgottenEnd
      {...dialog}
      since={{ date, time }}
      proposed={`${due.toPlainTime().toString({ smallestUnit: 'minute' })}:00`}
      question={__('This break has been going on since %{day}, %{time}. When did it end?', {
        day: describeDay(date),
        time: formatTimeFn(time),
      })}
      labelOf={(day) =>
        day ? __('Break end time on %{day}', { day: describeDay(day) }) : __('Break end time')
      }
      button={__('End break')}
    />
  );
}
