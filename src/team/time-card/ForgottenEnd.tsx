/*
 * Asks for a missing end time in a clock dialog and hands it on as a reading with a date and a
 * time. Only the time of day is kept in state. On each render `readingsOf` combines it with the
 * start into the end reading, and the field's label takes its day from that reading. Pressing the
 * button checks the reading, then either shows an error at the field or passes the reading to
 * `onEnd`.
 */
import { type ReactNode, useState } from 'react';
import type { ClockReadingInput } from '#src/core/graphql/types.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TimeSelect } from '#src/shared-ui/pickers/TimeSelect.tsx';
import { __ } from '#src/team/texts.ts';
import { readingsOf } from '#src/team/timesheet-drawer/timesheetValues.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';
import { ClockQuestion, type ClockQuestionProps } from './ClockDialog.tsx';
import { useTimeZone } from './countdowns.ts';

/**
 * The three picked props go to `ClockQuestion` unchanged through the rest parameter.
 */
export interface ForgottenEndProps extends Pick<ClockQuestionProps, 'isLocating' | 'failure' | 'onClose'> {
  since: ClockReadingInput;
  /** "17:00:00", or nothing. */
  proposed: string;
  question: ReactNode;
  /** The field's label. The day is that of the chosen time. */
  labelOf: (day?: string) => string;
  button: string;
  onEnd: (endedAt: ClockReadingInput) => unknown;
}

/** Asks when a shift or a break ended, before its hours become pay. */
export function ForgottenEnd({
  since,
  proposed,
  question,
  labelOf,
  button,
  onEnd,
  ...dialog
}: ForgottenEndProps) {
  // `proposed` is only the first value. If it changes while the question is mounted, the field
  // keeps its time.
  const [time, setTime] = useState(proposed);
  const [error, setError] = useState<string>();
  const timeZone = useTimeZone();
  // The end is derived and not stored, so the label, the check and the result can't disagree about
  // the day. The start is passed as a clock-in even when a break is being ended, and the picker
  // supplies no date.
  const { clockOut: endedAt } = readingsOf({
    date: since.date,
    clockIn: since.time,
    clockOut: time,
    breaks: [],
  });

  function end() {
    if (!endedAt) return setError(__('Please enter a time'));
    // A reading carries no time zone, so it becomes a moment before it is compared. At 17:10 an
    // end of 17:30 that day is refused, while 17:00 or the present moment passes.
    if (momentOf(endedAt, timeZone)! > Date.now()) return setError(__('This time is in the future'));
    return onEnd(endedAt);
  }

  return (
    <ClockQuestion {...dialog} action={<Button onAction={end}>{button}</Button>}>
      <Flex direction="vertical" gap="200">
        <Text font="body-m-regular">{question}</Text>
        <TimeSelect
          label={labelOf(endedAt?.date)}
          value={time}
          error={error}
          onChange={(chosen) => {
            setTime(chosen);
            // The error belonged to the previous time. The new one is checked at the next press.
            setError(undefined);
          }}
        />
      </Flex>
    </ClockQuestion>
  );
}
