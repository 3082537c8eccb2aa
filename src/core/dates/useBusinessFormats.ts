import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formatFaceValue, formatMoney } from '#src/localisation/money/formatMoney.ts';
import { formatRelativeDate } from './relativeDate.ts';
import { formatDate, formatDateTime } from './formatDate.ts';
import { formatRelativeDateTime } from './shortDates.ts';

/** Days, moments and amounts as the business writes them. */
export function useBusinessFormats() {
  const provider = useSelector(providerSelectors.getProvider);
  const moment = useSelector(providerSelectors.providerMoment);
  return useMemo(() => {
    const timeFormat = provider?.timeFormat ?? '12h';
    return {
      today: () => moment().toPlainDate().toString(),
      day: (value: string) => formatDate(moment(value)),
      dayAndTime: (value: string) => formatRelativeDateTime(moment(), moment(value), {}, timeFormat),
      /** For a column of moments. */
      dayCommaTime: (value: string, showYear: boolean | 'auto' = true) =>
        formatDateTime(moment(value), { timeFormat, showYear }),
      /** "Fri, Mar 20, 3:45 PM" */
      weekdayAndTime: (value: string) =>
        formatDateTime(moment(value), { format: 'weekday-short-day-time', timeFormat }),
      /** "5 minutes ago". The server's clock may be slightly ahead, which must not read as the future. */
      ago: (value: string) => {
        const then = new Date(Math.min(Date.parse(value), Date.now())).toISOString();
        return formatRelativeDate(then, { displayTimeZone: provider?.timeZone ?? 'UTC' });
      },
      money: (amount: string) => formatMoney(amount, { currencyCode: provider?.currencyCode }),
      /** "£50", for the name of a gift card. */
      faceValue: (amount: string) => formatFaceValue(amount, provider?.currencyCode),
    };
  }, [provider, moment]);
}
