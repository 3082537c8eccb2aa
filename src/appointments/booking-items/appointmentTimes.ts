// Times of day are seconds on the business's clock: 14:00 is 50,400 even on the day of a clock change.
import { use, useCallback } from 'react';
import { useSelector } from 'react-redux';
import { AppointmentDrawerContext } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import type { AppointmentDetails } from './BookingItem.ts';
import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formatFixedDate } from '#src/localisation/dates/fixedPatterns.ts';
import { compareBookingItemsByStart, hasStart } from './bookingItems.ts';

type ProviderMoment = (value?: string) => ZonedDateTime;

const clockOf = (date: string, seconds: number) => Temporal.PlainDateTime.from(date).add({ seconds });

/** The time that the clock really shows: in the night in which it goes forward, 1:30 AM is 2:30 AM. */
export function realTimeOfDay(date: string, seconds: number, timeZone: string): number {
  const clock = clockOf(date, seconds);
  const shown = clock.toZonedDateTime(timeZone).toPlainDateTime();
  return seconds + clock.until(shown).total({ unit: 'seconds' });
}

/** The moments of an appointment's part. Its length is that of the work, also while the clocks change. */
export function momentsOfSpan(
  date: string,
  { start, end }: Record<'start' | 'end', number>,
  timeZone: string,
) {
  const begun = clockOf(date, start).toZonedDateTime(timeZone);
  return [begun, begun.add({ seconds: end - start })] as const;
}

/** The time on the business's clock, written as if it were UTC. */
export const toWallClockUtcText = (date: string, seconds: number) =>
  `${clockOf(date, seconds).toString({ smallestUnit: 'second' })}.000Z`;

/** The moment at which the business's clock shows that minute. */
export const toProviderInstantText = (date: string, seconds: number, providerMoment: ProviderMoment) =>
  providerMoment(`${clockOf(date, seconds).toString({ smallestUnit: 'minute' })}:00.000`)
    .toInstant()
    .toString({ smallestUnit: 'millisecond' });

export function toDateAndTimeOfDay(date: string | null | undefined, seconds: number | null | undefined) {
  if (!date || typeof seconds !== 'number') return null;
  const clock = clockOf(date, seconds);
  return {
    date: clock.toPlainDate().toString(),
    timeOfDay: { hours: clock.hour, minutes: clock.minute, seconds: 0 },
  };
}

export function isAppointmentInPast(
  { completeBookingItems, startDate }: Pick<AppointmentDetails, 'completeBookingItems' | 'startDate'>,
  providerMoment: ProviderMoment,
): boolean {
  const [first] = completeBookingItems.toSorted(compareBookingItemsByStart);
  if (!first || !hasStart(first) || !startDate) return false;
  const start = providerMoment(clockOf(startDate, first.startInSeconds).toString());
  return Temporal.ZonedDateTime.compare(start, providerMoment()) < 0;
}

/** Whether the appointment being edited has already begun. */
export function useIsAppointmentInPast(): boolean {
  const { appointmentDetails } = use(AppointmentDrawerContext);
  const providerMoment = useSelector(providerSelectors.providerMoment);
  return appointmentDetails !== undefined && isAppointmentInPast(appointmentDetails, providerMoment);
}

/** Returns a function that formats times as "9:30am" or "09:30"; its result is empty until the business has loaded. */
export function useFormatSecondsOfDay(): (seconds: number) => string {
  const timeFormat = useSelector(providerSelectors.getProvider)?.timeFormat;
  return useCallback(
    (seconds) => {
      if (!timeFormat) return '';
      const reading = new Date(seconds * 1000).toISOString();
      return formatFixedDate(reading, timeFormat === '24h' ? 'clock-24h' : 'clock-12h', 'UTC').toLowerCase();
    },
    [timeFormat],
  );
}
