import { useMemo } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';

/** Moments on the business's clock; without one, today. */
export function useInventoryDates() {
  const { day, today, dayCommaTime } = useBusinessFormats();
  return useMemo(
    () => ({ day: (instant = today()) => day(instant), dayAndTime: dayCommaTime }),
    [day, today, dayCommaTime],
  );
}
