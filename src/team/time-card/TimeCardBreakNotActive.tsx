/*
 * Offers a planned break that is due, with its planned times as the description. Starting it goes
 * through `useClock` directly, whereas clocking out opens a modal. `TimeCard` decides when the
 * break is due, and this tile only words it by the countdown.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { ScheduledBreak, Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { clockOutModal } from './clockModalUrls.ts';
import { useBreakCountdown } from './countdowns.ts';
import { Tile, type TileOptions } from './Tile.tsx';
import { useCardFormats } from './useCardFormats.ts';
import { orToast, useClock } from './useClock.ts';

interface ScheduledBreakProps extends TileOptions {
  item: Timesheet;
  scheduledBreak: ScheduledBreak;
}

/** The tile when a planned break is due. */
export default function TimeCardBreakNotActive({ item, scheduledBreak, ...options }: ScheduledBreakProps) {
  // Positive before the planned start, and zero or negative from then on. With 300,000 ms left the
  // title says that the break is in 5min; at 0 it already says that it is time for it.
  const { timeToStart } = useBreakCountdown(scheduledBreak);
  const { startScheduledBreak, isLocating } = useClock(item);
  const { formatTimeFn } = useCardFormats(item);
  const { breakId, breakType, scheduledStartTime, scheduledEndTime } = scheduledBreak;
  const size = options.isCompact ? 's' : 'm';
  // The break's id says which planned break begins, and its emoji is passed along. A failed start
  // is reported by a toast, so the person can press again.
  const start = () =>
    orToast(
      startScheduledBreak(breakId, breakType.emoji),
      __('The break couldn’t be started. Please try again.'),
    );
  return (
    <Tile
      {...options}
      emoji={breakType.emoji || undefined}
      title={
        timeToStart > 0
          ? __('%{breakName} in %{time}', {
              breakName: breakType.name,
              time: formatTimesheetDuration(timeToStart),
            })
          : __('Time for %{breakName}', { breakName: breakType.name })
      }
      description={`${formatTimeFn(scheduledStartTime)} – ${formatTimeFn(scheduledEndTime)}`}
      isLocating={isLocating}
    >
      <Button size={size} onAction={start}>
        {__('Start break')}
      </Button>
      <Button variant="secondary" size={size} onAction={() => clockOutModal.open(item)}>
        {__('Clock out')}
      </Button>
    </Tile>
  );
}
