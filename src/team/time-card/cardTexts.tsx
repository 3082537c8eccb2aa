/*
 * Words the time left in a shift or break. The sign selects the sentence, and the formatter gets
 * the amount without it.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';

/** By the milliseconds until the shift should end. */
export function getActiveShiftLabel(timeToEnd?: number) {
  // Covers zero as well as undefined, so at the exact end the label claims neither time left nor
  // time over.
  if (!timeToEnd) return __('On shift');
  return timeToEnd > 0
    ? __('On shift • Ending in %{formattedTimeToEnd}', {
        formattedTimeToEnd: formatTimesheetDuration(timeToEnd),
      })
    : __('On shift • %{formattedTimePassedEnd} over', {
        formattedTimePassedEnd: formatTimesheetDuration(-timeToEnd),
      });
}

/**
 * Unlike the shift label, zero counts as over here, and a number is required.
 */
export const getBreakEndLabel = (timeToEnd: number) =>
  timeToEnd > 0
    ? __('%{formattedTimeToEnd} remaining', { formattedTimeToEnd: formatTimesheetDuration(timeToEnd) })
    : __('%{formattedTimePassedEnd} over', { formattedTimePassedEnd: formatTimesheetDuration(-timeToEnd) });

const strong = css({ fontWeight: 600, whiteSpace: 'nowrap' });

/** `employeeName` is set if the card is somebody else's. */
export function getShiftEndMessage(timeToEnd: number, employeeName?: string) {
  // This is an element and not text, so the translated message is something to render, not a plain
  // string. The sign is dropped because the sentences below say whether the end is ahead or past.
  const time = <strong className={strong}>{formatTimesheetDuration(Math.abs(timeToEnd))}</strong>;
  if (timeToEnd > 0)
    return employeeName
      ? __('%{employeeName}’s shift is scheduled to end in %{time}', { employeeName, time })
      : __('Your shift is scheduled to end in %{time}', { time });
  return employeeName
    ? __('%{employeeName}’s shift was scheduled to end %{time} ago', { employeeName, time })
    : __('Your shift was scheduled to end %{time} ago', { time });
}
