import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import type { StoreState } from '#src/core/store/store.ts';

const idsIn = (list: string) => (list ? list.split(',') : []);

/** Reads the clients whose first names the tables don't hold. One that fails stays without a name. */
export function useMissingActivityCustomers(customerIds: readonly string[]) {
  const missing = useSelector((state: StoreState) =>
    customerIds.filter((id) => !customerV2Selectors.getCustomerV2(state, id)?.firstName).join(),
  );
  const [settled, setSettled] = useState('');

  useEffect(() => {
    let isWanted = true;
    const reads = idsIn(missing).map((id) =>
      readCustomerV2(id).catch((error: unknown) =>
        console.warn('Failed to fetch customer data for activity feed', id, error),
      ),
    );
    void Promise.all(reads).then(() => isWanted && setSettled(missing));
    return () => void (isWanted = false);
  }, [missing]);

  return { isFetching: missing !== '' && settled !== missing, idsOfCustomersMissingData: idsIn(missing) };
}
