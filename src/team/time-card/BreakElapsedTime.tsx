/*
 * Shows how long an ongoing break has lasted, counting from its start in the time zone that
 * useTimeZone gives.
 */
import { Text } from '#src/design-system/text/Text.tsx';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { OngoingBreak } from '#src/team/timesheets/Timesheet.ts';
import { useTicker, useTimeZone } from './countdowns.ts';
import { breakTimes } from './shiftAndBreakTimes.ts';

/** A separate component, so that only this text is rendered again every second. */
export function BreakElapsedTime({ item, isCompact }: { item: OngoingBreak; isCompact?: boolean }) {
  const { start } = breakTimes(item, useTimeZone());
  const elapsed = useTicker(start);
  // If the break's start lies ahead of the current time, the difference is negative; it is then
  // shown as zero.
  return (
    <Text tabularDigits noWrap role="timer" font={isCompact ? 'body-s-semibold' : 'header-s-semibold'}>
      {formatTimesheetDuration(Math.max(0, elapsed), true)}
    </Text>
  );
}
