import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { type BusinessDay, type DateRangeFilters, resolveDateRange } from './dateRangeFilters.ts';

export function useBusinessDay(): BusinessDay {
  const providerMoment = useSelector(providerSelectors.providerMoment);
  const firstDayOfWeek = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  return { today: providerMoment().toPlainDate().toString(), firstDayOfWeek };
}

/** The dates to request from the server, from a list's `filterValues`. */
export const useDateRange = (filters: Partial<Record<keyof DateRangeFilters, unknown>>) =>
  resolveDateRange(filters, useBusinessDay());
