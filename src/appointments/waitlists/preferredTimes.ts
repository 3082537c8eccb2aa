/*
 * Turns preferred times into seconds of the day, compares and merges them, and writes them as
 * text. Working in seconds makes a missing bound and a written one comparable; formatting comes
 * last. The date helpers expect dates that start with year and month, as in 2030-05-17, where text
 * order is also date order.
 */
import { __ } from '#src/appointments/texts.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { formatSecondsOfDay, hmsToSeconds, SECONDS_IN_DAY } from '#src/core/dates/secondsOfDay.ts';

/** A missing start or end means that of the whole day. */
export interface PreferredTimeRange {
  fromTime: string | null;
  toTime: string | null;
}

export interface PreferredTime extends PreferredTimeRange {
  date: string;
}

export const WHOLE_DAY: PreferredTimeRange = { fromTime: null, toTime: null };

/**
 * Neighbouring presets share a bound, so morning and afternoon together merge into one range from
 * midnight to 17:00.
 */
export const presetTimeRanges = () => [
  { id: 'any', label: __('Any time'), ...WHOLE_DAY },
  { id: 'morning', label: __('Morning'), fromTime: null, toTime: '12:00:00' },
  { id: 'afternoon', label: __('Afternoon'), fromTime: '12:00:00', toTime: '17:00:00' },
  { id: 'evening', label: __('Evening'), fromTime: '17:00:00', toTime: null },
];

/**
 * Morning, with no start and an end of 12:00, becomes 0 to 43200.
 */
export const secondsOfRange = ({ fromTime, toTime }: PreferredTimeRange) => ({
  start: fromTime ? hmsToSeconds(fromTime) : 0,
  end: toTime ? hmsToSeconds(toTime) : SECONDS_IN_DAY,
});

/**
 * Compares seconds, so a missing start equals a written `00:00:00`.
 */
export function isSameRange(a: PreferredTimeRange, b: PreferredTimeRange) {
  const [first, second] = [secondsOfRange(a), secondsOfRange(b)];
  return first.start === second.start && first.end === second.end;
}

export const formatSlotTime = (time: string, isTimeFormat24h: boolean) =>
  formatSecondsOfDay({ slotInSeconds: hmsToSeconds(time), timeFormat24H: isTimeFormat24h });

export function formatPreferredTimeRange(from: string | null, to: string | null, isTimeFormat24h: boolean) {
  if (!from && !to) return __('Any time');
  // A missing end, or one at the end of the day or later, is written as midnight.
  const end = to && hmsToSeconds(to) < SECONDS_IN_DAY ? to : '00:00';
  return formatTimeRange(from ?? '00:00', end, { timeFormat: isTimeFormat24h ? '24h' : '12h' });
}

/** Merges ranges that overlap or touch. Each has its start and end in seconds, and formatted. */
export function mergePreferredTimeRanges(ranges: readonly PreferredTimeRange[], isTimeFormat24h: boolean) {
  const merged: { start: number; end: number }[] = [];
  // Sorted by start, a range can only join the last merged one. 09:00-12:00, 11:00-14:00 and
  // 14:00-15:00 become 09:00-15:00, the last because touching counts.
  for (const range of ranges.map(secondsOfRange).toSorted((a, b) => a.start - b.start || a.end - b.end)) {
    const last = merged.at(-1);
    // The maximum keeps a range that encloses the next: 09:00-17:00 followed by 10:00-11:00 still
    // ends at 17:00. Changing `last` leaves the caller's ranges alone, since `secondsOfRange` made
    // new objects.
    if (last && range.start <= last.end) last.end = Math.max(last.end, range.end);
    else merged.push(range);
  }
  const write = (slotInSeconds: number) =>
    formatSecondsOfDay({ slotInSeconds, timeFormat24H: isTimeFormat24h });
  return merged.map(({ start, end }) => ({ start, end, from: write(start), to: write(end) }));
}

/** A whole day is recognised by its seconds, since every language writes midnight differently. */
export const getPreferredTimeLabel = ({
  start,
  end,
  from,
  to,
}: ReturnType<typeof mergePreferredTimeRanges>[number]) =>
  end - start >= SECONDS_IN_DAY ? __('Any time') : `${from} - ${to}`;

/** The earliest day first. */
export const byDay = <Dated extends { date: string }>(dated: readonly Dated[]) => [
  ...Map.groupBy(
    dated.toSorted((a, b) => a.date.localeCompare(b.date)),
    ({ date }) => date,
  ),
];

export const isSameYear = (a: string, b: string) => a.slice(0, 4) === b.slice(0, 4);
/**
 * The year counts too: May 2030 and May 2031 differ.
 */
export const isSameMonth = (a: string, b: string) => isSameYear(a, b) && a.slice(5, 7) === b.slice(5, 7);
