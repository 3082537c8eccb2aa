/*
 * Sums up a finished shift and offers to clock in again or to view the timesheet. The time on
 * shift and the unpaid breaks are worked out separately, in the same time zone, and their
 * difference is the working time. The description mentions that second figure only if it reads
 * differently from the first.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { unpaidTimeIn } from '#src/team/timesheets/timesheetMoments.ts';
import { useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';
import { useTimeZone } from './countdowns.ts';
import { workedTime } from './shiftAndBreakTimes.ts';
import { Tile, type TileOptions } from './Tile.tsx';
import { getTimeCardAction } from './TimeCardFrame.tsx';
import { orToast, useClock } from './useClock.ts';
import { useCardFormats } from './useCardFormats.ts';

/** The tile after clocking out, with the time worked and the time that the timesheet counts. */
export default function TimeCardCompleted({ item, ...options }: TileOptions & { item: Timesheet }) {
  const { locationName } = useCardFormats(item);
  const timeZone = useTimeZone();
  // A missing duration counts as zero, so there is always something to format.
  const onShift = workedTime(item, timeZone) ?? 0;
  const unpaid = unpaidTimeIn(item.breaks, timeZone);
  const formattedShiftDuration = formatTimesheetDuration(onShift);
  // Eight hours on shift are 28,800,000 ms. Less an unpaid half hour of 1,800,000 ms, that leaves
  // 27,000,000 ms, or seven and a half hours. Unpaid time longer than the shift gives zero, not a
  // negative duration.
  const workingTime = formatTimesheetDuration(Math.max(0, onShift - unpaid));
  // One set for both descriptions. They are chosen by comparing the formatted texts, so a
  // difference too small to be displayed doesn't add a bracket with the same figure.
  const texts = { formattedShiftDuration, locationName, workingTime };
  // The second button uses the same action as the card: it first calls `onDrawerOpen`, then goes
  // to the address that `linkTo` gives.
  const { linkTo } = useTimesheet();
  const { clockInAgain, isLocating } = useClock(item);
  const size = options.isCompact ? 's' : 'm';
  return (
    <Tile
      {...options}
      isLocating={isLocating}
      title={__('Shift complete')}
      description={
        workingTime === formattedShiftDuration
          ? __('%{formattedShiftDuration} at %{locationName}', texts)
          : __('%{formattedShiftDuration} at %{locationName} (%{workingTime} after unpaid breaks)', texts)
      }
    >
      <Button
        variant="secondary"
        size={size}
        onAction={() => orToast(clockInAgain(), __('We couldn’t clock you in. Please try again.'))}
      >
        {__('Clock in')}
      </Button>
      <Button variant="secondary" size={size} onAction={getTimeCardAction({ linkTo, ...options })}>
        {__('View timesheet')}
      </Button>
    </Tile>
  );
}
