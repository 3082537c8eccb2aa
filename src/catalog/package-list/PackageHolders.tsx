/*
 * Lists the people who hold a package, one page at a time, under a filter bar. The exported
 * PackageHolders sets up the filter context, the bar writes to it, and Holders reads it and asks
 * the server through readHolders. A given templateId narrows everything to one package; without it
 * the main view covers all packages and its rows also name the package.
 */
import { useSelector } from 'react-redux';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { packageDrawerUrl } from '#src/catalog/paths.ts';
import {
  CATALOG_PAGE_SIZE,
  CatalogListPagination,
  getOffsetFromPage,
} from '#src/catalog/prepaid/catalogListParts.tsx';
import { packageStatusLooks, StatusTag } from '#src/catalog/shared/soldStatuses.tsx';
import { __ } from '#src/catalog/texts.ts';
import { PACKAGE_STATES } from '#src/checkout/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { hasActiveFilters } from '#src/shared-ui/filters/filterValues.ts';
import {
  DEFAULT_HOLDER_FILTERS,
  type HolderFilters,
  HolderFiltersContext,
  HOLDERS_PREFIX,
  HoldersFilterBar,
  useHolderFilters,
} from './holderFilters.tsx';
import { packages_packageHolders } from './packageHolders.graphql.ts';
import { PackagesErrorState, PackagesListSkeleton } from './packagesPageParts.tsx';

/**
 * Tells a search without matches apart from a list that has no holders yet, so that the advice
 * fits the case.
 */
export function PackageHoldersEmptyState({
  filterValues,
  isMainView = false,
}: {
  filterValues: HolderFilters;
  isMainView?: boolean;
}) {
  // The offset is a page position, so it doesn't count as a filter. In the view of a single
  // package the type doesn't count either, since the package is fixed there.
  if (hasActiveFilters(filterValues, isMainView ? ['offset'] : ['offset', 'type']))
    return (
      <EmptyState
        about="notFound"
        isWhole
        pictureName={__('No holders found')}
        header={__('No holders found')}
        description={__('Try adjusting your search or filters')}
      />
    );
  return (
    <EmptyState
      about="people"
      isWhole
      pictureName={__('No package holders')}
      header={__('No package holders')}
      description={
        isMainView
          ? __('When someone purchases a package they will appear here')
          : __('When someone purchases this package they will appear here')
      }
    />
  );
}

/**
 * Turns the filter values into query variables. An empty type is sent as undefined, so the query
 * names no package.
 */
async function readHolders({ search, status, type, offset }: HolderFilters) {
  // Filtering PACKAGE_STATES keeps its order and drops status values it doesn't contain. The
  // cursor is the offset written as text: offset 0 sends null for the first page, offset 40 sends
  // "40".
  const { data, error } = await queryAnew(packages_packageHolders, {
    templateId: type || undefined,
    states: PACKAGE_STATES.filter((state) => status.includes(state)),
    searchTerm: search,
    first: CATALOG_PAGE_SIZE,
    after: offset > 0 ? String(offset) : null,
  });
  // An error is thrown only when no data came back. If the answer holds both, the data is used.
  if (!data) throw error;
  return data.holders;
}

/**
 * Shows an error first, then a skeleton until there is data, then either the empty state or the
 * rows.
 */
function Holders({ templateId }: { templateId?: string }) {
  const { filterValues, setFilters } = useHolderFilters();
  const inBusiness = useSelector(providerSelectors.providerMoment);
  // A templateId from the caller wins over the type in the filters, so the view of one package
  // can't show holders of another.
  const asked = { ...filterValues, type: templateId ?? filterValues.type };
  // isLoading only sets aria-busy below, so rows that are already there stay visible during a new
  // read.
  const { lastData: data, error, isLoading, retry } = useNewestRead(asked, readHolders);

  if (error) return <PackagesErrorState onRetry={retry} />;
  if (!data) return <PackagesListSkeleton count={3} />;
  // This checks the total and not the rows, because a page past the end can have no rows although
  // holders exist.
  if (!data.totalCount)
    return <PackageHoldersEmptyState filterValues={filterValues} isMainView={!templateId} />;
  return (
    <Flex direction="vertical" gap="100" aria-busy={isLoading} qaType="package-holders">
      {data.edges.map(({ node: { id, name, state, holder, soldAt, expiresAt } }) => {
        // Both moments go through inBusiness before formatting, so that the days shown are those
        // of the provider and not of the viewer's device.
        const days = __('%{soldOn} to %{lastDay}', {
          soldOn: formatDate(inBusiness(soldAt)),
          lastDay: formatDate(inBusiness(expiresAt)),
        });
        // In the view of one package the rows leave out its name, as it would be the same on each.
        // A sale without a holder is listed as a walk-in.
        return (
          <RecordRow
            key={id}
            title={holder?.name ?? __('Walk-In')}
            description={templateId ? days : `${name}${DotCharacter}${days}`}
            linkTo={() => packageDrawerUrl(id)}
          >
            <StatusTag looks={packageStatusLooks()} status={state} />
          </RecordRow>
        );
      })}
      {data.totalCount > CATALOG_PAGE_SIZE && (
        <CatalogListPagination
          offset={filterValues.offset || 0}
          totalCount={data.totalCount}
          onPageChange={(page) => setFilters({ offset: getOffsetFromPage(page) })}
        />
      )}
    </Flex>
  );
}

/** The clients who have bought the package, or any package if none is given. */
export const PackageHolders = ({ templateId }: { templateId?: string }) => (
  <FiltersProvider
    ContextInstance={HolderFiltersContext}
    prefix={HOLDERS_PREFIX}
    defaultValues={DEFAULT_HOLDER_FILTERS}
    persistentFilters={{ offset: 0 }}
  >
    <HoldersFilterBar isMainView={!templateId} />
    <Holders templateId={templateId} />
  </FiltersProvider>
);
