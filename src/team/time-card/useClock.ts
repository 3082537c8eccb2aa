import type { ClockReadingInput } from '#src/core/graphql/types.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import {
  ClockActionStopped,
  type ClockPosition,
  useGeolocationCheck,
} from '#src/team/clock-location/useGeolocationCheck.ts';
import { __ } from '#src/team/texts.ts';
import type { Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { isAtWorkElsewhere } from '#src/team/timesheets/timesheetErrors.ts';
import { useTimesheet } from '#src/team/timesheets/TimesheetProvider.tsx';

interface ChosenBreak {
  breakTypeId: string;
  emoji: string;
}

/**
 * The clock actions of a timesheet, which send the position if required. They reject if the action wasn't carried out.
 */
export function useClock({ timesheetId, employeeId, locationId }: Timesheet) {
  const { onClockIn, onClockOut, onStartBreak, onStartScheduledBreak, onEndBreak } = useTimesheet();
  const { executeWithGeolocationCheck: checked, geolocationLoadingState } = useGeolocationCheck(locationId);
  return {
    /** True while an action is waiting for the position. */
    isLocating: geolocationLoadingState !== undefined,
    clockIn: checked(
      (position: ClockPosition) => onClockIn({ employeeId, locationId, ...position }),
      'CLOCK_IN',
    ),
    /** Begins another timesheet on a day on which this one is over. */
    clockInAgain: checked(
      (position: ClockPosition) =>
        onClockIn({ employeeId, locationId, afterTimesheetId: timesheetId, ...position }),
      'CLOCK_IN',
    ),
    /** Clocks out now, or at the time when the shift ended. */
    clockOut: checked(
      (endedAt: ClockReadingInput | undefined, position: ClockPosition) =>
        onClockOut({ timesheetId, ...(endedAt && { endedAt }), ...position }),
      'CLOCK_OUT',
    ),
    startBreak: checked(
      ({ breakTypeId, emoji: breakTypeEmoji }: ChosenBreak, position: ClockPosition) =>
        onStartBreak({ timesheetId, breakTypeId, breakTypeEmoji, ...position }),
      'START_BREAK',
    ),
    startScheduledBreak: checked(
      (breakId: string, breakTypeEmoji: string, position: ClockPosition) =>
        onStartScheduledBreak({ timesheetId, breakId, breakTypeEmoji, ...position }),
      'START_BREAK',
    ),
    /** Ends it now, or at the time when it was over. */
    endBreak: checked(
      (breakId: string, endedAt: ClockReadingInput | undefined, position: ClockPosition) =>
        onEndBreak({ timesheetId, breakId, ...(endedAt && { endedAt }), ...position }),
      'END_BREAK',
    ),
  };
}

/** Why an action failed, for the person who pressed the button. Nothing if a modal has already said so. */
export function describeClockFailure(error: unknown, otherwise: string) {
  if (error instanceof ClockActionStopped) return undefined;
  return isAtWorkElsewhere(error)
    ? __('You’re still clocked in for another shift. Clock out of that one first.')
    : otherwise;
}

/** For a button without room for an error message. */
export const orToast = (action: Promise<unknown>, failed: string) =>
  action.catch((error: unknown) => {
    const reason = describeClockFailure(error, failed);
    if (reason) reportAndToastError(error, reason);
  });
