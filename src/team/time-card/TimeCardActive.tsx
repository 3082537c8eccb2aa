/*
 * Shows a running shift: how long it still lasts or by how much it is over, since when and where,
 * and the next steps. Neither button changes the timesheet here. Both open a modal, whose address
 * is made from the ids in `item`.
 */
import { momentIn } from '#src/core/entities/momentIn.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/team/texts.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { describeDay } from '#src/team/timesheets/timesheetTexts.tsx';
import { getActiveShiftLabel } from './cardTexts.tsx';
import { breakTypesModal, clockOutModal } from './clockModalUrls.ts';
import { useShiftCountdown, useTimeZone } from './countdowns.ts';
import { Tile, type TileOptions } from './Tile.tsx';
import { useCardFormats } from './useCardFormats.ts';

/** The tile during a shift. */
export default function TimeCardActive({ item, ...options }: TileOptions & { item: Timesheet }) {
  const { timeToEnd } = useShiftCountdown(item);
  const { formatTimeFn, locationName } = useCardFormats(item);
  const time = formatTimeFn(item.clockInTime ?? '');
  // Today's date in the time zone of the time card, as text such as 2024-05-14, to match the form
  // of `clockInDate`. For a shift begun at 22:00, the description at 01:00 names the day as well,
  // since the time alone would seem to be today's.
  const today = momentIn(useTimeZone()).toPlainDate().toString();
  const size = options.isCompact ? 's' : 'm';
  return (
    <Tile
      {...options}
      title={getActiveShiftLabel(timeToEnd)}
      description={
        item.clockInDate === today
          ? __('Since %{time} at %{locationName}', { time, locationName })
          : __('Since %{day}, %{time} at %{locationName}', {
              day: describeDay(item.clockInDate),
              time,
              locationName,
            })
      }
    >
      <Button variant="secondary" size={size} onAction={() => breakTypesModal.open(item)}>
        {__('Start break')}
      </Button>
      <Button variant="secondary" size={size} onAction={() => clockOutModal.open(item)}>
        {__('Clock out')}
      </Button>
    </Tile>
  );
}
