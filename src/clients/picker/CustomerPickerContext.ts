import { createContext, use } from 'react';
import type { Key, ListState } from 'react-stately';
import type { CustomerV2SearchResult } from '#src/clients/data/clientModels.ts';
import type { useListMark } from '#src/design-system/list-box/useListMark.ts';

interface CustomerPickerState {
  customers: readonly CustomerV2SearchResult[];
  searchValue: string;
  setSearchValue: (text: string) => void;
  loadMore: () => void;
  isLoading: boolean;
  fetchFailed: boolean;
  /** Null for a walk-in. */
  setCustomerId: (id: string | null) => void;
  postSelectionAction: () => void;
}

const nothing = () => {};

export const CustomerPickerContext = createContext<CustomerPickerState | undefined>({
  customers: [],
  searchValue: '',
  setSearchValue: nothing,
  loadMore: nothing,
  isLoading: false,
  fetchFailed: false,
  setCustomerId: nothing,
  postSelectionAction: nothing,
});
CustomerPickerContext.displayName = 'Customers.CustomerPickerContext';

export function useCustomerPicker(): CustomerPickerState {
  const state = use(CustomerPickerContext);
  if (!state) throw new Error('Can not use customer picker hook outside of CustomerPicker context');
  return state;
}

/** The rows that aren't clients. */
export const ADD_ROW = 'add';
export const WALK_IN_ROW = 'walk-in';

/** Connects the field and the list: the focus stays in the field, and the arrow keys move through the rows. */
export interface PickerRows extends ReturnType<typeof useListMark> {
  list: ListState<object>;
  choose: (key: Key) => void;
  hasMore: boolean;
  /** Whether the rows match the text in the field. */
  isCurrent: boolean;
}

export const PickerRowsContext = createContext<PickerRows | undefined>(undefined);
