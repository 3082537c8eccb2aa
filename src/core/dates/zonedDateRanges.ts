import { type DateRangePresetValue, dateRangePresets } from './dateRangePresets.ts';
import type { Temporal, ZonedDateTime } from './temporal.ts';

type Clock = (day: Temporal.PlainDate, now: ZonedDateTime) => ZonedDateTime;

const sameTimeAsNow: Clock = (day, now) =>
  day.toZonedDateTime({ timeZone: now.timeZoneId, plainTime: now.toPlainTime() });
const startOfDay: Clock = (day, now) => day.toZonedDateTime(now.timeZoneId);
const endOfDay: Clock = (day, now) => startOfDay(day.add({ days: 1 }), now).subtract({ milliseconds: 1 });

const CLOCKS: Partial<Record<DateRangePresetValue, [start: Clock, end: Clock]>> = {
  last_month: [startOfDay, startOfDay],
  last_year: [startOfDay, startOfDay],
  month_to_date: [startOfDay, sameTimeAsNow],
  quarter_to_date: [startOfDay, sameTimeAsNow],
  year_to_date: [startOfDay, sameTimeAsNow],
  next_month: [endOfDay, endOfDay],
  all_past_time: [startOfDay, sameTimeAsNow],
  all_time: [startOfDay, endOfDay],
};

interface ZonedRangeOptions {
  base?: string;
  /** Returns a moment in the business's time zone: now, or that of `base`. */
  providerMoment: (base?: string) => ZonedDateTime;
  firstDayOfWeek?: number;
}

/**
 * The preset's days as moments in the business's time zone, for older screens. Only the dates count there: the time of
 * day differs from preset to preset. The custom preset has no range.
 */
export function getZonedDateRange(
  value: string,
  { base, providerMoment, firstDayOfWeek }: ZonedRangeOptions,
) {
  const preset = dateRangePresets.find((known) => known.value === value);
  if (!preset?.range) return undefined;
  const now = providerMoment(base);
  const { startDate, endDate } = preset.range({ today: now.toPlainDate(), firstDayOfWeek });
  const [startClock, endClock] = CLOCKS[preset.value] ?? [sameTimeAsNow, sameTimeAsNow];
  return { startDate: startClock(startDate, now), endDate: endClock(endDate, now) };
}
