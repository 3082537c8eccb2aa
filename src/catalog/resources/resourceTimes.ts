/*
 * Converts, sums and checks time ranges held as text. The form uses "09:30" or a marker for either
 * end of the day, while the server's times carry seconds. Comparisons go through minutes after
 * midnight, where the markers become 0 and 1440.
 */
import { __ } from '#src/catalog/texts.ts';

export const START_OF_DAY = 'START_OF_DAY';
export const END_OF_DAY = 'END_OF_DAY';

const DAY_MINUTES = 1440;
const SERVER_END_OF_DAY = '23:59:59';

/** "09:30", or one of the day's two ends. */
export interface TimeRange {
  startTime: string;
  endTime: string;
}

/**
 * "09:30" gives 9 * 60 + 30 = 570. Seconds are ignored, and a missing value counts as midnight.
 */
export function timeValueToMinutes(value: string | null | undefined): number {
  if (!value || value === START_OF_DAY) return 0;
  if (value === END_OF_DAY) return DAY_MINUTES;
  const [hours = 0, minutes = 0] = value.split(':').map(Number);
  return hours * 60 + minutes;
}

/**
 * 570 gives "09:30", and 1440 or more gives END_OF_DAY. Zero gives "00:00", not START_OF_DAY.
 */
export const minutesToTimeValue = (minutes: number) =>
  minutes >= DAY_MINUTES
    ? END_OF_DAY
    : [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/**
 * Expects ranges without errors: a reversed one would subtract and an overlap would count twice.
 * 09:00–12:30 plus 13:00–17:00 is 450 minutes, so 7 hours 30.
 */
export function totalAvailabilityTime(ranges: readonly TimeRange[]) {
  const total = ranges.reduce(
    (sum, { startTime, endTime }) => sum + timeValueToMinutes(endTime) - timeValueToMinutes(startTime),
    0,
  );
  return { hours: Math.floor(total / 60), minutes: total % 60 };
}

export const rotateWeekDays = <Day>(days: readonly Day[], start: number) => [
  ...days.slice(start),
  ...days.slice(0, start),
];

export const trimTimeToMinutes = (time: string) => time.split(':').slice(0, 2).join(':');

/**
 * The end is compared before trimming, which would reduce it to "23:59".
 */
export const fromServerRange = ({ startTime, endTime }: TimeRange): TimeRange => ({
  startTime: timeValueToMinutes(startTime) === 0 ? START_OF_DAY : trimTimeToMinutes(startTime),
  endTime: endTime === SERVER_END_OF_DAY ? END_OF_DAY : trimTimeToMinutes(endTime),
});

export const toServerRange = ({ startTime, endTime }: TimeRange): TimeRange => ({
  startTime: `${minutesToTimeValue(timeValueToMinutes(startTime))}:00`,
  endTime: endTime === END_OF_DAY ? SERVER_END_OF_DAY : `${endTime}:00`,
});

export const USUAL_RANGE: TimeRange = { startTime: '09:00', endTime: '17:00' };

/** An hour that begins half an hour after the last range; nothing when the day is full. */
export function rangeAfter(ranges: readonly TimeRange[]): TimeRange | undefined {
  if (!ranges.length) return USUAL_RANGE;
  // Uses the latest end, wherever it stands in the list. An end at 23:00 gives 23:30 to
  // END_OF_DAY; one at 23:30 reaches 1440 and gives nothing.
  const start = Math.max(...ranges.map(({ endTime }) => timeValueToMinutes(endTime))) + 30;
  if (start >= DAY_MINUTES) return undefined;
  return { startTime: minutesToTimeValue(start), endTime: minutesToTimeValue(start + 60) };
}

/** The error of each range, if any. */
export function getTimeRangeErrors(ranges: readonly TimeRange[]) {
  const spans = ranges.map((range) => ({
    from: timeValueToMinutes(range.startTime),
    to: timeValueToMinutes(range.endTime),
  }));
  return spans.map(({ from, to }, index) => {
    if (to <= from) return __('The end time must be after the start time');
    // Only earlier ranges are compared, so the later of an overlapping pair gets the error. Ranges
    // that merely touch, such as 09:00–12:00 and 12:00–13:00, don't overlap.
    const overlaps = spans.slice(0, index).some((other) => other.from < to && from < other.to);
    return overlaps ? __('This overlaps another time range') : undefined;
  });
}
