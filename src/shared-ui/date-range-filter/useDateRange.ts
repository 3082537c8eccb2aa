/*
 * Combines today with the provider's first day of the week, and resolves filters against both. A
 * kept shortcut such as "today" therefore gives new dates when the day changes, while custom dates
 * stay the same.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useToday } from '#src/core/entities/today.ts';
import { type BusinessDay, type DateRangeFilters, resolveDateRange } from './dateRangeFilters.ts';

export function useBusinessDay(): BusinessDay {
  const firstDayOfWeek = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  return { today: useToday().toString(), firstDayOfWeek };
}

/** The dates to request from the server, from a list's `filterValues`. */
export const useDateRange = (filters: Partial<Record<keyof DateRangeFilters, unknown>>) =>
  resolveDateRange(filters, useBusinessDay());
