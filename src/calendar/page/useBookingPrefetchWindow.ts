import { useEffect } from 'react';
import { useFlagVariant } from '#src/core/flags/useFlag.ts';
import { bookingPrefetchWindowStore } from '#src/calendar/data/bookingPrefetchWindowStore.ts';

const WEEKS: Record<string, number> = { '0_week': 0, '1_week': 1, '2_week': 2, '3_week': 3, '4_week': 4 };
const USUAL = 2;

/** A feature flag decides how many weeks the calendar loads in advance. */
export function useBookingPrefetchWindow() {
  const name = useFlagVariant('DOLWEN_CALENDAR_VIEWS_BOOKING_PREFETCH_WINDOW')?.name ?? '';
  const weeks = WEEKS[name] ?? USUAL;
  useEffect(() => bookingPrefetchWindowStore.setBookingRangeWeeks(weeks), [weeks]);
}
