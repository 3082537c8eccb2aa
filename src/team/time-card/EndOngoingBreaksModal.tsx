/*
 * Ends a break that is still going on. Breaks lists the ongoing ones, and choosing a row ends that
 * break right away unless it has gone on for too long. In that case ForgottenBreak first asks for
 * the end time and calls the same function again with the answer. Requests go through
 * useClockAnswer, so a failure shows in whichever of the two views is open.
 */
import { useState } from 'react';
import type { ClockReadingInput } from '#src/core/graphql/types.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { type OngoingBreak, ongoingBreaks, type Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { BreakRow } from './BreakRow.tsx';
import { getBreakEndLabel } from './cardTexts.tsx';
import { ClockDialog, ClockQuestion, useClockAnswer } from './ClockDialog.tsx';
import { endBreaksModal } from './clockModalUrls.ts';
import { useBreakCountdown, useTimeZone } from './countdowns.ts';
import { ForgottenBreak } from './ForgottenBreak.tsx';
import { isForgottenBreak } from './shiftAndBreakTimes.ts';
import { useClock } from './useClock.ts';

interface ListItemProps {
  breakItem: OngoingBreak;
  onAction: (breakId: string) => unknown;
}

function OngoingBreakListItem({ breakItem, onAction }: ListItemProps) {
  // Counts down in the row itself, so a tick renders this row and not the whole list.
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
  const timeZone = useTimeZone();
  const [chosenId, setChosenId] = useState<string>();
  const breaks = ongoingBreaks(timesheet);
  // A single break needs no choosing, so if it is forgotten its question appears at once.
  // Otherwise the id is looked up anew on each render, and a break that has ended meanwhile is no
  // longer chosen.
  const chosen = breaks.length === 1 ? breaks[0] : breaks.find(({ breakId }) => breakId === chosenId);
  const dialog = { isLocating, failure, onClose: endBreaksModal.close };

  // Rows pass only the id, ForgottenBreak also the time.
  function end(breakId: string, endedAt?: ClockReadingInput) {
    const isForgotten = breaks.some((one) => one.breakId === breakId && isForgottenBreak(one, timeZone));
    // Nothing is sent yet. With two breaks of which one is forgotten, choosing that one only
    // stores its id; the next render shows ForgottenBreak, and its answer arrives here with
    // endedAt and is sent.
    if (isForgotten && !endedAt) return setChosenId(breakId);
    return answer(endBreak(breakId, endedAt), __('The break couldn’t be ended. Please try again.'));
  }

  if (chosen && isForgottenBreak(chosen, timeZone))
    return (
      <ForgottenBreak
        {...dialog}
        timesheet={timesheet}
        item={chosen}
        onEnd={(endedAt) => end(chosen.breakId, endedAt)}
      />
    );
  return (
    <ClockQuestion {...dialog}>
      <ul>
        {breaks.map((breakItem) => (
          <OngoingBreakListItem key={breakItem.breakId} breakItem={breakItem} onAction={end} />
        ))}
      </ul>
    </ClockQuestion>
  );
}

/**
 * No location is passed, so ClockDialog looks through the locations where the employee works. With
 * one break there is nothing to choose, and the title is hidden.
 */
const EndOngoingBreaks = () => (
  <ClockDialog
    qaType="end-breaks-modal"
    title={__('Choose break to end')}
    isTitleHidden={(timesheet) => ongoingBreaks(timesheet).length === 1}
    onClose={endBreaksModal.close}
  >
    {(timesheet) => <Breaks timesheet={timesheet} />}
  </ClockDialog>
);
EndOngoingBreaks.displayName = 'Timesheets.EndOngoingBreaksModal';

export const EndOngoingBreaksModal = createModalRoute(EndOngoingBreaks, TIMESHEET_MODAL_PATHS.END_BREAKS);
