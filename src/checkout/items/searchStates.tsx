import { __ } from '#src/checkout/texts.ts';
import { SearchIcon } from '#src/design-icons/SearchIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';

export interface ItemSearch {
  /** Trimmed; empty outside a search. */
  text: string;
  clear: () => void;
}

const ClearSearch = ({ search }: { search: ItemSearch }) => (
  <Button variant="secondary" onAction={search.clear}>
    {__('Clear search')}
  </Button>
);

/** A list that failed: a search can be given up, anything else tried again. */
export const SearchErrorState = ({ search, onRetry }: { search: ItemSearch; onRetry: () => unknown }) => (
  <EmptyState
    withBorder
    icon={WarningCircleIcon}
    header={__('Something went wrong')}
    description={__('Please try again')}
    primaryAction={
      <Button variant="secondary" onAction={() => onRetry()}>
        {__('Try again')}
      </Button>
    }
    secondaryAction={search.text ? <ClearSearch search={search} /> : undefined}
  />
);

export const SearchNoResultsState = ({ search }: { search: ItemSearch }) => (
  <EmptyState
    withBorder
    icon={SearchIcon}
    header={__("No results for '%{searchValue}'", { searchValue: search.text })}
    description={__('Try adjusting your search')}
    primaryAction={<ClearSearch search={search} />}
  />
);
