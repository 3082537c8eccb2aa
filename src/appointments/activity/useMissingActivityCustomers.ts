/*
 * Finds the clients that have no first name in the Redux store and reads them one by one.
 */
import { useSelector } from 'react-redux';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { StoreState } from '#src/core/store/store.ts';

/**
 * Splitting an empty string would give one empty id, not an empty list.
 */
const idsIn = (list: string) => (list ? list.split(',') : []);

/** Loads the first names of clients that aren't in the tables. If that fails, the entry shows no name. */
export function useMissingActivityCustomers(customerIds: readonly string[]) {
  // Joined into a string, the ids are compared by value; a new array would count as a change on
  // every run.
  const missing = useSelector((state: StoreState) =>
    customerIds.filter((id) => !customerV2Selectors.getCustomerV2(state, id)?.firstName).join(),
  );
  // Each read catches its own failure, so one client can't make Promise.all reject for the others.
  const { isLoading } = useNewestRead(missing || undefined, () =>
    Promise.all(
      idsIn(missing).map((id) =>
        readCustomerV2(id).catch((error: unknown) =>
          console.warn('Failed to fetch customer data for activity feed', id, error),
        ),
      ),
    ),
  );

  return { isFetching: isLoading, idsOfCustomersMissingData: idsIn(missing) };
}
