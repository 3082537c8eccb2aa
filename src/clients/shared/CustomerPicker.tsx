import { type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import type { Key } from 'react-stately';
import { Item } from 'react-stately/Item';
import { useListState } from 'react-stately/useListState';
import { useDebouncedValue } from '#src/core/hooks/useDebouncedValue.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { useListMark } from '#src/design-system/list-box/useListMark.ts';
import { CustomerPickerContext, PickerRowsContext, WALK_IN_ROW } from './CustomerPickerContext.ts';
import { CustomersList } from './CustomersList.tsx';
import type { CustomerDetails } from './CustomerV2.ts';
import { SearchCustomerInput } from './SearchCustomerInput.tsx';
import { useCustomerSearch } from './useCustomerSearch.ts';

const TYPING_PAUSE = 250;

const toItem = ({ id }: { id: string }) => <Item key={id}>{id}</Item>;

const column = css({ display: 'flex', flexDirection: 'column', gap: '150', minHeight: '0', minWidth: '0' });

export interface CustomerPickerProps {
  /** Null is a walk-in. */
  setCustomerId?: (id: string | null) => void;
  /** For who wants more than the id. */
  onSelectCustomer?: (customer: CustomerDetails | null) => void;
  /** Gets a client who was added here, in place of `onSelectCustomer`. */
  onCreateCustomer?: (customer: CustomerDetails) => void;
  postSelectionAction?: () => void;
  onOutsideClick?: () => void;
  /** The text that the search begins with. */
  prefill?: string;
  /** Only clients that exist: no walk-in, no new one. */
  onlyExisting?: boolean;
  /** Left out: the field over the list. */
  children?: ReactNode;
}

/** Chooses one client by name, e-mail or number, or nobody for a walk-in. */
export function CustomerPicker({
  setCustomerId = () => {},
  onSelectCustomer,
  postSelectionAction = () => {},
  onOutsideClick,
  prefill = '',
  onlyExisting = false,
  children,
}: CustomerPickerProps) {
  const root = useRef<HTMLDivElement>(null);
  const [searchValue, setSearchValue] = useState(prefill);
  const query = searchValue.trim();
  const { answeredQuery, hasMore, ...search } = useCustomerSearch(useDebouncedValue(query, TYPING_PAUSE));
  const { customers } = search;

  const pressedOutside = useEffectEvent(({ target }: MouseEvent) => {
    if (target instanceof Node && !root.current?.contains(target)) onOutsideClick?.();
  });
  useEffect(() => {
    document.addEventListener('pointerdown', pressedOutside);
    return () => document.removeEventListener('pointerdown', pressedOutside);
  }, []);

  const choose = (key: Key) => {
    const customer = customers.find(({ id }) => id === key) ?? null;
    setCustomerId(customer?.id ?? null);
    onSelectCustomer?.(customer);
    postSelectionAction();
  };

  const hasWalkIn = !onlyExisting && !answeredQuery;
  const items = useMemo(
    () => [...(hasWalkIn ? [{ id: WALK_IN_ROW }] : []), ...customers],
    [hasWalkIn, customers],
  );
  const list = useListState<{ id: string }>({ items, children: toItem });
  const mark = useListMark({ list, isOpen: true, onChoose: choose });

  // Enter takes the best match, but never one for an earlier text.
  const isCurrent = answeredQuery === query;
  const bestMatch = query && isCurrent ? (customers[0]?.id ?? null) : null;
  useEffect(() => list.selectionManager.setFocusedKey(bestMatch), [bestMatch, query]);

  return (
    <CustomerPickerContext
      value={{ ...search, searchValue, setSearchValue, setCustomerId, postSelectionAction }}
    >
      <PickerRowsContext value={{ ...mark, list, choose, hasMore, isCurrent }}>
        <div ref={root} className={column} data-qa="customer-picker">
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
CustomerPicker.displayName = 'Customers.CustomerPicker';
CustomerPicker.SearchCustomerInput = SearchCustomerInput;
CustomerPicker.CustomersList = CustomersList;
