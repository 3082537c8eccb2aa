/*
 * Loads a feed page by page and keeps all the loaded rows in one list. The first load, the button
 * for more, a retry and a change in the inventory all go through `load`, which takes a range of
 * pages. Only the most recent call may change the feed, so answers that arrive out of order do no
 * harm. What is shown depends on whether there is a feed yet and whether it has rows.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { handleInventoryError } from '#src/catalog/shared/inventoryApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useInventoryChanges } from './inventoryChanges.ts';
import { ProductRowListSkeleton } from './ProductRowList.tsx';
import type { ListDocument } from './useListPage.ts';

/**
 * The feed doesn't pass this on: `readPage` gets only a page number and has to ask for the size
 * itself.
 */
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
  /** Shown at the end of a feed with several pages. */
  endText: string;
  children: (resource: JsonApiResource<Attributes>) => ReactNode;
}

/** A drawer's tab that loads more pages on request, and reloads when the inventory changes. */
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
  // The number of the latest request. It is a ref because changing it needs no new render and
  // running loads must see the current value.
  const newest = useRef(0);

  const load = useStableCallback(async (first: number, last: number = first) => {
    const request = ++newest.current;
    setIsLoading(true);
    // Requests the pages at the same time. A reload after three pages asks for 1, 2 and 3
    // together, and if one fails, none is used.
    const pages = Array.from({ length: last - first + 1 }, (_, index) => readPage(first + index));
    const answers = await Promise.all(pages).catch(handleInventoryError);
    // A newer load has begun, and it will also end the loading state.
    if (request !== newest.current) return;
    setIsLoading(false);
    // After a failure the rows stay as they were. Without any, the failure message is shown
    // instead.
    if (!answers) return;
    // Starting from page 1 replaces the rows, and a later page is added to them. `feed` is still
    // what it was when this load began, since a newer load would have stopped this one above. The
    // map below keeps a repeated row in its first place with its newest data: a, b followed by b,
    // c becomes a, b, c.
    const rows = [...(first > 1 ? (feed?.rows ?? []) : []), ...answers.flatMap(({ body }) => body.data)];
    setFeed({
      // If an entry has been added in the meantime, the next page repeats one that is already shown.
      rows: [...new Map(rows.map((row) => [row.id, row])).values()],
      page: last,
      totalPages: answers.at(-1)!.body.meta.totalPages,
    });
  });
  useEffect(() => void load(1), [load]);
  // People who have loaded more pages keep their place.
  useInventoryChanges(() => void load(1, feed?.page));

  if (!feed) return isLoading ? <ProductRowListSkeleton /> : <LoadFailure isWhole onRetry={() => load(1)} />;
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
