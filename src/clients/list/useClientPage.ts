import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { useClientChanges } from '#src/clients/data/customerContext.ts';
import { searchCustomers } from '#src/clients/shared/customersApi.ts';
import { customerSearchResultSelectors } from '#src/clients/shared/customerV2Selectors.ts';
import { askFor, useOpenRead, useRepeat } from '#src/core/rest/openReads.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { useClientListFilters } from './clientListFilters.tsx';
import { givenFilters, LARGEST_CLIENT_PAGE } from './readAllClientIds.ts';

const NO_IDS: readonly string[] = [];

interface Answer {
  to: string;
  filters: string;
  page?: { ids: readonly string[]; total: number };
  error?: unknown;
}

/** The page of clients that the address asks for. The rows before stay until it comes; an older answer is dropped. */
export function useClientPage() {
  const { filterValues, setFilterValue } = useClientListFilters();
  const limit = Math.min(Math.max(Math.trunc(filterValues.limit) || 1, 1), LARGEST_CLIENT_PAGE);
  const offset = Math.max(Math.trunc(filterValues.offset) || 0, 0);
  const [attempt, setAttempt] = useState(0);
  const [answer, setAnswer] = useState<Answer>();
  const reload = () => setAttempt((count) => count + 1);
  useClientChanges(reload);
  // After a colleague's change the rows are updated in place, without a spinner that could get in the way of a press.
  const [changes, setChanges] = useState(0);
  const open = useOpenRead();
  useRepeat(open, () => setChanges((count) => count + 1));

  const filters = JSON.stringify(filterValues);
  const question = `${attempt} ${filters}`;
  const ask = useEffectEvent(() => {
    let isWanted = true;
    askFor(open, () => searchCustomers({ ...givenFilters(filterValues), offset, limit })).then(
      (page) => {
        if (!isWanted) return;
        // The last page has been emptied, or the address is an old one.
        if (offset > 0 && offset >= page.total)
          setFilterValue('offset', Math.max(Math.ceil(page.total / limit) - 1, 0) * limit);
        else setAnswer({ to: question, filters, page });
      },
      // The rows stay if only a refresh fails.
      (error) =>
        isWanted &&
        setAnswer((last) => ({
          to: question,
          filters,
          page: last?.filters === filters ? last.page : undefined,
          error,
        })),
    );
    return () => {
      isWanted = false;
    };
  });
  useEffect(() => ask(), [question, changes]);

  const clients = useSelector((state: StoreState) =>
    customerSearchResultSelectors.getCustomerV2SearchResults(state, answer?.page?.ids ?? NO_IDS),
  );
  const isLoading = answer?.to !== question;
  return {
    clients,
    total: answer?.page?.total,
    offset,
    limit,
    isLoading,
    error: isLoading ? undefined : answer.error,
    reload,
  };
}
