/*
 * Turns the state held by usePages into what a tab shows: placeholders, a failure, an empty state
 * or the rows. The caller supplies the rendering of the rows and the empty state, and PagedList
 * decides which of them applies. An error takes the whole place only while there are no rows;
 * later it is put below those already read.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/clients/texts.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { stack } from './drawerBlocks.tsx';
import type { Pages } from './usePages.ts';

interface TabFailureProps {
  error: unknown;
  text?: string;
  retry: () => unknown;
}

export const TabFailure = ({ error, text, retry }: TabFailureProps) => (
  <LoadFailure
    isWhole
    error={error}
    headers={{ failed: text, gone: __('This client no longer exists') }}
    onRetry={retry}
  />
);

interface PagedListProps<Row extends { id: string }> {
  pages: Pages<Row>;
  /** Says what couldn't be loaded. */
  failureText?: string;
  empty: ReactNode;
  children: (rows: Row[]) => ReactNode;
}

/** A tab's list in all its states. The next page comes when its end is near. */
export function PagedList<Row extends { id: string }>({
  pages,
  failureText,
  empty,
  children,
}: PagedListProps<Row>) {
  const { rows, error, loading, hasMore, loadMore, retry } = pages;
  const failure = Boolean(error) && <TabFailure error={error} retry={retry} text={failureText} />;
  // Missing rows mean that no page has been read yet, unlike an empty array, which is an answer.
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
  // The failure goes first, so that a list that couldn't be read isn't presented as empty.
  if (!rows.length) return failure || empty;
  // An error turns hasMore off for the scroller. Otherwise the end of the list, being in view,
  // could keep asking for the page that failed; now the reader asks again through retry.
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
