/*
 * Shows the planned shift before clocking in, with a countdown as the title. Clocking in goes
 * through `useClock`, whose `isLocating` makes the tile say that the location is being found. A
 * failure ends in a toast, and the button stays for another try.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { useShiftCountdown } from './countdowns.ts';
import { Tile, type TileOptions } from './Tile.tsx';
import { useCardFormats } from './useCardFormats.ts';
import { orToast, useClock } from './useClock.ts';

/**
 * Takes milliseconds. 900,000 gives a start in 15min and -300,000 a start 5min ago, with the sign
 * turned for the formatter. Undefined means no shift, while 0 counts as started, so the two
 * mustn't be merged in one falsy check.
 */
function describeStart(timeToStart: number | undefined) {
  if (timeToStart === undefined) return __('No shift scheduled today');
  return timeToStart > 0
    ? __('Shift starts in %{time}', { time: formatTimesheetDuration(timeToStart) })
    : __('Shift started %{time} ago', { time: formatTimesheetDuration(-timeToStart) });
}

/** The tile before clocking in. */
export default function TimeCardNotActive({ item, ...options }: TileOptions & { item: Timesheet }) {
  const { timeToStart } = useShiftCountdown(item);
  const { clockIn, isLocating } = useClock(item);
  const { formatTimeFn, locationName } = useCardFormats(item);
  // The description gives the times only if both are known. Otherwise the location stands alone.
  const { scheduledShiftStartTime: start, scheduledShiftEndTime: end } = item;
  return (
    <Tile
      {...options}
      title={describeStart(timeToStart)}
      description={
        start && end
          ? __('%{startTime} – %{endTime} at %{locationName}', {
              startTime: formatTimeFn(start),
              endTime: formatTimeFn(end),
              locationName,
            })
          : locationName
      }
      isLocating={isLocating}
    >
      <Button
        size={options.isCompact ? 's' : 'm'}
        onAction={() => orToast(clockIn(), __('We couldn’t clock you in. Please try again.'))}
      >
        {__('Clock in')}
      </Button>
    </Tile>
  );
}
