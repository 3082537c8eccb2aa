/*
 * Gives components formatters tied to the provider in the store: its clock, time format and
 * currency.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { formatRelativeDateTime, formatShortDate } from './clientWords.ts';

/** Days, moments and amounts as the business writes them. */
export function useBusinessFormats() {
  const provider = useSelector(providerSelectors.getProvider);
  const moment = useSelector(providerSelectors.providerMoment);
  // The object stays the same until the provider or its clock function changes, so it can stand in
  // dependency lists.
  return useMemo(
    () => ({
      // Asks the clock on each call, so the memo doesn't freeze the day.
      today: () => moment().toPlainDate().toString(),
      day: (value: string) => formatShortDate(moment(value)),
      dayAndTime: (value: string) =>
        formatRelativeDateTime(moment(), moment(value), {}, provider?.timeFormat ?? '12h'),
      money: (amount: string) => formatMoney(amount, { currencyCode: provider?.currencyCode }),
    }),
    [provider, moment],
  );
}
