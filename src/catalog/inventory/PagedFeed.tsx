import { type ReactNode, useEffect, useRef, useState } from 'react';
import { handleInventoryError } from '#src/catalog/shared/inventoryApi.ts';
import { __ } from '#src/catalog/shared/inventoryTexts.ts';
import { LoadFailure } from '#src/catalog/shared/LoadFailure.tsx';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useInventoryChanges } from './inventoryChanges.ts';
import { ProductRowListSkeleton } from './ProductRowList.tsx';
import type { ListDocument } from './useListPage.ts';

export const FEED_PAGE_SIZE = 10;

export const FeedEndText = ({ text }: { text: string }) => (
  <Text color="neutralFaded" css={{ textAlign: 'center', paddingBlock: '150' }}>
    {text}
  </Text>
);

interface PagedFeedProps<Attributes> {
  /** Pages count from 1. */
  readPage: (page: number) => Promise<{ body: ListDocument<Attributes> }>;
  empty: ReactNode;
  /** Closes a feed of several pages. */
  endText: string;
  children: (resource: JsonApiResource<Attributes>) => ReactNode;
}

/** A drawer's tab that reads on when asked to, and begins anew when the inventory changes. */
export function PagedFeed<Attributes = unknown>({
  readPage,
  empty,
  endText,
  children,
}: PagedFeedProps<Attributes>) {
  const [feed, setFeed] = useState<{
    rows: JsonApiResource<Attributes>[];
    page: number;
    totalPages: number;
  }>();
  const [isLoading, setIsLoading] = useState(true);
  const newest = useRef(0);

  const load = useStableCallback(async (page: number) => {
    const request = ++newest.current;
    setIsLoading(true);
    const answer = await readPage(page).catch(handleInventoryError);
    if (request !== newest.current) return;
    setIsLoading(false);
    if (!answer) return;
    const { data, meta } = answer.body;
    // A line that was added meanwhile pushes one from the page before onto this one.
    const before = page > 1 ? (feed?.rows ?? []).filter(({ id }) => !data.some((row) => row.id === id)) : [];
    setFeed({ rows: [...before, ...data], page, totalPages: meta.totalPages });
  });
  useEffect(() => void load(1), [load]);
  useInventoryChanges(() => void load(1));

  if (!feed) return isLoading ? <ProductRowListSkeleton /> : <LoadFailure onRetry={() => load(1)} />;
  if (!feed.rows.length) return empty;
  const hasMore = feed.page < feed.totalPages;
  return (
    <Flex direction="vertical" gap="100">
      {feed.rows.map(children)}
      {hasMore && (
        <Button variant="tertiary" onAction={() => void (isLoading || load(feed.page + 1))}>
          {isLoading ? __('Loading...') : __('Load more')}
        </Button>
      )}
      {!hasMore && feed.totalPages > 1 && <FeedEndText text={endText} />}
    </Flex>
  );
}
