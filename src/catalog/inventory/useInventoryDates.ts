import { useMemo } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';

/** Converts timestamps to the business's time zone; without one, returns today. */
export function useInventoryDates() {
  const { day, today, dayCommaTime } = useBusinessFormats();
  return useMemo(
    () => ({ day: (instant = today()) => day(instant), dayAndTime: dayCommaTime }),
    [day, today, dayCommaTime],
  );
}
