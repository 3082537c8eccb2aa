import { type ReactNode, useState } from 'react';
import { VisibilityObserverProvider } from '#src/core/components/VisibilityObserverProvider.tsx';
import { VisibilityTracker } from '#src/core/components/VisibilityTracker.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface InfiniteScrollListProps {
  /** Turn it off after a failed load and offer "Retry": otherwise the end, still in view, loads again at once. */
  hasMore?: boolean;
  isLoadingMore?: boolean;
  loadMore?: () => unknown;
  loader?: ReactNode;
  /** Shown at the end of a list that had more than one page. */
  noMoreText?: ReactNode;
  hasItems?: boolean;
  children?: ReactNode;
}

// It overlaps the last rows, because the observer's margin has no effect inside a drawer with its own scrolling.
const end = css({
  position: 'relative',
  top: '[-100px]',
  height: '[100px]',
  marginBlockEnd: '[-100px]',
  flex: 'none',
  pointerEvents: 'none',
});
const spacer = css({ flex: 'none', height: '400' });

/** Requests the next page when the end of the list comes near. */
export function InfiniteScrollList({
  hasMore = false,
  isLoadingMore = false,
  loadMore,
  loader,
  noMoreText,
  hasItems,
  children,
}: InfiniteScrollListProps) {
  const isMobile = useIsMobile();
  const [hadMore, setHadMore] = useState(hasMore);
  if (hasMore && !hadMore) setHadMore(true);
  const isAtEnd = hadMore && hasItems && !hasMore && !isLoadingMore;

  return (
    <VisibilityObserverProvider rootMargin="0px 0px 100px 0px">
      {children}
      {isLoadingMore && loader}
      {hasMore && !isLoadingMore && loadMore && (
        <VisibilityTracker className={end} onShow={() => void loadMore()} />
      )}
      {isAtEnd && noMoreText && (
        <Text align="center" color="neutralFaded" css={{ paddingBlock: '200' }}>
          {noMoreText}
        </Text>
      )}
      {isMobile && <div className={spacer} />}
    </VisibilityObserverProvider>
  );
}
