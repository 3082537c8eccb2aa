import type { ReactNode } from 'react';
import { RetryErrorPlaceholder } from '#src/clients/loading/RetryErrorPlaceholder.tsx';
import { __ } from '#src/clients/texts.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { stack } from './drawerBlocks.tsx';
import type { Pages } from './usePages.ts';

export const TabFailure = ({ error, retry }: { error: unknown; retry: () => unknown }) =>
  refusalOf(error) === 'gone' ? (
    <EmptyState about="notFound" isWhole header={__('This client is gone')} />
  ) : (
    <RetryErrorPlaceholder hasError onRetry={retry} />
  );

interface PagedListProps<Row extends { id: string }> {
  pages: Pages<Row>;
  empty: ReactNode;
  children: (rows: Row[]) => ReactNode;
}

/** A tab's list in all its states. The next page comes when its end is near. */
export function PagedList<Row extends { id: string }>({ pages, empty, children }: PagedListProps<Row>) {
  const { rows, error, loading, hasMore, loadMore, retry } = pages;
  const failure = Boolean(error) && <TabFailure error={error} retry={retry} />;
  if (!rows)
    return (
      failure || (
        <div className={stack} aria-busy>
          {[0, 1, 2].map((key) => (
            <Skeleton key={key} height={64} />
          ))}
        </div>
      )
    );
  if (!rows.length) return failure || empty;
  return (
    <div className={stack}>
      <InfiniteScrollList
        hasMore={hasMore && !error}
        isLoadingMore={hasMore && loading}
        loadMore={loadMore}
        loader={<Skeleton height={64} />}
      >
        {children(rows)}
        {failure}
      </InfiniteScrollList>
    </div>
  );
}
