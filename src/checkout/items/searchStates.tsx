import { __ } from '#src/checkout/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

export interface ItemSearch {
  /** The trimmed search text; empty when nothing is searched for. */
  text: string;
  clear: () => void;
}

const clearSearch = (search: ItemSearch) => ({ text: __('Clear search'), onAction: search.clear });

/** Shown when a list couldn't be loaded. A search can be cleared; other lists can be retried. */
export const SearchErrorState = ({ search, onRetry }: { search: ItemSearch; onRetry: () => unknown }) => (
  <EmptyState
    about="failed"
    header={__('Something went wrong')}
    description={__('Please try again')}
    action={{ text: __('Try again'), onAction: () => onRetry() }}
    secondAction={search.text && clearSearch(search)}
  />
);

export const SearchNoResultsState = ({ search }: { search: ItemSearch }) => (
  <EmptyState
    about="notFound"
    header={__('No results for ‘%{searchValue}’', { searchValue: search.text })}
    description={__('Try adjusting your search')}
    action={clearSearch(search)}
  />
);
