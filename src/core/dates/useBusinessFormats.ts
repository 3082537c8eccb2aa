import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { __ } from '#src/core/texts.ts';
import { formatDateWithPattern } from '#src/localisation/dates/formatDateWithPattern.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { formatInProviderTimeFormat } from './formatInProviderTimeFormat.ts';
import { formatRelativeDateTime, formatShortDate } from './shortDates.ts';

/** Days, moments and amounts as the business writes them. */
export function useBusinessFormats() {
  const provider = useSelector(providerSelectors.getProvider);
  const moment = useSelector(providerSelectors.providerMoment);
  return useMemo(
    () => ({
      today: () => moment().toPlainDate().toString(),
      day: (value: string) => formatShortDate(moment(value)),
      dayAndTime: (value: string) =>
        formatRelativeDateTime(moment(), moment(value), {}, provider?.timeFormat ?? '12h'),
      /** For a column of moments. */
      dayCommaTime: (value: string, day = 'D MMM YYYY') =>
        __('%{date}, %{time}', {
          date: formatDateWithPattern(moment(value), day),
          time: formatInProviderTimeFormat(moment(value), 'time'),
        }),
      money: (amount: string) => formatMoney(amount, { currencyCode: provider?.currencyCode }),
    }),
    [provider, moment],
  );
}
