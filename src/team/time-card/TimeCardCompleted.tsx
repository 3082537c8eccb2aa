import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';
import { useTimeZone } from './countdowns.ts';
import { workedTime } from './shiftAndBreakTimes.ts';
import { Tile, type TileOptions } from './Tile.tsx';
import { getTimeCardAction } from './TimeCardFrame.tsx';
import { useCardFormats } from './useCardFormats.ts';

/** After the clock-out: how long it was. */
export default function TimeCardCompleted({ item, ...options }: TileOptions & { item: Timesheet }) {
  const { locationName } = useCardFormats(item);
  const formattedShiftDuration = formatTimesheetDuration(workedTime(item, useTimeZone()) ?? 0);
  const { linkTo } = useTimesheet();
  return (
    <Tile
      {...options}
      title={__('Shift complete')}
      description={__('%{formattedShiftDuration} at %{locationName}', {
        formattedShiftDuration,
        locationName,
      })}
    >
      <Button
        variant="secondary"
        size={options.isCompact ? 's' : 'm'}
        onAction={getTimeCardAction({ linkTo, ...options })}
      >
        {__('View timesheet')}
      </Button>
    </Tile>
  );
}
