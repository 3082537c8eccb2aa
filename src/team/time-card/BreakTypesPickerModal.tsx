/*
 * Lets somebody on shift choose a kind of break and starts it at once, with no further
 * confirmation. The route passes the location to ClockDialog, which finds the timesheet and
 * renders the list for it. Choosing a row sends startBreak through useClockAnswer, which then
 * closes the dialog or leaves it open with the error.
 */
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { useBreakTypes } from '#src/team/timesheets/breakTypes.ts';
import { formatTimesheetDuration } from '#src/team/timesheets/formatTimesheetDuration.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { BreakRow } from './BreakRow.tsx';
import { ClockDialog, ClockQuestion, useClockAnswer } from './ClockDialog.tsx';
import { breakTypesModal } from './clockModalUrls.ts';
import { useClock } from './useClock.ts';

/**
 * Kept apart from BreakTypesPicker because its hooks need a timesheet, which exists only once
 * ClockDialog has loaded it.
 */
function Kinds({ timesheet }: { timesheet: Timesheet }) {
  // An error counts only while there are no types, so a list that is already there stays usable.
  // An empty list is a valid answer and gets its own text.
  const { data: types, error, retry } = useBreakTypes();
  const { startBreak, isLocating } = useClock(timesheet);
  const { answer, failure } = useClockAnswer(breakTypesModal.close);
  // The duration is in seconds and the formatter takes milliseconds: 1800 becomes 1,800,000, half
  // an hour.
  return (
    <ClockQuestion isLocating={isLocating} failure={failure} onClose={breakTypesModal.close}>
      {!types &&
        (error ? <LoadFailure error={error} onRetry={retry} /> : <Skeleton width="100%" height={240} />)}
      {types?.length === 0 && (
        <EmptyState
          about="calendar"
          header={__('No break types')}
          description={__('A manager can add break types in the blocked time settings.')}
        />
      )}
      {types && (
        <ul>
          {types.map(({ breakTypeId, name, emoji, duration, compensationType }) => (
            <BreakRow
              key={breakTypeId}
              name={name}
              emoji={emoji}
              description={`${compensationType === 'PAID' ? __('Paid') : __('Unpaid')} • ${formatTimesheetDuration(duration * 1000)}`}
              onAction={() =>
                answer(
                  startBreak({ breakTypeId, emoji }),
                  __('The break couldn’t be started. Please try again.'),
                )
              }
            />
          ))}
        </ul>
      )}
    </ClockQuestion>
  );
}

const BreakTypesPicker = ({ match }: RoutedModalProps) => (
  <ClockDialog
    qaType="break-types-picker-modal"
    title={__('Start break')}
    locationId={match.params.locationId}
    onClose={breakTypesModal.close}
  >
    {(timesheet) => <Kinds timesheet={timesheet} />}
  </ClockDialog>
);

/**
 * The parameter named here is the one that BreakTypesPicker reads from match.params.
 */
export const BreakTypesPickerModal = createModalRoute(
  BreakTypesPicker,
  TIMESHEET_MODAL_PATHS.BREAK_TYPES_PICKER,
  'locationId',
);
