/*
 * Shows the breaks that are running and ends them. All their names are in the title, but the
 * emoji, the countdown and the elapsed time are those of the first. The end button either acts at
 * once or opens a modal when one press can't settle the matter.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { __ } from '#src/team/texts.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { OngoingBreak, Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { getBreakEndLabel } from './cardTexts.tsx';
import { endBreaksModal } from './clockModalUrls.ts';
import { useBreakCountdown, useTicker, useTimeZone } from './countdowns.ts';
import { breakTimes, isForgottenBreak } from './shiftAndBreakTimes.ts';
import { Tile, type TileOptions } from './Tile.tsx';
import { orToast, useClock } from './useClock.ts';

/** A separate component, so that only this text is rendered again every second. */
function BreakElapsedTime({ item, isCompact }: { item: OngoingBreak; isCompact?: boolean }) {
  const { start } = breakTimes(item, useTimeZone());
  // The elapsed time is negative if the start lies ahead of the present moment, so it is shown as
  // zero until then.
  const elapsed = useTicker(start);
  return (
    <Text tabularDigits noWrap role="timer" font={isCompact ? 'body-s-semibold' : 'header-s-semibold'}>
      {formatTimesheetDuration(Math.max(0, elapsed), true)}
    </Text>
  );
}

interface BreakProps extends TileOptions {
  item: Timesheet;
  /** At least one. */
  ongoingBreaks: readonly OngoingBreak[];
}

/** The tile during one or more breaks. */
export default function TimeCardBreak({ item, ongoingBreaks, ...options }: BreakProps) {
  // The cast tells the compiler that the list isn't empty. `TimeCard` checks its length before
  // rendering this tile, and any other caller has to do the same.
  const [first] = ongoingBreaks as readonly [OngoingBreak];
  const { timeToEnd } = useBreakCountdown(first);
  const { endBreak, isLocating } = useClock(item);
  const timeZone = useTimeZone();
  // Two open breaks lead to the modal even if neither was forgotten, and so does a single
  // forgotten one. Otherwise the one break is ended directly, with a toast if that fails.
  const end = () =>
    ongoingBreaks.length > 1 || isForgottenBreak(first, timeZone)
      ? endBreaksModal.open(item)
      : orToast(endBreak(first.breakId, undefined), __('The break couldn’t be ended. Please try again.'));
  return (
    <Tile
      {...options}
      emoji={first.breakType.emoji || undefined}
      title={ongoingBreaks.map(({ breakType }) => breakType.name).join(comma())}
      description={getBreakEndLabel(timeToEnd)}
      suffix={<BreakElapsedTime item={first} isCompact={options.isCompact} />}
      isLocating={isLocating}
    >
      <Button size={options.isCompact ? 's' : 'm'} onAction={end}>
        {__('End break')}
      </Button>
    </Tile>
  );
}
