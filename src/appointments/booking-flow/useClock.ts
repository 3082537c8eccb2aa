import { useSelector } from 'react-redux';
import { momentsOfSpan } from '#src/appointments/booking-items/appointmentTimes.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatSecondsOfDay } from '#src/core/dates/secondsOfDay.ts';
import { formatTimeRange } from '#src/core/dates/formatRange.ts';
import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';

/** Formats a day, such as "Thursday 16 April"; the year is added unless it is the current one. */
export const formatDay = (day: string, length: 'long' | 'short' = 'long') =>
  formatDate(day, {
    format: `weekday-${length}-date`,
    showYear: 'auto',
  });

/**
 * The current time in the business as a `Date` in the device's time zone, for pickers that don't support time zones.
 */
export function toLocalWallClockDate(
  providerMoment: (value?: string) => ZonedDateTime,
  value?: string,
): Date {
  const clock = providerMoment(value).toPlainDateTime();
  return new Date(clock.toZonedDateTime(Temporal.Now.timeZoneId()).epochMilliseconds);
}

/** The business's day and time, and its way to write them. */
export function useClock() {
  const provider = useSelector(providerSelectors.getProvider);
  const now = useSelector(providerSelectors.providerMoment)();
  const is24Hours = provider?.timeFormat === '24h';
  return {
    today: now.toPlainDate().toString(),
    secondsNow: now.hour * 3600 + now.minute * 60,
    is24Hours,
    timeZone: now.timeZoneId,
    weekStart: provider?.weekStart ?? 1,
    formatTime: (slotInSeconds: number) => formatSecondsOfDay({ slotInSeconds, timeFormat24H: is24Hours }),
    formatSpan: (day: string, span: Parameters<typeof momentsOfSpan>[1]) =>
      formatTimeRange(...momentsOfSpan(day, span, now.timeZoneId), { timeFormat: is24Hours ? '24h' : '12h' }),
  };
}
