import { useState } from 'react';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { __ } from '#src/team/texts.ts';
import { readingsOf } from '#src/team/timesheet-drawer/timesheetValues.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';
import { describeDay } from '#src/team/timesheets/timesheetTexts.tsx';
import { ClockQuestion, useClockAnswer } from './ClockDialog.tsx';
import { clockOutModal } from './clockModalUrls.ts';
import { useTimeZone } from './countdowns.ts';
import { useCardFormats } from './useCardFormats.ts';
import { useClock } from './useClock.ts';

/** Nobody works for that long: before the hours become pay, we ask when the shift ended. */
export function ForgottenClockOut({ timesheet }: { timesheet: Timesheet }) {
  const { clockInDate, clockInTime, scheduledShiftEndTime } = timesheet;
  const [time, setTime] = useState(scheduledShiftEndTime ?? '');
  const [error, setError] = useState<string>();
  const timeZone = useTimeZone();
  const { formatTimeFn } = useCardFormats(timesheet);
  const { clockOut, isLocating } = useClock(timesheet);
  const { answer, failure } = useClockAnswer(clockOutModal.close);
  const { clockOut: endedAt } = readingsOf({
    date: clockInDate ?? '',
    clockIn: clockInTime ?? '',
    clockOut: time,
    breaks: [],
  });

  function end() {
    if (!endedAt) return setError(__('Please enter a time'));
    if (momentOf(endedAt, timeZone)! > Date.now()) return setError(__('This time is in the future'));
    return answer(clockOut(endedAt), __('The clock-out failed. Please try again.'));
  }

  return (
    <ClockQuestion
      isLocating={isLocating}
      failure={failure}
      onClose={clockOutModal.close}
      action={<Button onAction={end}>{__('Clock out')}</Button>}
    >
      <Flex direction="vertical" gap="200">
        <Text font="body-m-regular">
          {__('This shift has been going on since %{day}, %{time}. When did it end?', {
            day: describeDay(clockInDate),
            time: formatTimeFn(clockInTime ?? ''),
          })}
        </Text>
        <TimeSelect
          label={
            endedAt
              ? __('End of the shift on %{day}', { day: describeDay(endedAt.date) })
              : __('End of the shift')
          }
          value={time}
          error={error}
          onChange={(chosen) => {
            setTime(chosen);
            setError(undefined);
          }}
        />
      </Flex>
    </ClockQuestion>
  );
}
