import { type ReactNode, useEffect, useEffectEvent, useMemo, useState } from 'react';
import type { Key } from 'react-stately';
import { Item } from 'react-stately/Item';
import { useListState } from 'react-stately/useListState';
import type { CustomerDetails } from '#src/clients/shared/CustomerV2.ts';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { useListMark } from '#src/design-system/list-box/useListMark.ts';
import { ADD_ROW, CustomerPickerContext, PickerRowsContext, WALK_IN_ROW } from './CustomerPickerContext.ts';
import { CustomersList } from './CustomersList.tsx';
import { SearchCustomerInput } from './SearchCustomerInput.tsx';
import { useCustomerSearch } from './useCustomerSearch.ts';

const TYPING_PAUSE = 250;

const toItem = ({ id }: { id: string }) => <Item key={id}>{id}</Item>;

const column = css({ display: 'flex', flexDirection: 'column', gap: '150', minHeight: '0', minWidth: '0' });

export interface ClientSearchProps {
  /** Null for a walk-in. */
  setCustomerId?: (id: string | null) => void;
  /** For callers that need more than the id. */
  onSelectCustomer?: (customer: CustomerDetails | null) => void;
  postSelectionAction?: () => void;
  /** The initial search text. */
  prefill?: string;
  /** Offers a walk-in and "Add new client", which hands over the text. Without it, only clients that exist. */
  onAdd?: (searchText: string) => void;
  /** For a step that requires a client, so there is no walk-in. */
  isWizard?: boolean;
  /** Replaces the search field above the list, if given. */
  children?: ReactNode;
}

/** Searches the clients and lets the person choose one. */
export function ClientSearch({
  setCustomerId = () => {},
  onSelectCustomer,
  postSelectionAction = () => {},
  prefill = '',
  onAdd,
  isWizard = false,
  children,
}: ClientSearchProps) {
  const [searchValue, setSearchValue] = useState(prefill);
  const query = searchValue.trim();
  const { answeredQuery, hasMore, ...search } = useCustomerSearch(useDebouncedValue(query, TYPING_PAUSE));
  const { customers } = search;

  const choose = (key: Key) => {
    if (key === ADD_ROW) return onAdd?.(query);
    const customer = customers.find(({ id }) => id === key) ?? null;
    setCustomerId(customer?.id ?? null);
    onSelectCustomer?.(customer);
    postSelectionAction();
  };

  const canAdd = Boolean(onAdd);
  const items = useMemo(() => {
    const others = answeredQuery || isWizard ? [ADD_ROW] : [ADD_ROW, WALK_IN_ROW];
    return [...(canAdd ? others.map((id) => ({ id })) : []), ...customers];
  }, [canAdd, isWizard, answeredQuery, customers]);
  const list = useListState<{ id: string }>({ items, children: toItem });
  const mark = useListMark({ list, isOpen: true, onChoose: choose });

  // Enter takes the best match, but never one for an earlier text.
  const isCurrent = answeredQuery === query;
  const bestMatch =
    query && isCurrent && !search.fetchFailed ? ((customers[0] ?? items[0])?.id ?? null) : null;
  const markBest = useEffectEvent(() => list.selectionManager.setFocusedKey(bestMatch));
  useEffect(() => markBest(), [bestMatch, query]);

  return (
    <CustomerPickerContext
      value={{ ...search, searchValue, setSearchValue, setCustomerId, postSelectionAction }}
    >
      <PickerRowsContext value={{ ...mark, list, choose, hasMore, isCurrent }}>
        <div className={column} data-qa="customer-picker">
          {children ?? (
            <>
              <SearchCustomerInput />
              <CustomersList />
            </>
          )}
        </div>
      </PickerRowsContext>
    </CustomerPickerContext>
  );
}
