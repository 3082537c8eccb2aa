/*
 * Keeps the waitlist's tab, order and filters in the address, so the address is the only state
 * they have here. `useListParams` reads and checks the values, and `setListParam` changes one and
 * keeps the others.
 */
import type { WaitlistEntryStatus } from '#src/appointments/wire.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { findWaitlistSort } from './waitlistSort.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';

export const WAITLIST_STATUSES: readonly WaitlistEntryStatus[] = ['REQUESTED', 'BOOKED', 'EXPIRED'];

const PARAMS = {
  status: 'appt_waitlistStatus',
  sort: 'appt_waitlistSort',
  search: 'appt_waitlistSearch',
  available: 'appt_waitlistAvailable',
  employeeId: 'appt_waitlistEmployeeId',
  date: 'appt_waitlistDate',
};

/** Tab, order and filters, as the address has them. */
export function useListParams() {
  const sentStatus = useAddressParam(PARAMS.status);
  // An unknown or missing status falls back to `REQUESTED`.
  const status = WAITLIST_STATUSES.find((known) => known === sentStatus) ?? 'REQUESTED';
  // The availability filter counts only in the `REQUESTED` tab. Its hook stands before the `&&`,
  // so it runs whatever the status is. A date has to be written like 2030-01-05; 2030-1-5 is
  // ignored.
  return {
    status,
    sort: findWaitlistSort(useAddressParam(PARAMS.sort))?.key,
    search: useAddressParam(PARAMS.search) ?? '',
    isAvailable: Boolean(useAddressParam(PARAMS.available)) && status === 'REQUESTED',
    employeeId: useAddressParam(PARAMS.employeeId) || undefined,
    date: useAddressParam(PARAMS.date)?.match(/^\d{4}-\d\d-\d\d$/)?.[0],
  };
}

export type ListParams = ReturnType<typeof useListParams>;

/**
 * An empty text is treated as no value.
 */
export const setListParam = (name: keyof typeof PARAMS, value: string | undefined) =>
  redirectTo(window.location.pathname, {
    keepQueryParams: true,
    queryParams: { [PARAMS[name]]: value || undefined },
  });
