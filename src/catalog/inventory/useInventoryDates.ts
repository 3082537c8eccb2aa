import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { formatDate, formatDateTime } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';

/** Moments on the business's clock. */
export function useInventoryDates() {
  const timeFormat = useSelector(providerSelectors.getProvider)?.timeFormat;
  const moment = useSelector(providerSelectors.providerMoment);
  return useMemo(
    () => ({
      day: (instant?: string) => formatDate(moment(instant)),
      dayAndTime: (instant: string) => formatDateTime(moment(instant), { timeFormat }),
    }),
    [moment, timeFormat],
  );
}
