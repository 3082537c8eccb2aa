import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { type OngoingBreak, ongoingBreaks, type Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { BreakRow } from './BreakRow.tsx';
import { getBreakEndLabel } from './cardTexts.tsx';
import { ClockDialog, ClockQuestion, useClockAnswer } from './ClockDialog.tsx';
import { endBreaksModal } from './clockModalUrls.ts';
import { useBreakCountdown } from './countdowns.ts';
import { useClock } from './useClock.ts';

interface ListItemProps {
  breakItem: OngoingBreak;
  onAction: (breakId: string) => unknown;
}

function OngoingBreakListItem({ breakItem, onAction }: ListItemProps) {
  const { timeToEnd } = useBreakCountdown(breakItem, 1000);
  const { name, emoji } = breakItem.breakType;
  return (
    <BreakRow
      name={name}
      emoji={emoji}
      description={getBreakEndLabel(timeToEnd)}
      onAction={() => onAction(breakItem.breakId)}
    />
  );
}

function Breaks({ timesheet }: { timesheet: Timesheet }) {
  const { endBreak, isLocating } = useClock(timesheet);
  const { answer, failure } = useClockAnswer(endBreaksModal.close);
  return (
    <ClockQuestion isLocating={isLocating} failure={failure} onClose={endBreaksModal.close}>
      <ul>
        {ongoingBreaks(timesheet).map((breakItem) => (
          <OngoingBreakListItem
            key={breakItem.breakId}
            breakItem={breakItem}
            onAction={(breakId) =>
              answer(endBreak(breakId), __('The break could not be ended. Please try again.'))
            }
          />
        ))}
      </ul>
    </ClockQuestion>
  );
}

const EndOngoingBreaks = () => (
  <ClockDialog qaType="end-breaks-modal" title={__('Choose break to end')} onClose={endBreaksModal.close}>
    {(timesheet) => <Breaks timesheet={timesheet} />}
  </ClockDialog>
);
EndOngoingBreaks.displayName = 'Timesheets.EndOngoingBreaksModal';

export const EndOngoingBreaksModal = createModalRoute(EndOngoingBreaks, TIMESHEET_MODAL_PATHS.END_BREAKS);
