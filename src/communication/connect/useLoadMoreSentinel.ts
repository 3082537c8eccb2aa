import { useEffect, useEffectEvent, useRef } from 'react';

interface LoadMoreSentinel {
  hasNextPage: boolean;
  isFetching: boolean;
  isLoadingMore: boolean;
  rootMargin?: string;
  onLoadMore: () => unknown;
}

/** Loads the next page when the element behind the last row comes near. Returns that element's ref. */
export function useLoadMoreSentinel({
  hasNextPage,
  isFetching,
  isLoadingMore,
  rootMargin = '150px',
  onLoadMore,
}: LoadMoreSentinel) {
  const ref = useRef<HTMLDivElement>(null);
  const loadMore = useEffectEvent(() => onLoadMore());
  const isReady = hasNextPage && !isFetching && !isLoadingMore;
  useEffect(() => {
    if (!isReady || !ref.current) return undefined;
    const observer = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && loadMore(), {
      // The list scrolls in a box of its own, so the margin has to extend that box.
      root: ref.current.closest('[data-scroller]'),
      rootMargin,
    });
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, [isReady, rootMargin]);
  return ref;
}
