/*
 * Shows one of two placeholders where the list has no rows: advice to change the search, or an
 * invitation to add the first membership.
 */
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { __, html__ } from '#src/catalog/texts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Link } from '#src/design-system/links/Link.tsx';

interface NoSearchResultsPlaceholderProps {
  search?: string;
  resetSearch?: () => void;
}

/**
 * An empty search counts as none and gives the general header. The button to clear it needs both a
 * search and a `resetSearch`.
 */
export const NoSearchResultsPlaceholder = ({ search, resetSearch }: NoSearchResultsPlaceholderProps) => (
  <EmptyState
    about="notFound"
    qaType="no-results-placeholder"
    pictureName={__('No results')}
    header={search ? __('No results for ‘%{search}’', { search }) : __('No results found')}
    description={__('Try adjusting your search')}
    action={search && resetSearch && { text: __('Clear search'), onAction: resetSearch }}
  />
);

/** `zeroState`: the business has no memberships at all. */
export function MembershipsEmptyState({ zeroState }: { zeroState: boolean }) {
  // Without props, this is the general header with no button.
  if (!zeroState) return <NoSearchResultsPlaceholder />;
  return (
    <EmptyState
      about="prepaid"
      qaType="memberships-placeholder"
      header={__('No memberships added yet')}
      description={html__('<a>Click here</a> to add and manage your memberships.', null, {
        // Stands in for the `<a>` of the translated sentence, so translations have to keep that
        // tag.
        a: (text) => <Link text={text} linkTo={CATALOG_PATHS.NEW_MEMBERSHIP} qaType="membership-add" />,
      })}
      action={{ text: __('Add'), linkTo: CATALOG_PATHS.NEW_MEMBERSHIP }}
    />
  );
}
