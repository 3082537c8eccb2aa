import { Button } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/team/texts.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { getActiveShiftLabel } from './cardTexts.tsx';
import { breakTypesModal, clockOutModal } from './clockModalUrls.ts';
import { useShiftCountdown } from './countdowns.ts';
import { Tile, type TileOptions } from './Tile.tsx';
import { useCardFormats } from './useCardFormats.ts';

/** On shift. */
export default function TimeCardActive({ item, ...options }: TileOptions & { item: Timesheet }) {
  const { timeToEnd } = useShiftCountdown(item);
  const { formatTimeFn, locationName } = useCardFormats(item);
  const size = options.isCompact ? 's' : 'm';
  return (
    <Tile
      {...options}
      title={getActiveShiftLabel(timeToEnd)}
      description={__('Since %{time} at %{locationName}', {
        time: formatTimeFn(item.clockInTime ?? ''),
        locationName,
      })}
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
