/*
 * Works out the time ranges that the day editor shows, proposes and warns about. Ranges are
 * HH:MM:SS texts, opening hours are counted in seconds, and the sums are done in minutes. The
 * weekday index starts with Sunday at 0 in each function that takes one.
 */
import type { OpeningHours } from '#src/catalog/resources/resourceReads.ts';
import { minutesToTimeValue, timeValueToMinutes } from '#src/catalog/resources/resourceTimes.ts';
import { __ } from '#src/catalog/texts.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';

/** The start and end, as HH:MM:SS. */
export type DayRange = readonly [start: string, end: string];

const RESOURCE_DAY_DEFAULTS = { start: '09:00:00', end: '17:00:00', lastTime: '23:55:00' };
const DEFAULT_RANGE: DayRange = [RESOURCE_DAY_DEFAULTS.start, RESOURCE_DAY_DEFAULTS.end];
const LAST_MINUTE = timeValueToMinutes(RESOURCE_DAY_DEFAULTS.lastTime);
const WEEKDAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

/** The editor's day ends at 23:55. */
const timeAt = (minutes: number) => `${minutesToTimeValue(Math.min(Math.floor(minutes), LAST_MINUTE))}:00`;

/**
 * Sorted by start, so the ranges appear in order and the last one gives the closing time.
 */
const hoursOn = (openingHours: readonly OpeningHours[], dayIndex: number) =>
  openingHours
    .filter(({ dayOfWeek }) => dayOfWeek === WEEKDAYS[dayIndex])
    .toSorted((a, b) => a.startTime - b.startTime);

/** The day's own ranges, else the location's opening hours, else a usual working day. */
export function toDayAvailability(
  scheduleDays: readonly { timeRanges: readonly { startTime: string | null; endTime: string | null }[] }[],
  openingHours: readonly OpeningHours[],
  dayIndex: number,
): DayRange[] {
  // A missing start or end gets its default. Ends also pass through `timeAt`, so 23:59:00 becomes
  // 23:55:00.
  const own = scheduleDays[0]?.timeRanges.map(({ startTime, endTime }): DayRange => [
    startTime ?? RESOURCE_DAY_DEFAULTS.start,
    timeAt(timeValueToMinutes(endTime ?? RESOURCE_DAY_DEFAULTS.end)),
  ]);
  if (own?.length) return own;
  // Seconds to minutes: 32400 / 60 = 540, which is 09:00:00.
  const opening = hoursOn(openingHours, dayIndex).map(({ startTime, endTime }): DayRange => [
    timeAt(startTime / 60),
    timeAt(endTime / 60),
  ]);
  return opening.length ? opening : [DEFAULT_RANGE];
}

/** One hour, starting an hour after the last range, or right after it late in the day; nothing if the day is full. */
export function nextTimeRange(ranges: readonly DayRange[]): DayRange | undefined {
  if (!ranges.length) return DEFAULT_RANGE;
  const end = timeValueToMinutes(ranges.at(-1)![1]);
  if (end >= LAST_MINUTE) return undefined;
  // After an end at 17:00 comes 18:00 to 19:00. After 23:00, an hour's gap would pass the last
  // minute, so the range starts at 23:00 and is cut off at 23:55.
  const start = end + 60 < LAST_MINUTE ? end + 60 : end;
  return [timeAt(start), timeAt(start + 60)];
}

export function getAfterHoursWarning(
  endTime: string | undefined,
  openingHours: readonly OpeningHours[],
  dayIndex: number,
) {
  const closing = hoursOn(openingHours, dayIndex).at(-1)?.endTime;
  // An end at 18:30 is 66600 seconds; with closing at 64800, the difference is 1800, or half an
  // hour. A day without opening hours gives 0 and so no warning.
  const seconds = endTime && closing !== undefined ? timeValueToMinutes(endTime) * 60 - closing : 0;
  return seconds > 0
    ? __('Ends %{formattedDifference} after opening hours', {
        formattedDifference: formatDuration({ seconds }),
      })
    : undefined;
}
