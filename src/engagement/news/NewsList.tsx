import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { getAlertsList } from '#src/core/entities/alerts.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/engagement/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { NewsItem } from './NewsItem.tsx';
import { useNewsPages } from './useNewsPages.ts';

const rows = css({ display: 'grid', gap: '200', flexShrink: 0 });

interface NewsListProps {
  closeDrawer: () => void;
  /** Called when the newest news are on the screen. */
  onShown: () => void;
}

export function NewsList({ closeDrawer, onShown }: NewsListProps) {
  const alerts = useSelector(getAlertsList);
  const { hasNewest, hasMore, isLoading, error, loadMore, retry } = useNewsPages();
  useEffect(() => {
    if (hasNewest) onShown();
  }, [hasNewest, onShown]);

  const failure = Boolean(error) && <LoadFailure isWhole={!alerts.length} error={error} onRetry={retry} />;
  if (!alerts.length && failure) return failure;
  if (!alerts.length && !isLoading)
    return (
      <EmptyState
        about="news"
        isWhole
        pictureName={__('You’re up to date!')}
        header={__('You’re up to date!')}
        description={__('Check back here to learn about brand new features added to your account.')}
      />
    );
  return (
    <div className={rows} aria-busy={isLoading}>
      <InfiniteScrollList
        hasMore={hasMore && !error}
        isLoadingMore={isLoading}
        loadMore={loadMore}
        loader={(alerts.length ? [0] : [0, 1, 2]).map((key) => (
          <Skeleton key={key} height={160} />
        ))}
      >
        {alerts.map((alert) => (
          <NewsItem key={alert.id} alert={alert} closeDrawer={closeDrawer} />
        ))}
        {failure}
      </InfiniteScrollList>
    </div>
  );
}
