import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { OngoingBreak, ScheduledBreak, Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { breakTimes, shiftTimes } from './shiftAndBreakTimes.ts';

const MINUTE = 60_000;

/** The time since a moment, or until it. The latter becomes negative after the moment has passed. */
export function useTicker(
  moment: number,
  direction: 'incremental' | 'decremental' = 'incremental',
  interval = 1000,
) {
  const passed = useNow(interval) - moment;
  return direction === 'incremental' ? passed : -passed;
}

export const useTimeZone = () => useSelector(providerSelectors.getProvider)?.timeZone ?? 'UTC';

/**
 * The milliseconds until the planned start and end of the shift, updated every minute. Missing without a planned time.
 */
export function useShiftCountdown(timesheet: Timesheet) {
  const { start, end } = shiftTimes(timesheet, useTimeZone());
  const timeToStart = useTicker(start ?? 0, 'decremental', MINUTE);
  const timeToEnd = useTicker(end ?? 0, 'decremental', MINUTE);
  return {
    timeToStart: start === undefined ? undefined : timeToStart,
    timeToEnd: end === undefined ? undefined : timeToEnd,
  };
}

/** The same for a break, begun or planned. */
export function useBreakCountdown(item: OngoingBreak | ScheduledBreak, interval = MINUTE) {
  const { start, end } = breakTimes(item, useTimeZone());
  return {
    timeToStart: useTicker(start, 'decremental', interval),
    timeToEnd: useTicker(end, 'decremental', interval),
  };
}
